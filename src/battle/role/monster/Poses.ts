import { E_MonsterType } from '../../../../content/enums';
import type { EffectRow, PokedexRow } from '../../../auto/tables';
import { clamp, Material } from '../../../engine';
import { Cfg } from '../../../framework';
import { E_EffectKind, E_MonsActionType } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { changeEffect, playClip } from '../../manager/effectRow';
import { CSpine } from '../CSpine';
import type { Slime } from './Slime';

const { Run, Skill1, Death, Dead, Hurt, Idle, Angle, Hurt2 } = E_MonsActionType;
/** Blend time between two poses, in seconds. */
const MIX = 0.2;

/** `Pokedex` column with the clip of each pose, for monsters without a skeleton. */
const frames: Readonly<Record<string, keyof PokedexRow>> = {
  [Idle]: 'IdleAnim',
  [Dead]: 'DieAnim',
  [Hurt]: 'HurtAnim',
  [Angle]: 'AngryAnim',
  [Hurt2]: 'Hurt2Anim',
};
/** Numbers of monsters on the screen: the tint of minor ones begins at the first and is full at the second. */
const CROWD = [40, 100] as const;
const WHITE = 0xffffff;
const RED = 0xff6a6a;
/** Takes the node's colour, whatever the colours of the monster: a tint alone would make green ones black. */
const PLAIN_LOOK = new Material('white');
/** Seconds of each colour while a monster blinks. */
const BLINK = 0.1;
const CROWD_TINT = 0xc7c2e6;

/** Tint that darkens a crowd, so that heroes, shots and big monsters stand out. */
function crowdTint(count: number): number {
  const share = clamp((count - CROWD[0]) / (CROWD[1] - CROWD[0]), 0, 1);
  const mix = (shift: number): number => Math.round(255 - share * (255 - ((CROWD_TINT >> shift) & 255))) << shift;
  return mix(16) | mix(8) | mix(0);
}

const isLast = (pose: string): boolean => pose === Death || pose === Dead;

/** Shows a monster's poses by skeleton or clips. Poses are named by `E_MonsActionType`. */
export class Poses {
  /** `Type` of the monster's `Effect` row. */
  #look = 0;
  #isRed = false;

  constructor(protected readonly monster: Slime) {}

  /** Shows the figure of an `Effect` row. */
  setEffectCfg(row: EffectRow | undefined): void {
    if (!row) {
      console.warn('加载怪物失败');
      return;
    }
    this.#look = row.Type;
    if (row.Type === E_EffectKind.Skeleton) {
      this.monster.skeleton ??= this.monster.node.find('scale', 'figure', 'sp')?.addComponent(CSpine) ?? null;
      changeEffect(row, this.monster.skeleton, null, Idle);
    } else this.setSpineAni(Idle, true);
  }

  /** `done` runs at the end of the pose. If the pose cannot be shown now, nothing happens and `done` does not run. */
  setSpineAni(pose: string, loop: boolean, done?: () => void): void {
    const { moves, IsDie, ReadyDie, node, skeleton } = this.monster;
    if (moves.isJumping && pose !== Angle && !isLast(pose)) return;
    if ((IsDie || ReadyDie) && !isLast(pose)) return;
    if (!node.active) return;
    if (this.#look === E_EffectKind.Animation) this.#playFrames(pose, done);
    else if (skeleton) this.#play(skeleton, pose, loop, done);
  }

  /** Plays `pose`, then `next`. */
  setSpineMixAni(pose: string, loop: boolean, next: string, nextLoop: boolean, done?: () => void): void {
    const { IsDie, ReadyDie, skeleton } = this.monster;
    if (IsDie || ReadyDie || !skeleton?.findAnimation(pose)) return;
    skeleton.setAnimation(0, pose, loop);
    skeleton.setMix(pose, next, MIX);
    skeleton.setCompleteListener(() => {
      skeleton.setCompleteListener(null);
      done?.();
      if (skeleton.animation === pose) skeleton.setAnimation(0, next, nextLoop);
    });
  }

  skillSpineAni(): void {
    if (this.monster.MonsterType === E_MonsterType.Boss) this.setSpineMixAni(Skill1, false, Run, true);
    else this.setSpineAni(Skill1, false, () => this.setSpineAni(Idle, true));
  }

  /** Tints a minor monster in a crowd. Before and during a jump it blinks. The white flash has priority. */
  tint(): void {
    const { MonsterType, cLoader, hits, moves, manager } = this.monster;
    if (MonsterType !== E_MonsterType.Minor) return;
    const { game } = manager;
    const isRed = !hits.isWhite && moves.isJumping && Math.floor(game.GameTime / BLINK) % 2 === 0;
    const color = hits.isWhite ? WHITE : isRed ? RED : crowdTint(game.culling.monsters.length);
    if (cLoader.node.color !== color) cLoader.node.color = color;
    // The flash has its own material, and removes it.
    if (isRed !== this.#isRed && !hits.isWhite) cLoader.setMaterial(isRed ? PLAIN_LOOK : null);
    this.#isRed = isRed;
  }

  /** Applies the battle's speed to the skeleton. Clips follow it by themselves. */
  updateAniTimeScale(): void {
    const { skeleton } = this.monster;
    const { IsPause, TimeScale } = GameConfig.instance;
    if (skeleton) skeleton.timeScale = IsPause ? 0 : TimeScale;
  }

  #play(skeleton: CSpine, pose: string, loop: boolean, done?: () => void): void {
    const { animation } = skeleton;
    if (animation === pose || (animation === Hurt && !isLast(pose)) || !skeleton.findAnimation(pose)) return;
    skeleton.setAnimation(0, pose, loop);
    skeleton.setCompleteListener(() => {
      skeleton.setCompleteListener(null);
      done?.();
      if (skeleton.animation === Hurt) skeleton.setAnimation(0, Idle, true);
    });
  }

  #playFrames(wanted: string, done?: () => void): void {
    const { cLoader, Config } = this.monster;
    const pose = Config.IsAngry && wanted === Idle ? Angle : Config.IsAngry && wanted === Hurt ? Hurt2 : wanted;
    const column = frames[pose];
    const row = column && Cfg.get('Effect', Number(Cfg.get('Pokedex', Config.Avatar)?.[column] ?? 0), true);
    if (!row) return;
    cLoader.isTrim = false;
    cLoader.frameRate = pose === Idle || pose === Hurt ? 20 : 30;
    playClip(cLoader, row, done);
  }
}
