import { Component, type GameNode } from '../../../engine';
import { figureOf } from '../../../modules/shared/figureOf';
import { GameConfig } from '../../data/GameConfig';
import type { CSpine } from '../CSpine';

/** In so many seconds it would be where it wants to be. */
const LAG = 0.1;

/** The companion of a core. */
export class OtherPet extends Component {
  heroSp!: CSpine;

  CorebaseId = 0;
  /** Core of the companion that it follows; 0: it follows the hero. */
  FollowId = 0;
  /** The same, as it was at first. */
  InitFollowId = 0;
  FollowNode: GameNode | null = null;
  /** Beside and above whom it follows. */
  delX = 0;
  delY = 0;
  /** Off while a skill sends it away. */
  IsMoving = true;
  /** Lets go of the shot that he carries: whoever is called away drops it where he is. */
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
