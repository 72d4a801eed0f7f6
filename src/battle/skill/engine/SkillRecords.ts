import { log } from '../../../framework';
import type { BuffRecord, Card, SkillRecord } from '../../contracts';
import { elements } from '../../data/elements';
import { GameData } from '../../data/GameData';
import { traitsOf } from '../traits';
import { plainId } from './copyIds';
import { makeRecord } from './makeRecord';
import type { SkillEngine } from './SkillEngine';

/** Seconds until a learnt skill is added to the hero's skills. */
const JOINING = 0.2;
/** Additional range of copies without upgrades. */
const COPY_REACH = 500;

/** The hero's skills. A learnt skill is added after 0.2 s. */
export class SkillRecords {
  readonly MySkillArr: SkillRecord[] = [];
  /** Main skills of the learnt cores. */
  readonly learnt: number[] = [];
  /** The first record of each id. */
  readonly #byId = new Map<number, SkillRecord>();
  /** Records that only provide values and never fire. */
  readonly #fakes = new Map<number, SkillRecord>();
  /** Damage bonuses from bottles, by core. */
  readonly #bottles = new Map<number, number>();

  constructor(private readonly engine: SkillEngine) {}

  getMySkill(id: number): SkillRecord | undefined {
    return this.#byId.get(id);
  }

  /** Adds a skill, or opens it again if the hero has it already. Copies that are closed open nothing. */
  addMySkill(record: SkillRecord, entryIds?: readonly number[]): void {
    const { engine } = this;
    const { impact } = traitsOf(record.Id);
    if (!impact) engine.actor?.followers.showPet();
    const known = this.getMySkill(record.Id);
    if (known) {
      known.IsOpen ||= record.IsOpen;
      return;
    }
    engine.firing.fetchLook(record);
    engine.manager.game.scheduleOnce(() => this.#join(record, entryIds), JOINING);
    if (!engine.isTeammales && impact === 'main') GameData.I.setImpactData(record);
  }

  /** Adds all skills of the card's core. */
  learnCoreSkill({ CoreBaseId, SkillEntryId }: Pick<Card, 'CoreBaseId' | 'SkillEntryId'>): void {
    const core = GameData.I.coreBaseData.find(({ Id }) => Id === CoreBaseId);
    for (const id of core?.CoreBulletId ?? []) {
      const record = this.replaceCoreMore(id, CoreBaseId);
      if (!record) continue;
      this.addMySkill(record, SkillEntryId);
      this.learnt.push(id);
      // Events make offers only for the player's skills, not for the teammate's.
      if (this.engine.isTeammales) continue;
      GameData.I.learnCoreSkillIds.push(id);
      const system = elements[record.DmgType]?.system;
      if (system) GameData.I.learnSkillSystems.push(system);
    }
  }

  getCoreBaseIdByBulletId(id: number): number | undefined {
    return this.getMySkill(id)?.CoreBaseId ?? GameData.I.coreBaseData.find(({ CoreBulletId }) => CoreBulletId.includes(id))?.Id;
  }

  /** A new record at the core's level; with `isNoStrengthen` at level 1. Undefined without a table row. */
  replaceCoreMore(id: number, core: number, isNoStrengthen = false): SkillRecord | undefined {
    const { coreBulletData, coreBulletLevelData } = GameData.I;
    const row = coreBulletData.find(({ Id }) => Id === id);
    if (!row) {
      log('未找到核心技能配置', id);
      return undefined;
    }
    const level = isNoStrengthen ? 1 : this.engine.cards.getCoreLevel(core) || 1;
    let best: (typeof coreBulletLevelData)[number] | undefined;
    for (const step of coreBulletLevelData)
      if (step.CoreBulletId === id && step.Level <= level && step.Level >= (best?.Level ?? 0)) best = step;
    const record = makeRecord(row, core, best);
    record.IsTeammales = this.engine.isTeammales;
    record.DmgCF = this.#bottles.get(core) ?? 0;
    return record;
  }

  /** Raises the damage of all skills of the core, since some do no damage themselves. Those that replace them later get it, too. */
  strengthen(core: number, rate: number): void {
    this.#bottles.set(core, (this.#bottles.get(core) ?? 0) + rate);
    for (const record of this.MySkillArr) if (record.CoreBaseId === core) record.DmgCF += rate;
  }

  /** Adds another skill of a core. `isNoStrengthen`: a copy without upgrades, which has its own id and fires only when triggered. */
  addChildSkill(id: number, core: number, isNoStrengthen = false): SkillRecord | undefined {
    const record = this.replaceCoreMore(id, core, isNoStrengthen);
    if (!record) return undefined;
    if (isNoStrengthen) {
      Object.assign(record, traitsOf(id).plain ?? { CD: 0 });
      record.Id = this.getNoStrengthenId(id);
      record.IsOpen = false;
      record.IsHeroShoot = 0;
      record.AtkScopeTypeValue += COPY_REACH;
    }
    this.addMySkill(record);
    return record;
  }

  /** Adds a skill that a buff of this core needs. */
  AddSkill(id: number, core: number): SkillRecord | undefined {
    return this.addChildSkill(id, core, traitsOf(id).isPlainByBuff);
  }

  /** Completes a skill's buff from the table Buff, and adds the skill that the buff fires. Undefined if there is no such row. */
  replaceBuffCfg(buff: BuffRecord, core: number): BuffRecord | undefined {
    const { manager, isTeammales } = this.engine;
    const row = manager.rows.getBuffCfg(buff.Id);
    if (!row) return undefined;
    Object.assign(buff, row, { CoreBaseId: core, Time: 0, IsTeammales: isTeammales });
    if (row.CoreBulletId) this.AddSkill(row.CoreBulletId, core);
    return buff;
  }

  /** A record that only provides values and never fires. */
  getFakeCoreskill(id: number, core = this.getCoreBaseIdByBulletId(id) ?? 0): SkillRecord | undefined {
    const known = this.#fakes.get(id);
    if (known) return known;
    const record = this.replaceCoreMore(id, core);
    if (!record) return undefined;
    this.addMySkill(record, []);
    record.IsOpen = false;
    this.#fakes.set(id, record);
    return record;
  }

  /** Id of the copy without upgrades. */
  getNoStrengthenId(id: number): number {
    return plainId(id);
  }

  /** Copies the bonuses of the core's level to a skill that replaces another one. */
  replaceSkillLevel({ SkillCF, CDCF, RngCF, PenNumAdd, BounceCountAdd }: SkillRecord, to: SkillRecord): void {
    Object.assign(to, { SkillCF, CDCF, RngCF, PenNumAdd, BounceCountAdd });
  }

  #join(record: SkillRecord, entryIds?: readonly number[]): void {
    const { Id, CoreBaseId, CD } = record;
    const { entries, timing, cooldowns } = this.engine;
    const known = this.getMySkill(Id);
    if (known) {
      // The skill was added twice within the delay, and must not fire twice.
      known.IsOpen ||= record.IsOpen;
    } else {
      this.MySkillArr.push(record);
      this.#byId.set(Id, record);
      entries.updateQualityChange(Id, CoreBaseId);
      timing.bear(record);
      if (CD > 0) cooldowns.makeReady(record);
    }
    if (entryIds) entries.addSkillEntry(entryIds);
    if (!known) entries.applyKept(Id);
  }
}
