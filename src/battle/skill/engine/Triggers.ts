import { MILLIS } from '../../../../content/units';
import type { GameNode } from '../../../engine';
import type { BuffTrigger, SkillRecord } from '../../contracts';
import { GameData } from '../../data/GameData';
import { happens } from '../../manager/chance';
import { traitsOf } from '../traits';
import { Copy, copyId } from './copyIds';
import type { EntryRow } from './Entries';
import { copyRecord } from './makeRecord';
import type { SkillEngine } from './SkillEngine';

/** A skill that is cast after a number of hits, turns or milliseconds of other skills. */
interface Cast {
  of: readonly number[];
  count: number;
  /** 0 if the skill is not cast by counting. */
  all: number;
  skill: number;
  core: number;
  /** Fields in which the cast copy differs from its skill. */
  own: Partial<SkillRecord>;
  /** For casts by time: true while one of the skills in `of` is on the field. */
  isOpen: boolean;
}

/** Seconds until a skill fires once more. */
const AGAIN = 0.1;

/** Effects after a number of hits, turns, uses or kills. */
export class Triggers {
  readonly BuffTimingTypeData: BuffTrigger[] = [];
  /** By skill: hp for each kill, and number of hits from which the hero is protected when the skill comes back. */
  readonly healing = new Map<number, number>();
  readonly shields = new Map<number, number>();
  #heroSkill: Cast | null = null;
  readonly #afterHits: Cast[] = [];
  readonly #afterTurns: Cast[] = [];
  readonly #afterTime: Cast[] = [];
  /** Number of casts by core. */
  readonly #uses = new Map<number, number>();

  constructor(private readonly engine: SkillEngine) {}

  // ---- set up by entries ----

  initHitTimeAddSkill(row: EntryRow, isHeroBig = true): void {
    const [, HeroBulletId, DisappearDis] = row.EffectValue2;
    const [, , , share, ...params] = row.EffectValue3;
    const cast = this.#castOf(row);
    if (HeroBulletId) cast.own.HeroBulletId = HeroBulletId;
    if (DisappearDis) cast.own.DisappearDis = DisappearDis;
    if (share) Object.assign(cast.own, { ExtendTriId: row.Target[0], ExtendTriHarmRate: share });
    if (params[0]) cast.own.AtkModeParam = params.filter(Boolean);
    // Only the first entry for a skill counts, so entries that never cast are left out.
    if (cast.all) this.#afterHits.push(cast);
    if (isHeroBig) this.#heroSkill = cast;
  }

  initCircleAddSkill(row: EntryRow): void {
    this.#afterTurns.push(this.#castOf(row));
  }

  initKeepTimeAddSkill(row: EntryRow): void {
    this.#afterTime.push(this.#castOf(row));
    for (const id of row.Target) this.watch(id);
  }

  /** If a cast depends on this skill's time on the field, makes its shots report that time. */
  watch(id: number): void {
    const record = this.engine.records.getMySkill(id);
    if (record && this.#afterTime.some((cast) => cast.of.includes(id))) record.IsSpaceCreateSkill = true;
  }

  // ---- counting ----

  hitTimeAddSkillAddCount(skillId: number, node: GameNode): void {
    const cast = this.#afterHits.find((one) => one.of.includes(skillId));
    if (!cast) return;
    cast.count += 1;
    if (cast.count < cast.all) return;
    cast.count = 0;
    this.#cast(cast, Copy.AfterHits, node);
  }

  /** Called when the blades have circled the hero once. */
  CircleAddSkill(): void {
    for (const cast of this.#afterTurns) {
      cast.count += 1;
      if (cast.count < cast.all) continue;
      cast.count = 0;
      this.#cast(cast, Copy.Hero);
    }
  }

  openKeepTimeAdd(id: number, isOpen: boolean): void {
    const cast = this.#afterTime.find((one) => one.of.includes(id));
    if (!cast) return;
    cast.isOpen = isOpen;
    cast.count = 0;
  }

  /** Called when a shot of the skill has been on the field for another `dt` seconds. */
  updateKeepTimeAdd(dt: number, node: GameNode, id: number): void {
    for (const cast of this.#afterTime) {
      if (!cast.isOpen || !cast.of.includes(id)) continue;
      cast.count += MILLIS * dt;
      if (cast.count < cast.all) continue;
      cast.count = 0;
      this.#cast(cast, Copy.Hero, node);
    }
  }

  /** Counts a cast of the core's skill. After every `UseSkillCountResetCd` casts the skill is ready again at once. */
  addUseSkillCount(id: number, core: number): void {
    const { stats, cooldowns } = this.engine;
    const uses = (this.#uses.get(core) ?? 0) + 1;
    this.#uses.set(core, uses);
    const every = stats.PlayerAttr.UseSkillCountResetCd;
    if (every > 0 && uses % every === 0) cooldowns.skipNext(id);
  }

  /** Fires the skill a second time, with the chance `ExtraShootRate`. This also doubles the number of blades. */
  isExtraShoot(fire: () => void): void {
    const { stats, manager } = this.engine;
    if (happens(stats.PlayerAttr.ExtraShootRate)) manager.game.scheduleOnce(fire, AGAIN);
  }

  /** Casts the hero's own skill. */
  touchendToAddHeroSkill(): void {
    if (!this.#heroSkill) return;
    const { actor, manager } = this.engine;
    const { Duration } = this.#cast(this.#heroSkill, Copy.Hero) ?? {};
    if (Duration === undefined) return;
    actor.actions.showSpBg(Duration);
    actor.actions.playSkillAc(Duration);
    manager.game.heroPower.playHeroSkillEff(actor.isTeammales);
  }

  getSkillToKillValue(id: number): number {
    return this.healing.get(id) ?? 0;
  }

  getSkillBackToAddShieldValue(id: number): number {
    return this.shields.get(id) ?? 0;
  }

  #castOf({ Target, EffectValue1: [all = 0], EffectValue2: [skill = 0], EffectValue3 }: EntryRow): Cast {
    const [AtkMode = 0, LaunchCount = 0, LaunchNum = 0] = EffectValue3;
    const core = GameData.I.coreBaseData.find(({ CoreBulletId }) => CoreBulletId.includes(Target[0] ?? 0))?.Id ?? 0;
    const own = { AtkMode, LaunchCount, LaunchCountAdd: 0, LaunchNum, LaunchNumAdd: 0 };
    return { of: Target, count: 0, all, skill, core, own, isOpen: false };
  }

  /** Casts the copy from the node, or from the hero's hand. */
  #cast(cast: Cast, kind: Copy, node?: GameNode): SkillRecord | undefined {
    const { records, firing, placement, actor } = this.engine;
    const id = copyId(cast.skill, kind);
    const known = records.getMySkill(cast.skill);
    let record = records.getMySkill(id);
    // The copy gets the damage bonus that the skill has by now.
    if (record && known) record.DmgCF = known.DmgCF;
    if (!record) {
      const origin = known ?? records.replaceCoreMore(cast.skill, cast.core);
      if (!origin) return undefined;
      record = copyRecord(origin);
      Object.assign(record, cast.own, {
        Id: id,
        IsOpen: false,
        TimingTypeData: [],
        CoreBaseId: cast.core,
        IsHeroSkill: kind === Copy.Hero,
      });
      if (kind === Copy.Hero) record.AS /= traitsOf(cast.skill).paceByHero ?? 1;
      records.addMySkill(record);
    }
    firing.createSkill(record, undefined, node ?? actor.SkillPos);
    placement.chosen.length = 0;
    return record;
  }
}
