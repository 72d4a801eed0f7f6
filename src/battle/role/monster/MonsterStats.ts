import { E_MonsterType } from '../../../../content/enums';
import type { MonsterStat } from '../../contracts';
import { GameData } from '../../data/GameData';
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
  init(atkCF: number, hpCF: number): boolean {
    const { Config, MonsterType } = this.monster;
    const { monHPCF } = GameData.I.battleConf;
    if (monHPCF === 0 && MonsterType === E_MonsterType.Minor) {
      this.monster.removeSelf();
      return false;
    }
    this.MonsStat.ATK = Config.Atk;
    this.MonsStat.HP = Config.Hp * monHPCF;
    this.MaxHp = this.MonsStat.HP * hpCF;
    this.Atk = this.MonsStat.ATK * atkCF;
    return true;
  }

  /** With what buffs do to its defence. */
  updateRealDefenseCF(): void {}
}
