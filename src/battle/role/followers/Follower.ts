import { Component, type GameNode, isTweening, stopTweens, tween } from '../../../engine';
import { Cfg } from '../../../framework';
import { E_EffectKind } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { changeEffect } from '../../manager/effectRow';
import type { CLoader } from '../CLoader';
import type { CSpine } from '../CSpine';

/** Distance from its place, per axis, up to which a follower does not move. */
const SLACK = 20;

/** Floats at an offset from the followed node, and catches up in short tweens. */
export abstract class Follower extends Component {
  // bound in the prefab
  spine!: CSpine;
  img!: CLoader;

  protected abstract readonly seconds: number;
  protected follow: GameNode | null = null;
  protected offsetX = 0;
  protected offsetY = 0;
  protected skillSpeedScale = 1;

  override update(): void {
    const { IsPause, TimeScale } = GameConfig.instance;
    const { node, follow } = this;
    this.spine.timeScale = IsPause ? 0 : TimeScale * this.skillSpeedScale;
    if (IsPause || !follow?.isValid || isTweening(node)) return;
    const x = follow.x + this.offsetX - node.x;
    const y = follow.y + this.offsetY - node.y;
    if (Math.abs(x) > SLACK || Math.abs(y) > SLACK) this.#catchUp(x, y);
  }

  playAttack(): void {
    this.spine.playOnce('attack');
  }

  #catchUp(x: number, y: number): void {
    stopTweens(this.node);
    tween(this.node).by(this.seconds, { x, y }).start();
  }

  /** Shows the skeleton of the `Effect` row, or `picture` if there is no row. */
  protected show(effectId: number, animation: string, picture: string): void {
    const row = effectId ? Cfg.get('Effect', effectId) : undefined;
    this.img.node.active = !row;
    if (!row) this.img.url = picture;
    else if (row.Type === E_EffectKind.Skeleton) changeEffect(row, this.spine, null, animation);
  }
}
