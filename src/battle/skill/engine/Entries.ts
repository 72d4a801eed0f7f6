import { E_Entry } from '../../../../content/entries';
import type { SkillRecord } from '../../contracts';
import { GameData } from '../../data/GameData';
import { entriesOnPlayer } from './entriesOnPlayer';
import { entriesOnSkills } from './entriesOnSkills';
import type { SkillEngine } from './SkillEngine';

export type EntryRow = (typeof GameData.I.skillEntryData)[number];

function append<T>(lists: Map<number, T[]>, key: number, value: T): void {
  const list = lists.get(key);
  if (list) list.push(value);
  else lists.set(key, [value]);
}

/** What cards and equipment change, by rows of `SkillEntry`. */
export class Entries {
  /** A weapon on trial shows its special shot at once. */
  isDemo = false;
  TornadoEle = false;
  IsGoldRed = false;
  LaserHasOneBounce: readonly number[] = [];
  /** What each skill has been given, so that its successor gets it too. */
  readonly #given = new Map<number, EntryRow[]>();
  /** For skills that the hero does not have yet. */
  readonly #kept = new Map<number, EntryRow[]>();
  /** Rows that count from the core's first big card on, by core or skill, and those who have one. */
  readonly #forBigCard = new Map<number, number>();
  readonly #haveBigCard = new Set<number>();
  /** Rows that change a buff which the skill does not have yet. */
  readonly #forBuff = new Map<number, number[]>();
  readonly #children = new Map<number, SkillRecord>();

  constructor(protected readonly engine: SkillEngine) {}

  addSkillEntry(ids: readonly number[]): void {
    for (const id of ids) {
      const row = GameData.I.skillEntryData.find(({ Id }) => Id === id);
      if (row && !this.#waitsForBigCard(row)) this.apply(row);
    }
  }

  apply(row: EntryRow): void {
    const onPlayer = entriesOnPlayer[row.EffectType];
    if (onPlayer) onPlayer(this.engine, row);
    else for (const skill of row.Target) this.#applyTo(skill, row);
  }

  /** `isReplayed`: the skill before this one had it already. */
  change(record: SkillRecord, row: EntryRow, isReplayed = false): void {
    entriesOnSkills[row.EffectType]?.(this.engine, record, row, isReplayed);
    append(this.#given, record.Id, row);
  }

  /** What the old skill was given, the one that takes its place gets too. */
  replay(old: number, record: SkillRecord): void {
    for (const row of [...(this.#given.get(old) ?? [])]) if (row.EffectType !== E_Entry.EvolveSkill) this.change(record, row, true);
  }

  /**
   * The skill that another one casts. It is made once, whoever asks for it. A plain one has no upgrades.
   * It is found among the hero's skills a moment later.
   */
  child(id: number, core: number, isPlain = false): SkillRecord | undefined {
    const { records } = this.engine;
    const key = isPlain ? records.getNoStrengthenId(id) : id;
    const known = records.getMySkill(key) ?? this.#children.get(key);
    if (known) return known;
    const record = records.addChildSkill(id, core, isPlain);
    if (record) this.#children.set(key, record);
    return record;
  }

  /** A big card of the core was learnt. */
  addIsQualityChange(card: number, core: number): void {
    this.#haveBigCard.add(card).add(core);
    const row = this.#forBigCard.get(core) ?? this.#forBigCard.get(card);
    if (row) this.addSkillEntry([row]);
  }

  /** The hero has a new skill: what waits for it, or for a big card of its core, may count now. */
  updateQualityChange(skill: number, core: number): void {
    const row = this.#forBigCard.get(skill);
    if (row) this.#forBigCard.set(core, row);
  }

  recoreBuffAdd(skill: number, row: number): void {
    append(this.#forBuff, skill, row);
  }

  /** The skill has a new buff. */
  addBuffAdd(skill: number): void {
    const rows = this.#forBuff.get(skill) ?? [];
    this.#forBuff.delete(skill);
    this.addSkillEntry(rows);
  }

  /** Entries that came before their skill. */
  applyKept(skill: number): void {
    this.engine.triggers.watch(skill);
    const rows = this.#kept.get(skill) ?? [];
    this.#kept.delete(skill);
    for (const row of rows) this.apply(row);
  }

  #applyTo(skill: number, row: EntryRow): void {
    const { records } = this.engine;
    const record = records.getMySkill(skill);
    if (!record) {
      append(this.#kept, skill, { ...row, Target: [skill] });
      return;
    }
    for (const id of record.ExtendSkillId ?? [record.Id]) {
      const present = records.getMySkill(id);
      if (present) this.change(present, row);
      // It is on its way.
      else append(this.#kept, id, { ...row, Target: [id] });
    }
  }

  #waitsForBigCard({ Id, IsQualityChange, Target: [skill = 0] }: EntryRow): boolean {
    if (!IsQualityChange) return false;
    const core = this.engine.cards.getCoreIdByIdQC(skill) ?? skill;
    if (this.#haveBigCard.has(core) || this.#forBigCard.has(core)) return false;
    this.#forBigCard.set(core, Id);
    return true;
  }
}
