import { Cfg, type Row, type TableName } from '../../framework';
import { traitsOf } from '../skill/traits';
import { LevelState } from './BattleState';

type Writable<T> = { -readonly [K in keyof T]: T[K] };
type Rows<T extends TableName> = Writable<Row<T>>[];

const copyOf = <T extends TableName>(table: T): Rows<T> => structuredClone(Cfg.allArr(table));

/** Copies of the tables of cores and skills for the running battle: cards change their rows. */
export class CoreTables extends LevelState {
  /** Cards of the hero's cores only. */
  coreSkillData: Rows<'CoreSkill'> = [];
  teammalesCoreSkillData: Rows<'CoreSkill'> = [];
  coreBulletData: Rows<'CoreBullet'> = [];
  /** The same rows as `coreBulletData`. They are copied only once, so that a tester's changes hold in later battles, too. */
  coreBulletData2: Rows<'CoreBullet'> | null = null;
  coreBulletLevelData: Rows<'CoreBulletLevel'> = [];
  coreBaseData: Rows<'CoreBase'> = [];
  skillEntryData: Rows<'SkillEntry'> = [];
  heroBullet: Rows<'HeroBullet'> = [];

  initAllCfg(): void {
    this.coreSkillData = copyOf('CoreSkill');
    this.coreBulletData2 ??= copyOf('CoreBullet');
    this.coreBulletData = this.coreBulletData2;
    this.resetImpactCfg();
    this.coreBulletLevelData = copyOf('CoreBulletLevel');
    this.coreBaseData = copyOf('CoreBase');
    this.skillEntryData = copyOf('SkillEntry');
    this.heroBullet = copyOf('HeroBullet');
  }

  /** Resets look and element of shock wave and spinning impact. In a battle they follow the hero's impact. */
  resetImpactCfg(): void {
    for (const row of this.coreBulletData) {
      if (traitsOf(row.Id).impact !== 'part') continue;
      const own = Cfg.get('CoreBullet', row.Id);
      if (own) Object.assign(row, { HeroBulletId: own.HeroBulletId, DmgType: own.DmgType });
    }
  }

  /** Cards of these cores; without cores all cards. */
  initCoreSkillData(rows: Rows<'CoreSkill'>, coreIds: readonly number[]): Rows<'CoreSkill'> {
    return coreIds.length ? rows.filter(({ CoreBaseId }) => coreIds.includes(CoreBaseId)) : rows;
  }

  /** Keeps only the cards of these cores and of the core on trial. */
  resetCoreSkillData(coreIds: number[]): void {
    if (this.tryCoreId && !coreIds.includes(this.tryCoreId)) coreIds.push(this.tryCoreId);
    this.coreSkillData = this.initCoreSkillData(this.coreSkillData, coreIds);
  }

  resetTeammalesCoreSkillData(coreIds: readonly number[]): void {
    this.teammalesCoreSkillData = this.initCoreSkillData(copyOf('CoreSkill'), coreIds);
  }
}
