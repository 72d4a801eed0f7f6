import { BoxCollider, CircleCollider, type GameNode, type Point, type SpriteFrame, tween } from '../../engine';
import { Cfg, soundMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { E_EffectKind } from '../data/enums';
import { PrefabRoute } from '../data/names';
import { Effect, type EffectRequest } from '../effect/Effect';
import { doorPicture } from '../prefabs/pictures';
import { Skill } from '../skill/Skill';
import type { GameManager } from './GameManager';
import { createNode, getPrefabByRoute } from './prefabCache';

const HIT_PAUSE = 0.1;
const SHAKE = { way: 3, seconds: 0.05 };

type End = (node: GameNode) => void;

/** Options for an effect that is played by the name of its pool. */
export interface EffectData {
  /** `Effect` row. */
  url?: number;
  /** Skin, or clip of a frame animation. */
  name1?: string;
  /** Animation of a skeleton. */
  name2?: string;
  isLoop?: boolean;
  /** In milliseconds. */
  disappearTime?: number;
  /** The effect does not return to its pool by itself. */
  isStay?: boolean;
  volume?: string;
}

/** Plays effects on the battlefield, and returns them to their pools. */
export class Effects {
  #nextHit = 0;

  constructor(private readonly manager: GameManager) {}

  /** Shakes the field a little. */
  screenShake(): void {
    const { MainCamera } = this.manager.game.layers;
    tween(MainCamera).to(SHAKE.seconds, { y: -SHAKE.way }).to(SHAKE.seconds, { y: SHAKE.way }).to(SHAKE.seconds, { y: 0 }).start();
  }

  /** Marks a feat: an elite has fallen. */
  showFeat(): void {
    this.screenShake();
    this.playSound(E_AudioKey.FEAT);
  }

  /** Plays an `Effect` row, by default on the layer for effects. `onEnd` runs only for effects that end by themselves. */
  playMcOrSpine(effectId: number, pos: Point, parent?: GameNode | null, onEnd?: End | null, onStart?: (effect: Effect) => void): void {
    if (effectId < 0) return;
    const name = `effect_${effectId}`;
    const { pools } = this.manager;
    const pooled = pools.outNodePool(name);
    // A pooled effect still has its row.
    const row = pooled ? undefined : Cfg.get('Effect', effectId, true);
    const node = pooled ?? (row && createNode(row.PrefabPath));
    if (!node) {
      console.warn('特效表没有id', effectId);
      return;
    }
    pools.addChildNode(parent ?? this.#layer, node, name, pos);
    const effect = node.getComponent(Effect);
    if (!effect) return;
    onStart?.(effect);
    effect.playEffectNew(row, () => {
      onEnd?.(node);
      pools.putNodePool(name, node);
    });
  }

  /** Plays an effect from the pool `kind`. Without `data` the prefab of that name in `PrefabRoute` is used. */
  playSpineEffect(kind: string, pos: Point, parent?: GameNode | null, data?: EffectData, onEnd?: End): GameNode | undefined {
    const place = (node: GameNode): void => this.manager.pools.addChildNode(parent ?? this.#layer, node, kind, pos);
    const row = data?.url ? Cfg.get('Effect', data.url, true) : undefined;
    const wanted = row && { ...data, name1: row.SkinName || data?.name1, volume: row.Volume };
    const pooled = this.manager.pools.outNodePool(kind);
    if (pooled) {
      place(pooled);
      this.#play(pooled, kind, wanted ?? data, onEnd);
      return pooled;
    }
    if (data && !row) {
      console.warn('特效表没有id', data.url);
      return undefined;
    }
    const path = row?.PrefabPath ?? (PrefabRoute as Record<string, string>)[kind];
    if (!path) {
      console.warn(data, '找不到路径');
      return undefined;
    }
    getPrefabByRoute(path, (node) => {
      place(node);
      node.getComponent(Effect)?.changeEffect(row);
      this.#play(node, kind, wanted, onEnd);
    });
    return undefined;
  }

  /** Plays the hit effect of a monster's skill. */
  playHitEffect(skillId: number, pos: Point, parent: GameNode): void {
    const effectId = this.manager.rows.getHitEffectCfg(skillId);
    if (effectId) this.playMcOrSpine(effectId, pos, parent);
    else console.warn('找不到技能对应特效', skillId);
  }

  playSound(key: string | undefined): void {
    if (key) soundMgr.playEffect(key);
  }

  /** Plays at most ten hit sounds a second. */
  playHitSound(key: string): void {
    const now = this.manager.game.GameTime;
    if (now < this.#nextHit) return;
    this.#nextHit = now + HIT_PAUSE;
    this.playSound(key);
  }

  /** A picture from the atlas of doors, skill slots and tails. */
  getSpriteByName(name: string): SpriteFrame | null {
    return doorPicture(name);
  }

  /** Kind 1 makes the skill's collider a box, 2 a circle with the radius `size.x`; 3 and 4 leave it as it is. */
  changeColliderSize(node: GameNode | null, kind: number, size: Point): void {
    const skill = node?.isValid ? node.getComponent(Skill) : null;
    if (!skill || (kind !== 1 && kind !== 2)) return;
    const other = kind === 1 ? skill.getComponent(CircleCollider) : skill.getComponent(BoxCollider);
    const collider = kind === 1 ? skill.getBoxCollider() : skill.getCircleCollider();
    // The new collider keeps group, tag and state of the old one.
    if (other) {
      collider.group = other.group;
      collider.tag = other.tag;
      collider.enabled = other.enabled;
      other.destroy();
    }
    if (collider instanceof BoxCollider) Object.assign(collider.size, { width: size.x, height: size.y });
    else collider.radius = size.x;
  }

  get #layer(): GameNode {
    return this.manager.game.layers.NodeEffect;
  }

  #play(node: GameNode, kind: string, data: EffectData = {}, onEnd?: End): void {
    const effect = node.getComponent(Effect);
    if (!effect) return;
    const { name1, name2, isLoop, disappearTime, isStay, volume } = data;
    const names: EffectRequest =
      effect.EffectType === E_EffectKind.Animation ? { aniName: name1 } : { skinName: name1, actionName: name2, isLoop, disappearTime };
    const func = (): void => {
      onEnd?.(node);
      if (!isStay) this.manager.pools.putNodePool(kind, node);
    };
    effect.playEffect({ ...names, func }, volume);
  }
}
