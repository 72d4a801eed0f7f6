import { E_Entry } from '../../../../content/entries';
import type { SkillRecord } from '../../contracts';
import { GameData } from '../../data/GameData';
import { entriesOnPlayer } from './entriesOnPlayer';
import { entriesOnSkills } from './entriesOnSkills';
import type { SkillEngine } from './SkillEngine';

export type EntryRow = (typeof GameData.I.skillEntryData)[number];

const rowOf = (id: number): EntryRow | undefined => GameData.I.skillEntryData.find(({ Id }) => Id === id);

function append<T>(lists: Map<number, T[]>, key: number, value: T): void {
  const list = lists.get(key);
  if (list) list.push(value);
  else lists.set(key, [value]);
}

/** Applies what cards and equipment change, by rows of `SkillEntry`. */
export class Entries {
  /** True if a trial weapon has to show its special shot at once. */
  isDemo = false;
  TornadoEle = false;
  IsGoldRed = false;
  LaserHasOneBounce: readonly number[] = [];
  /** The rows applied to each skill. The skill that replaces it gets them, too. */
  readonly #given = new Map<number, EntryRow[]>();
  /** Rows for skills that the hero does not have yet. */
  readonly #kept = new Map<number, EntryRow[]>();
  /** Rows that wait for a core's first big card, by core, card or skill; and the cards and cores that have one. */
  readonly #forBigCard = new Map<number, EntryRow[]>();
  readonly #haveBigCard = new Set<number>();
  /** Rows that came with the hero's attributes: from equipment, gems, cores and pets. */
  #brought: readonly number[] = [];
  /** Rows that change a buff which the skill does not have yet. */
  readonly #forBuff = new Map<number, number[]>();
  readonly #children = new Map<number, SkillRecord>();

  constructor(private readonly engine: SkillEngine) {}

  addSkillEntry(ids: readonly number[]): void {
    for (const id of ids) {
      const row = rowOf(id);
      if (row && !this.#waitsForBigCard(row)) this.apply(row);
    }
  }

  /** Applies the rows that come with the hero's attributes. After a change of hero only new ones. */
  bring(ids: readonly number[]): void {
    const before = this.#brought;
    this.#brought = ids;
    this.addSkillEntry(ids.filter((id) => !before.includes(id)));
  }

  apply(row: EntryRow): void {
    const onPlayer = entriesOnPlayer[row.EffectType];
    if (onPlayer) onPlayer(this.engine, row);
    else for (const skill of row.Target) this.#applyTo(skill, row);
  }

  /** `isReplayed`: true if the row was already applied to the replaced skill. */
  change(record: SkillRecord, row: EntryRow, isReplayed = false): void {
    entriesOnSkills[row.EffectType]?.(this.engine, record, row, isReplayed);
    append(this.#given, record.Id, row);
  }

  /** Applies the rows of a replaced skill to the new one. */
  replay(old: number, record: SkillRecord): void {
    for (const row of [...(this.#given.get(old) ?? [])]) if (row.EffectType !== E_Entry.EvolveSkill) this.change(record, row, true);
  }

  /** The record of one of the hero's skills, or of one that will soon be among them because another one casts it. */
  known(id: number): SkillRecord | undefined {
    return this.engine.records.getMySkill(id) ?? this.#children.get(id);
  }

  /**
   * The record of a skill that another one casts. It is created once and then shared. `isPlain`: without upgrades. It
   * appears among the hero's skills with a short delay.
   */
  child(id: number, core: number, isPlain = false): SkillRecord | undefined {
    const { records } = this.engine;
    const key = isPlain ? records.getNoStrengthenId(id) : id;
    const known = this.known(key);
    if (known) return known;
    const record = records.addChildSkill(id, core, isPlain);
    if (record) this.#children.set(key, record);
    return record;
  }

  /** Called when a big card of the core was learnt. Each waiting row is applied once, at the first one. */
  addIsQualityChange(card: number, core: number): void {
    for (const key of [core, card]) {
      this.#haveBigCard.add(key);
      const rows = this.#forBigCard.get(key) ?? [];
      this.#forBigCard.delete(key);
      for (const row of rows) this.apply(row);
    }
  }

  /** Called for a new skill of the hero. Rows that wait for a big card by the skill now wait by its core. */
  updateQualityChange(skill: number, core: number): void {
    const rows = this.#forBigCard.get(skill) ?? [];
    this.#forBigCard.delete(skill);
    for (const row of rows) this.#haveBigCard.has(core) ? this.apply(row) : append(this.#forBigCard, core, row);
  }

  recoreBuffAdd(skill: number, row: number): void {
    append(this.#forBuff, skill, row);
  }

  /** Called when the skill has a new buff. Applies the rows that waited for it. */
  addBuffAdd(skill: number): void {
    const rows = this.#forBuff.get(skill) ?? [];
    this.#forBuff.delete(skill);
    this.addSkillEntry(rows);
  }

  /** Applies the rows that came before their skill. */
  applyKept(skill: number): void {
    this.engine.triggers.watch(skill);
    const rows = this.#kept.get(skill) ?? [];
    this.#kept.delete(skill);
    for (const row of rows) this.apply(row);
  }

  /** A skill that was replaced hands the row on. The new one may itself have been replaced, or come with a short delay. */
  #applyTo(skill: number, row: EntryRow): void {
    const record = this.engine.records.getMySkill(skill);
    if (!record) append(this.#kept, skill, { ...row, Target: [skill] });
    else if (record.ExtendSkillId) for (const id of record.ExtendSkillId) this.#applyTo(id, row);
    else this.change(record, row);
  }

  #waitsForBigCard(row: EntryRow): boolean {
    if (!row.IsQualityChange) return false;
    const [skill = 0] = row.Target;
    const core = this.engine.cards.getCoreIdByIdQC(skill) ?? skill;
    if (this.#haveBigCard.has(core)) return false;
    append(this.#forBigCard, core, row);
    return true;
  }
}
