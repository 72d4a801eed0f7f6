import { MILLIS, WHOLE } from '../../../content/units';
import type { EffectRow } from '../../auto/tables';
import { Component, type GameNode, scheduler } from '../../engine';
import { soundMgr } from '../../framework';
import { E_EffectKind } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { changeEffect } from '../manager/effectRow';
import { findNode } from '../manager/findNode';
import { CLoader } from '../role/CLoader';
import { CSpine } from '../role/CSpine';

/** Options of the caller, instead of those in the row. */
export interface EffectRequest {
  skinName?: string;
  actionName?: string;
  isLoop?: boolean;
  /** In milliseconds of battle time. */
  disappearTime?: number;
  /** Clip of a frame animation. */
  aniName?: string;
  func?: (node: GameNode) => void;
}

const late = {};

/** Plays a row of the table `Effect`. A pooled effect keeps its row. */
export class Effect extends Component {
  /** Node for scale and offset of frame animations. Default: the child "scale". */
  scaleNode: GameNode | null = null;
  effCfg: EffectRow | null = null;
  disappearTime = 0;
  #kind: E_EffectKind | null = null;
  #skeleton: CSpine | null = null;
  #img: CLoader | null = null;
  #isPause = false;
  /** Called once, at the end of the effect. */
  #onEnd: (() => void) | null = null;

  /** Kind of the row that was applied last. */
  get EffectType(): E_EffectKind | null {
    return this.#kind;
  }

  get skeleton(): CSpine {
    this.#skeleton ??= this.#part('spine', CSpine);
    return this.#skeleton;
  }

  get img(): CLoader {
    this.#img ??= this.#part('ani', CLoader);
    return this.#img;
  }

  changeEffect(row: EffectRow | null | undefined): void {
    if (!row) return;
    this.#kind = row.Type;
    // If the files cannot be loaded, the effect ends at once, because a caller may wait for its end.
    changeEffect(row, this.skeleton, this.img, 'animation', undefined, undefined, () => this.#end());
  }

  /** Plays a row with its own options, or the last row again. `onEnd` is not called for looping effects and sprites. */
  playEffectNew(row?: EffectRow | null, onEnd?: () => void): void {
    const shown = row ?? this.effCfg;
    if (!shown) return;
    this.effCfg = shown;
    this.disappearTime = 0;
    this.#onEnd = shown.Loop < 2 || shown.Type === E_EffectKind.Sprite ? null : (onEnd ?? null);
    const part = shown.Type === E_EffectKind.Skeleton ? this.skeleton : this.img;
    if (shown.Type === E_EffectKind.Animation) this.#playFrames(shown);
    // If the last attempt has failed, the files are requested again.
    else if (row || !part.loaded) this.changeEffect(shown);
    if (shown.Type === E_EffectKind.Skeleton) this.#playSkeleton(shown.SkinName, 'animation', shown.Loop < 2);
  }

  /** Plays the row that was applied last, with options of the caller. */
  playEffect(request: EffectRequest, sound?: string): void {
    const { skinName = '', actionName, isLoop = false, disappearTime = 0, aniName, func } = request;
    const end = func ? () => func(this.node) : null;
    if (this.#kind === E_EffectKind.Skeleton) {
      this.disappearTime = disappearTime;
      this.#onEnd = end;
      if (sound) soundMgr.playEffect(sound);
      this.#playSkeleton(skinName, actionName || 'animation', isLoop);
    } else if (this.#kind === E_EffectKind.Animation) {
      this.node.active = true;
      this.#onEnd = end;
      if (aniName) this.img.playMc(aniName, 1, () => this.#end());
      else this.#end();
    }
  }

  /** Replaces the running clip. */
  playMcAction2(clip: string, isLoop: boolean, onEnd?: () => void): void {
    this.img.playMc(clip, isLoop ? -1 : 1, onEnd);
  }

  override update(dt: number): void {
    const { IsPause, TimeScale } = GameConfig.instance;
    if (IsPause !== this.#isPause) {
      this.#isPause = IsPause;
      // Frame animations pause by themselves.
      if (this.#kind === E_EffectKind.Skeleton) this.skeleton.timeScale = IsPause ? 0 : 1;
    }
    if (IsPause || this.disappearTime <= 0) return;
    this.disappearTime -= dt * TimeScale * MILLIS;
    if (this.disappearTime <= 0) this.#end();
  }

  override onDisable(): void {
    if (this.#kind !== E_EffectKind.Animation || !this.#onEnd) return;
    // A clip that is hidden together with its parent never completes, so its end is reported here.
    const { life } = this.node;
    scheduler.scheduleOnce(late, () => {
      if (this.isValid && this.node.life === life && this.node.parentNode && !this.node.activeInTree) this.#end();
    });
  }

  #playSkeleton(skin: string, action: string, isLoop: boolean): void {
    const { skeleton } = this;
    skeleton.timeScale = GameConfig.instance.IsPause ? 0 : 1;
    skeleton.setCompleteListener(isLoop ? null : () => this.#end());
    skeleton.setSkin(skin || 'default');
    skeleton.setAnimation(0, action, isLoop);
  }

  #playFrames({ Path, Scale, Offset, Loop }: EffectRow): void {
    this.#kind = E_EffectKind.Animation;
    this.node.active = true;
    const scale = (Scale || WHOLE) / WHOLE;
    const holder = this.scaleNode ?? this.node.getChild('scale');
    holder?.setScale(scale);
    const [x, y] = Offset;
    if (x !== undefined && y !== undefined) holder?.setPosition(x * scale, y * scale);
    this.img.isTrim = false;
    this.img.sizeMode = 'raw';
    this.img.playMc(Path, Loop < 2 ? -1 : 1, () => this.#end());
  }

  #end(): void {
    const onEnd = this.#onEnd;
    this.#onEnd = null;
    this.disappearTime = 0;
    onEnd?.();
  }

  /** The component on the descendant with this name, added if missing. */
  #part<T extends Component>(name: string, type: new () => T): T {
    const node = findNode(this.node, name);
    if (!node) throw new Error(`effect "${this.node.name}" has no node "${name}"`);
    return node.getComponent(type) ?? node.addComponent(type);
  }
}
