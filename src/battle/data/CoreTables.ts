import { Cfg, type Row, type TableName } from '../../framework';
import { traitsOf } from '../skill/traits';

type Writable<T> = { -readonly [K in keyof T]: T[K] };
type Rows<T extends TableName> = Writable<Row<T>>[];

const copyOf = <T extends TableName>(table: T): Rows<T> => structuredClone(Cfg.allArr(table));

/** The tables of cores and their skills as the running battle has them: cards change their rows. */
export class CoreTables {
  /** Only the cards of the hero's cores. */
  coreSkillData: Rows<'CoreSkill'> = [];
  teammalesCoreSkillData: Rows<'CoreSkill'> = [];
  coreBulletData: Rows<'CoreBullet'> = [];
  /** The same rows. They are copied once, so that what a tester changes holds in the battles that follow. */
  coreBulletData2: Rows<'CoreBullet'> | null = null;
  coreBulletLevelData: Rows<'CoreBulletLevel'> = [];
  coreBaseData: Rows<'CoreBase'> = [];
  skillEntryData: Rows<'SkillEntry'> = [];
  heroBullet: Rows<'HeroBullet'> = [];
  /** Core that the hero tries for a while; 0 for none. */
  tryCoreId = 0;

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

  /** Shock wave and spinning impact follow the element of the hero's impact; they begin with their own. */
  resetImpactCfg(): void {
    for (const row of this.coreBulletData) {
      if (traitsOf(row.Id).impact !== 'part') continue;
      const own = Cfg.get('CoreBullet', row.Id);
      if (own) Object.assign(row, { HeroBulletId: own.HeroBulletId, DmgType: own.DmgType });
    }
  }

  /** The cards of these cores; without cores all of them. */
  initCoreSkillData(rows: Rows<'CoreSkill'>, coreIds: readonly number[]): Rows<'CoreSkill'> {
    return coreIds.length ? rows.filter(({ CoreBaseId }) => coreIds.includes(CoreBaseId)) : rows;
  }

  /** Leaves the hero the cards of his cores, and of the one that he tries. */
  resetCoreSkillData(coreIds: number[]): void {
    if (this.tryCoreId && !coreIds.includes(this.tryCoreId)) coreIds.push(this.tryCoreId);
    this.coreSkillData = this.initCoreSkillData(this.coreSkillData, coreIds);
  }

  resetTeammalesCoreSkillData(coreIds: readonly number[]): void {
    this.teammalesCoreSkillData = this.initCoreSkillData(copyOf('CoreSkill'), coreIds);
  }
}
