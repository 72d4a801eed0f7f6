import type { Point } from '../../engine';
import type { MonsterStat, SkillRecord, Target } from '../contracts';
import type { GameManager } from './GameManager';

/** How much a hit does. */
export class Damage {
  constructor(protected readonly manager: GameManager) {}

  /** With the monster its buffs count as well. */
  getAtkHarm(_record: SkillRecord, _stat: MonsterStat, _hpRate: number, _monsterType: number, _target?: Target): number {
    return 0;
  }

  getImpactAtkHarm(_record: SkillRecord, _stat: MonsterStat, _hpRate: number, _monsterType: number): number {
    return 0;
  }

  /** `kind` is an `E_HarmType`. */
  getExtraMonsHpHarm(_isTeammales: boolean, _maxHp: number, _kind: number): number {
    return 0;
  }

  /** Rolls for an instant kill. */
  isSeckill(_isTeammales: boolean, _monsterType: number): boolean {
    return false;
  }

  /** `chance` is a fraction, `critDmg` the share of the damage that is added. */
  getCritHarm(
    isTeammales: boolean,
    harm: number,
    _chance: number,
    _critDmg: number,
    _maxHp: number,
    _isImpact: boolean,
  ): { isCrit: boolean; harm: number; isTeammales: boolean } {
    return { isCrit: false, harm, isTeammales };
  }

  /** Rolls; true: the hit does nothing. */
  elementImmune(_isTeammales: boolean, _dmgType: number, _stat: MonsterStat): boolean {
    return false;
  }

  /** Those that count at the hero's present hp. */
  getBelowHpAddAttr(_list: SkillRecord['BelowHpAddAttr'], _callback: (attrId: number, rate: number) => void): void {}

  /** Damage of a buff at each tick. */
  getBuffHarm(_isTeammales: boolean, _dmgType: number, _rate: number): number {
    return 0;
  }

  dotHarmGetUnderBuffHarm(_isTeammales: boolean, _skillId: number, harm: number, _buffs: Target['buffs']['BuffData']): number {
    return harm;
  }

  /** `Effect` row; −1: the shot has none. */
  getHitEffect(_heroBulletId: number): number | undefined {
    return undefined;
  }

  /** A monster's strike: hits the hero if he stands there when the time is over. */
  BossSkillHarm(
    _monster: Target,
    _pos: Point,
    _height: number,
    _width: number,
    _harm: number,
    _sound: string,
    _s = 0.3,
    _callback?: () => void,
  ): void {}

  getSprintImpactHarm(_target: Target): number {
    return 0;
  }
}
