import { Component, type GameNode } from '../../../engine';
import { figureOf } from '../../../modules/shared/figureOf';
import { GameConfig } from '../../data/GameConfig';
import type { CSpine } from '../CSpine';

/** Time constant of the follow movement, in seconds. */
const LAG = 0.1;

/** The companion of a core. */
export class OtherPet extends Component {
  heroSp!: CSpine;

  CorebaseId = 0;
  /** Core id of the followed companion; 0: the companion follows the hero. */
  FollowId = 0;
  FollowNode: GameNode | null = null;
  /** Offset from the followed node. */
  delX = 0;
  delY = 0;
  /** False while a skill moves the companion. */
  IsMoving = true;
  /** Releases the shot that the companion carries: on arrival, or earlier when the companion is sent elsewhere. */
  drop: (() => void) | null = null;
  #initY = 0;

  get InitY(): number {
    return this.#initY;
  }
  set InitY(y: number) {
    this.#initY = y;
    this.node.y = y;
  }

  changeSkin(effectId: number): void {
    this.heroSp.loadSpine(figureOf(effectId), () => {});
  }

  override update(dt: number): void {
    const { node, FollowNode } = this;
    const { IsPause } = GameConfig.instance;
    this.heroSp.timeScale = IsPause ? 0 : 1;
    if (!FollowNode?.isValid || IsPause || !this.IsMoving) return;
    const share = Math.min(1, dt / LAG);
    node.x += (FollowNode.x + this.delX - node.x) * share;
    node.y += (FollowNode.y + this.delY - node.y) * share;
  }
}
