import { E_TimingType } from '../../../../content/enums';
import type { GameNode, Point } from '../../../engine';
import type { SkillRecord, TimingTrigger } from '../../contracts';
import { between, happens } from '../../manager/chance';
import type { SkillEngine } from './SkillEngine';

/** Maximum length of a chain of skills that trigger each other or themselves. */
const DEEPEST = 5;

/** Fires skills that other skills trigger. */
export class Timing {
  /** Triggers that fire as soon as the hero has the skill, by its id. */
  readonly #waiting = new Map<number, TimingTrigger>();

  constructor(private readonly engine: SkillEngine) {}

  /** Fires the skills that `record` triggers at this moment, from this point on the canvas. `own`: in what their copies differ. */
  fire(record: SkillRecord, moment: E_TimingType, canvasPos: Point, own?: (wanted: SkillRecord) => Partial<SkillRecord>): void {
    for (const trigger of record.TimingTypeData) {
      if (trigger.TimingId !== moment || !happens(trigger.Rate)) continue;
      const wanted = this.engine.records.getMySkill(trigger.BulletId);
      if (wanted) this.#fire(wanted, trigger, canvasPos, record, own?.(wanted));
      else if (moment === E_TimingType.Birth) this.#waiting.set(trigger.BulletId, trigger);
    }
  }

  /** Called when the hero gets a skill. Fires it if a trigger has waited for it. */
  bear(record: SkillRecord): void {
    const trigger = this.#waiting.get(record.Id);
    if (!trigger) return;
    this.#waiting.delete(record.Id);
    this.#fire(record, trigger, this.engine.canvasPos);
  }

  /** Fires a skill that another one has triggered. This does not count as a use. */
  answer(wanted: SkillRecord, cause: SkillRecord | undefined, changes: Partial<SkillRecord>, canvasPos: Point, node?: GameNode): void {
    const Depth = (cause?.Depth ?? 0) + 1;
    if (Depth > DEEPEST) return;
    this.engine.firing.createCopy(wanted, { ExtraSkill: true, Depth, ...changes }, canvasPos, node);
  }

  /** Counts a wave. Each time `Times` waves are complete, another skill is fired. */
  dealFewTimesData(record: SkillRecord): void {
    for (const entry of record.FewTimesData ?? []) {
      entry.TimesNow += 1;
      if (entry.TimesNow < entry.Times) continue;
      entry.TimesNow = 0;
      this.addSkillById(entry.BulletId, record, { LaunchNum: entry.Count }, this.engine.canvasPos, this.engine.actor.node);
    }
  }

  /** As `answer`, for a skill by its id. Does nothing if the hero does not have it. */
  addSkillById(id: number, cause: SkillRecord | undefined, changes: Partial<SkillRecord>, canvasPos: Point, node?: GameNode): void {
    const record = this.engine.records.getMySkill(id);
    if (record) this.answer(record, cause, changes, canvasPos, node);
  }

  /** Adds a piece to the trail of the projectile with the record `leader`. */
  addSkill202(id: number, canvasPos: Point, leader: SkillRecord): void {
    const record = this.engine.records.getMySkill(id);
    if (record) this.engine.firing.addSkillWave(record, canvasPos, 1, leader);
  }

  #fire(wanted: SkillRecord, { Count, Count2 }: TimingTrigger, canvasPos: Point, cause?: SkillRecord, own?: Partial<SkillRecord>): void {
    this.answer(wanted, cause, { LaunchNum: between(Count, Count2), LaunchNumAdd: 0, ...own }, canvasPos);
  }
}
