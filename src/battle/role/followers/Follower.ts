import { Component, type GameNode, isTweening, stopTweens, tween } from '../../../engine';
import { Cfg } from '../../../framework';
import { E_EffectKind } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { changeEffect } from '../../manager/effectRow';
import type { CLoader } from '../CLoader';
import type { CSpine } from '../CSpine';

/** Nearer than this to its place it stays where it is. */
const SLACK = 20;

/** Floats at a distance from somebody, and catches up in short moves. */
export abstract class Follower extends Component {
  // bound in the prefab
  spine!: CSpine;
  img!: CLoader;

  protected abstract readonly seconds: number;
  protected follow: GameNode | null = null;
  protected offsetX = 0;
  protected offsetY = 0;
  /** How fast its figure moves in a battle of usual speed. */
  protected rate = 1;

  override update(): void {
    const { IsPause, TimeScale } = GameConfig.instance;
    const { node, follow } = this;
    this.spine.timeScale = IsPause ? 0 : this.rate * TimeScale;
    if (IsPause || !follow?.isValid || isTweening(node)) return;
    const x = follow.x + this.offsetX - node.x;
    const y = follow.y + this.offsetY - node.y;
    if (Math.abs(x) > SLACK || Math.abs(y) > SLACK) this.#catchUp(x, y);
  }

  #catchUp(x: number, y: number): void {
    stopTweens(this.node);
    tween(this.node).by(this.seconds, { x, y }).start();
  }

  /** A figure where there is one, else a picture. */
  protected show(effectId: number, animation: string, picture: string): void {
    const row = effectId ? Cfg.get('Effect', effectId) : undefined;
    this.img.node.active = !row;
    if (!row) this.img.url = picture;
    else if (row.Type === E_EffectKind.Skeleton) changeEffect(row, this.spine, null, animation);
  }
}
