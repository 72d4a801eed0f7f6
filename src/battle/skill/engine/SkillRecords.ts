import { log } from '../../../framework';
import type { Card, SkillRecord } from '../../contracts';
import { elements } from '../../data/elements';
import { GameData } from '../../data/GameData';
import { traitsOf } from '../traits';
import { plainId } from './copyIds';
import { makeRecord } from './makeRecord';
import type { SkillEngine } from './SkillEngine';

/** Seconds until a learnt skill is found. */
const JOINING = 0.2;
/** So much farther than the skill itself its weaker copy looks for somebody. */
const COPY_REACH = 500;

/** The hero's skills. One that he has learnt is found 0.2 s later. */
export class SkillRecords {
  readonly MySkillArr: SkillRecord[] = [];
  /** Main skills of the cores that he has learnt. */
  readonly learnt: number[] = [];
  /** The first of each id. */
  readonly #byId = new Map<number, SkillRecord>();
  /** Those that only lend their numbers. */
  readonly #fakes = new Map<number, SkillRecord>();

  constructor(protected readonly engine: SkillEngine) {}

  getMySkill(id: number): SkillRecord | undefined {
    return this.#byId.get(id);
  }

  /** One that he has already is opened again. */
  addMySkill(record: SkillRecord, entryIds?: readonly number[]): void {
    const { engine } = this;
    const { impact } = traitsOf(record.Id);
    if (!impact) engine.actor?.followers.showPet();
    const known = this.getMySkill(record.Id);
    if (known) {
      known.IsOpen = true;
      return;
    }
    engine.firing.fetchLook(record);
    engine.manager.game.scheduleOnce(() => this.#join(record, entryIds), JOINING);
    if (!engine.isTeammales && impact === 'main') GameData.I.setImpactData(record);
  }

  /** All skills of the card's core. */
  learnCoreSkill({ CoreBaseId, SkillEntryId }: Pick<Card, 'CoreBaseId' | 'SkillEntryId'>): void {
    const core = GameData.I.coreBaseData.find(({ Id }) => Id === CoreBaseId);
    for (const id of core?.CoreBulletId ?? []) {
      const record = this.replaceCoreMore(id, CoreBaseId);
      if (!record) continue;
      this.addMySkill(record, SkillEntryId);
      this.learnt.push(id);
      // What events offer is for the player.
      if (this.engine.isTeammales) continue;
      GameData.I.learnCoreSkillIds.push(id);
      const system = elements[record.DmgType]?.system;
      if (system) GameData.I.learnSkillSystems.push(system);
    }
  }

  getCoreBaseIdByBulletId(id: number): number | undefined {
    return this.getMySkill(id)?.CoreBaseId ?? GameData.I.coreBaseData.find(({ CoreBulletId }) => CoreBulletId.includes(id))?.Id;
  }

  /** A new record at the core's level; without strength at level 1. Nothing without its row. */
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
    return record;
  }

  /** One more skill of a core. Without strength it is a copy beside the skill itself, which never fires by itself. */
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

  /** A skill that a buff of this core brings. */
  AddSkill(id: number, core: number): SkillRecord | undefined {
    return this.addChildSkill(id, core, traitsOf(id).isPlainByBuff);
  }

  /** Lends its numbers and never fires. */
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

  /** Id of the copy without strength. */
  getNoStrengthenId(id: number): number {
    return plainId(id);
  }

  /** What the core's level gave the old one, the new one gets. */
  replaceSkillLevel({ SkillCF, CDCF, RngCF, PenNumAdd, BounceCountAdd }: SkillRecord, to: SkillRecord): void {
    Object.assign(to, { SkillCF, CDCF, RngCF, PenNumAdd, BounceCountAdd });
  }

  #join(record: SkillRecord, entryIds?: readonly number[]): void {
    const { Id, CoreBaseId, CD } = record;
    const { entries, timing, cooldowns } = this.engine;
    const known = this.getMySkill(Id);
    if (known) {
      // Added twice within a moment: it must not fire twice.
      known.IsOpen = true;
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
