import { E_BuffAgain, E_BuffKind as Kind } from '../../../../content/battleCodes';
import { E_MonsterType } from '../../../../content/enums';
import { MILLIS, WHOLE } from '../../../../content/units';
import { clamp } from '../../../engine';
import { log } from '../../../framework';
import type { BuffRecord } from '../../contracts';
import { happens } from '../../manager/chance';
import { convertToCanvasPos } from '../../manager/positions';
import type { Slime } from './Slime';

/** Seconds between the end of a buff and the start of its replacement. */
const CHANGE = 0.1;

/** Buff that hurts only the monster types listed in its `DmgLimitType`. */
export const BLIZZARD = 1011;

interface Layers {
  /** Change of defence by each layer. */
  value: number;
  count: number;
  most: number;
}

interface HitBack {
  buffId: number;
  /** Milliseconds left. */
  time: number;
  rate: number;
  /** Skill that is fired back, without the upgrades from cards. */
  skill: number;
  core: number;
}

const newMark = () => ({ on: false, skills: [] as number[], count: 0, most: 0, fires: 0, step: 0 });

/** Temporary buffs that skills put on a monster. */
export class Buffs {
  readonly BuffData = new Map<number, BuffRecord>();
  /** Seconds of stun left. */
  vertigoTime = 0;
  /** Layers that change the monster's defence, by buff id. */
  readonly #hurtDeep = new Map<number, Layers>();
  /** `uuid` of skill objects that cannot hurt the monster, with the remaining milliseconds. */
  readonly #locks = new Map<string, number>();
  #hitBacks: HitBack[] = [];
  /** Counts the hits of some skills. When the count is full, it fires a skill and starts again. */
  #mark = newMark();

  constructor(private readonly monster: Slime) {}

  reset(): void {
    this.BuffData.clear();
    this.vertigoTime = 0;
    this.#hurtDeep.clear();
    this.#locks.clear();
    this.#hitBacks = [];
    this.#mark = newMark();
  }

  /** Applies each buff by its chance `range`. */
  addBuff(buffs: readonly BuffRecord[] | undefined, skillNodeUuid: string): void {
    if (!buffs || this.monster.IsDie) return;
    for (const buff of buffs) {
      if (!happens(buff.range)) continue;
      const running = this.BuffData.get(buff.Id);
      if (!running) this.#put({ ...buff, Time: 0 }, skillNodeUuid);
      else if (buff.Status === E_BuffAgain.Refresh) this.#start(running);
      else if (buff.Status === E_BuffAgain.Replace) this.#replace(running, buff, skillNodeUuid);
    }
  }

  IsVertigo(): boolean {
    return this.vertigoTime > 0;
  }

  updateVertigo(dt: number): void {
    if (this.vertigoTime > 0) this.vertigoTime = Math.max(0, this.vertigoTime - dt);
  }

  updateBuff(dt: number): void {
    for (const [id, buff] of this.BuffData) {
      buff.Time += dt * MILLIS;
      if (buff.Time < (buff.Dizzy || buff.Duration)) continue;
      this.BuffData.delete(id);
      this.#stop(buff, true);
    }
  }

  /** Change of defence by all layers. Below 0 the monster takes more damage. */
  getHurtDeepValue(): number {
    let sum = 0;
    for (const { value, count } of this.#hurtDeep.values()) sum += value * count;
    return sum;
  }

  /** True while this skill object cannot hurt the monster. */
  isLocked(skillNodeUuid: string): boolean {
    return this.#locks.has(skillNodeUuid);
  }

  /** Counts a hit for the mark. */
  countMagic(skillId: number, isTeammales: boolean): void {
    const mark = this.#mark;
    if (!mark.on || !mark.skills.includes(skillId)) return;
    mark.count += mark.step;
    if (mark.count < mark.most) return;
    mark.count = 0;
    const { manager, node } = this.monster;
    manager.engineOf(isTeammales).timing.addSkillById(mark.fires, undefined, {}, convertToCanvasPos(node));
  }

  /** After damage: fires the skills of `HitBack` buffs, by their chance. */
  beAtkToSkill(isTeammales: boolean): void {
    for (const { rate, skill, core } of this.#hitBacks) {
      if (!happens(rate)) continue;
      const { manager, node } = this.monster;
      const { records, timing } = manager.engineOf(isTeammales);
      const record = records.getMySkill(records.getNoStrengthenId(skill)) ?? records.replaceCoreMore(skill, core, true);
      if (record) timing.answer(record, undefined, { LaunchNum: 1, LaunchNumAdd: 0, CD: 0 }, convertToCanvasPos(node), node);
    }
  }

  updateSkillUuids(dt: number): void {
    for (const [uuid, left] of this.#locks) {
      if (left > dt * MILLIS) this.#locks.set(uuid, left - dt * MILLIS);
      else this.#locks.delete(uuid);
    }
  }

  updateBeAtkToSkills(dt: number): void {
    if (!this.#hitBacks.length) return;
    for (const entry of this.#hitBacks) entry.time -= dt * MILLIS;
    this.#hitBacks = this.#hitBacks.filter(({ time }) => time > 0);
  }

  #put(buff: BuffRecord, skillNodeUuid: string): void {
    buff.BulletUuid = skillNodeUuid;
    this.BuffData.set(buff.Id, buff);
    this.#start(buff);
  }

  /** The buff that would last longer goes on: the running one or the new one. */
  #replace(running: BuffRecord, buff: BuffRecord, skillNodeUuid: string): void {
    this.BuffData.delete(running.Id);
    this.#stop(running, false);
    this.monster.scheduleOnce(() => {
      if (this.monster.IsDie) return;
      const next = running.Duration - running.Time >= buff.Duration ? { ...running } : { ...buff, Time: 0 };
      const { most } = this.#mark;
      next.MaxLayerNum = most && most <= buff.MaxLayerNum ? most : buff.MaxLayerNum;
      this.#put(next, skillNodeUuid);
    }, CHANGE);
  }

  #start(buff: BuffRecord): void {
    const { MonsterType, buffLooks } = this.monster;
    if (this.#isImmune(buff)) {
      log('免疫buff', buff.Id);
      return;
    }
    if (buff.Type === Kind.HurtDeep) this.#addLayer(buff, 1);
    else if (buff.Type === Kind.Dot) this.#hurtOn(buff);
    else if (buff.Type === Kind.Mark) this.#setMark(buff);
    else if (buff.Type === Kind.Stun) this.vertigoTime = buff.Dizzy / (MonsterType === E_MonsterType.Boss ? 2000 : 1000);
    else if (buff.Type === Kind.Lock) this.#lock(buff);
    else if (buff.Type === Kind.HitBack) this.#hitBack(buff);
    buffLooks.addBuffEfx(buff);
  }

  /** `isOver`: false if the buff is being replaced. */
  #stop(buff: BuffRecord, isOver: boolean): void {
    if (this.#isImmune(buff)) return;
    if (buff.Type === Kind.HurtDeep) this.#addLayer(buff, isOver ? Number.NEGATIVE_INFINITY : -1);
    else if (buff.Type === Kind.Dot) this.monster.dots.removeDotHarm(buff.Id);
    else if (buff.Type === Kind.Mark && isOver) this.#mark = { ...this.#mark, on: false, count: 0 };
    else if (buff.Type === Kind.Stun) this.vertigoTime = 0;
    else if (buff.Type === Kind.HitBack) this.#hitBacks = this.#hitBacks.filter(({ buffId }) => buffId !== buff.Id);
    this.monster.buffLooks.removeBuffEfx(buff.Id);
  }

  #isImmune({ Id }: BuffRecord): boolean {
    return this.monster.Config.BuffImmune.includes(Id);
  }

  #addLayer({ Id, Defense, MaxLayerNum }: BuffRecord, change: number): void {
    const layers = this.#hurtDeep.get(Id) ?? { value: Defense, count: 0, most: MaxLayerNum };
    layers.count = clamp(layers.count + change, 0, layers.most);
    this.#hurtDeep.set(Id, layers);
    this.monster.stats.updateRealDefenseCF();
  }

  /** Starts lasting damage: a share of the monster's hp, or of the hero's attack. */
  #hurtOn({ Id, HurtMode, DmgType, DmgCF, DmgInterval, DmgLimitType, DmgLimit, Duration, ParentSkillId, IsTeammales }: BuffRecord): void {
    const { manager, MonsStatHp, MonsterType, dots } = this.monster;
    const isLimited = DmgLimitType.includes(MonsterType);
    if (Id === BLIZZARD && !isLimited) return;
    let harm = manager.damage.getBuffHarm(IsTeammales, DmgType, DmgCF);
    if (HurtMode === 3) {
      const share = (MonsStatHp * DmgCF) / WHOLE;
      harm = isLimited ? Math.min(share, harm * (1 + DmgLimit / WHOLE)) : share;
    }
    dots.addBuff({
      id: Id,
      harm,
      dmgType: DmgType,
      interval: DmgInterval,
      duration: Duration,
      coreBaseId: ParentSkillId,
      isTeammales: IsTeammales,
    });
  }

  #setMark({ ParentSkillId, MaxLayerNum, CoreBulletId, LayerNum }: BuffRecord): void {
    const { skills, count, most } = this.#mark;
    this.#mark = {
      on: true,
      skills: skills.includes(ParentSkillId) ? skills : [...skills, ParentSkillId],
      count: most ? count : 1,
      most: MaxLayerNum,
      fires: CoreBulletId,
      step: LayerNum,
    };
  }

  /** The skill object that gave the buff cannot hurt the monster meanwhile; others of the same skill can. */
  #lock({ BulletUuid, Duration }: BuffRecord): void {
    if (BulletUuid && !this.#locks.has(BulletUuid)) this.#locks.set(BulletUuid, Duration);
  }

  #hitBack({ Id, Duration, Rate, CoreBulletId, CoreBaseId, IsTeammales }: BuffRecord): void {
    if (this.#hitBacks.some(({ buffId }) => buffId === Id)) return;
    this.monster.manager.engineOf(IsTeammales).records.addChildSkill(CoreBulletId, CoreBaseId, true);
    this.#hitBacks.push({ buffId: Id, time: Duration, rate: Rate, skill: CoreBulletId, core: CoreBaseId });
  }
}
