import type { MonsterStat } from '../../contracts';
import type { Slime } from './Slime';

const nothing = (): MonsterStat => ({
  ATK: 0,
  AtkCF: 0,
  HP: 0,
  CD: 1,
  CDCF: 0,
  DefenseCF: 0,
  RealDefenseCF: 0,
  PhyDmgDefenseCF: 0,
  FireDmgDefenseCF: 0,
  IceDmgDefenseCF: 0,
  LightDmgDefenseCF: 0,
  WindDmgDefenseCF: 0,
  DarkDmgDefenseCF: 0,
  PhyDmgImmune: 0,
  FireDmgImmune: 0,
  IceDmgImmune: 0,
  LightDmgImmune: 0,
  WindDmgImmune: 0,
  DarkDmgImmune: 0,
});

/** Its numbers, resistances and immunities included. */
export class MonsterStats {
  MonsStat = nothing();
  MaxHp = 0;
  Atk = 0;

  constructor(protected readonly monster: Slime) {}

  reset(): void {
    this.MonsStat = nothing();
  }

  /** False: the battle has no such monsters, and it has removed itself. */
  init(_atkCF: number, _hpCF: number): boolean {
    return true;
  }

  /** With what buffs do to its defence. */
  updateRealDefenseCF(): void {}
}
