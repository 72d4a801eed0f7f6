import { E_BaseAttributeType, E_MonsterType } from '../../../../content/enums';
import { WHOLE } from '../../../../content/units';
import type { ElementResistanceRow } from '../../../auto/tables';
import { Cfg, fm } from '../../../framework';
import type { MonsterStat } from '../../contracts';
import { elements } from '../../data/elements';
import { GameData } from '../../data/GameData';
import type { Slime } from './Slime';

/** Seconds until an elite has reached its place, which is then recorded. */
const SETTLED = 1;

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

/** Attributes of a monster, with resistances and immunities. They are reset for each life. */
export class MonsterStats {
  MonsStat = nothing();
  MaxHp = 0;
  #atkCF = 1;

  constructor(private readonly monster: Slime) {}

  reset(): void {
    this.MonsStat = nothing();
  }

  /** False if the battle has no minor monsters; the monster is removed then. */
  init(atkCF: number, hpCF: number): boolean {
    const { Config, MonsterType } = this.monster;
    const { monHPCF } = GameData.I.battleConf;
    if (monHPCF === 0 && MonsterType === E_MonsterType.Minor) {
      this.monster.removeSelf();
      return false;
    }
    this.#atkCF = atkCF;
    Object.assign(this.MonsStat, { ATK: Config.Atk, HP: Config.Hp * monHPCF, CD: Config.CD / WHOLE || 1 });
    this.MaxHp = this.MonsStat.HP * hpCF;
    this.#setElements();
    if (MonsterType === E_MonsterType.Elite) this.#recordElite();
    return true;
  }

  get Atk(): number {
    const { ATK, AtkCF } = this.MonsStat;
    // A new phase of the guild boss raises the attack of all its monsters at once.
    return ATK * (1 + AtkCF / WHOLE) * (GameData.I.CrusadeData?.AtkCF ?? this.#atkCF);
  }

  /** Seconds between two strikes. */
  get AtkCd(): number {
    const { CD, CDCF } = this.MonsStat;
    return CD * (1 + CDCF / WHOLE);
  }

  /** Adds the changes by buffs to the defence. */
  updateRealDefenseCF(): void {
    this.MonsStat.RealDefenseCF = this.MonsStat.DefenseCF + this.monster.buffs.getHurtDeepValue();
  }

  /** Resistances and weaknesses, in the order of the table. */
  getElementMonsStats(): { data: ElementResistanceRow; value: number }[] {
    return Cfg.allArr('ElementResistance').flatMap((data) => {
      const resistance = elements[data.Type]?.resistance;
      const value = resistance ? this.MonsStat[resistance] : 0;
      return value ? [{ data, value }] : [];
    });
  }

  /** Later rows override earlier ones. */
  #setElements(): void {
    const { Config, manager } = this.monster;
    const { mode } = manager.game;
    const buffs = mode.hasBossBuffs ? Config.Buff.flatMap((id) => Cfg.get('BossBuff', id) ?? []) : [];
    for (const { ElementResistance, ElementImmune } of [Config, ...buffs]) {
      const resistances: readonly (readonly number[])[] = mode.isForTwo ? this.#resistancesOfLand(ElementResistance) : ElementResistance;
      for (const [id = 0, value = 0] of resistances) this.setElementMonsStat(id, value);
      for (const id of ElementImmune) {
        const name = E_BaseAttributeType[id] as keyof MonsterStat;
        if (name in this.MonsStat) this.MonsStat[name] = 1;
      }
    }
  }

  /** In a battle for two the map decides which elements count; the monster's own values are added. */
  #resistancesOfLand(own: readonly (readonly number[])[]): number[][] {
    return fm.TeamCtrl.mapResistance.map(([id = 0, value = 0]) => [id, value + (own.find(([other]) => other === id)?.[1] ?? 0)]);
  }

  /** `id` is an `ElementResistance` row. */
  setElementMonsStat(id: number, value: number): void {
    const names = elements[Cfg.get('ElementResistance', id)?.Type ?? 0];
    if (names) this.MonsStat[names.resistance] = value;
  }

  #recordElite(): void {
    const { manager, node, uuid } = this.monster;
    manager.game.scheduleOnce(() => {
      if (this.monster.uuid !== uuid || !node.isValid) return;
      this.monster.birthPosY = node.y;
      manager.doors.recordEliteData(node.y);
    }, SETTLED);
  }
}
