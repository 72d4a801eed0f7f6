import { E_BuffAgain, E_BuffKind as Kind } from '../../../../content/battleCodes';
import { E_MonsterType } from '../../../../content/enums';
import { MILLIS, WHOLE } from '../../../../content/units';
import { random } from '../../../engine';
import { log } from '../../../framework';
import type { BuffRecord } from '../../contracts';
import { convertToCanvasPos } from '../../manager/positions';
import { copyRecord } from '../../skill/engine/makeRecord';
import type { Slime } from './Slime';

/** Seconds between the end of a buff and the one that takes its place. */
const CHANGE = 0.1;

/** Hurts only those whom its row names. */
export const BLIZZARD = 1011;

interface Layers {
  /** Of each layer. */
  value: number;
  count: number;
  most: number;
}

interface HitBack {
  buffId: number;
  /** Milliseconds left. */
  time: number;
  rate: number;
  /** Its copy without strength answers. */
  skill: number;
  core: number;
}

/** What skills have laid on a monster, for a time. */
export class Buffs {
  readonly BuffData = new Map<number, BuffRecord>();
  /** Seconds of stun left. */
  vertigoTime = 0;
  /** Lowers its defence, by buff. */
  readonly #hurtDeep = new Map<number, Layers>();
  /** Skill objects that may not hurt it, with the milliseconds that are left. */
  readonly #locks = new Map<string, number>();
  #hitBacks: HitBack[] = [];
  /** Counts the hits of some skills; when it is full, it fires another. */
  #mark = { on: false, skills: [] as number[], count: 0, most: 0, fires: 0, step: 0 };

  constructor(protected readonly monster: Slime) {}

  reset(): void {
    this.BuffData.clear();
    this.vertigoTime = 0;
    this.#hurtDeep.clear();
    this.#locks.clear();
    this.#hitBacks = [];
    this.#mark = { on: false, skills: [], count: 0, most: 0, fires: 0, step: 0 };
  }

  /** Each by its chance. */
  addBuff(buffs: readonly BuffRecord[] | undefined, skillNodeUuid: string): void {
    if (!buffs || this.monster.IsDie) return;
    for (const buff of buffs) {
      if (WHOLE * random() >= buff.range) continue;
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

  /** What its layers add to its defence; below 0 it is hurt more. */
  getHurtDeepValue(): number {
    let sum = 0;
    for (const { value, count } of this.#hurtDeep.values()) sum += value * count;
    return sum;
  }

  /** This skill object may not hurt it now. */
  isLocked(skillNodeUuid: string): boolean {
    return this.#locks.has(skillNodeUuid);
  }

  /** A skill has hit it: marks count that. */
  countMagic(skillId: number, isTeammales: boolean): void {
    const mark = this.#mark;
    if (!mark.on || !mark.skills.includes(skillId)) return;
    mark.count += mark.step;
    if (mark.count < mark.most) return;
    mark.count = 0;
    const { manager, node } = this.monster;
    manager.engineOf(isTeammales).timing.addSkillById(mark.fires, convertToCanvasPos(node), undefined, undefined, true);
  }

  /** It was hurt: what hits back does so. */
  beAtkToSkill(isTeammales: boolean): void {
    for (const { rate, skill, core } of this.#hitBacks) {
      if (WHOLE * random() >= rate) continue;
      const { manager, node } = this.monster;
      const { records, firing } = manager.engineOf(isTeammales);
      const record = records.getMySkill(records.getNoStrengthenId(skill)) ?? records.replaceCoreMore(skill, core, true);
      if (!record) continue;
      const copy = Object.assign(copyRecord(record), { LaunchNum: 1, LaunchNumAdd: 0, CD: 0, ExtraSkill: true });
      firing.createSkill(copy, convertToCanvasPos(node), node);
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

  /** The longer one goes on. */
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
    const { MonsterType, life } = this.monster;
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
    life.addBuffEfx(buff);
  }

  /** `isOver`: it does not come back. */
  #stop(buff: BuffRecord, isOver: boolean): void {
    if (this.#isImmune(buff)) return;
    if (buff.Type === Kind.HurtDeep) this.#addLayer(buff, isOver ? Number.NEGATIVE_INFINITY : -1);
    else if (buff.Type === Kind.Dot) this.monster.dots.removeDotHarm(buff.Id);
    else if (buff.Type === Kind.Mark && isOver) Object.assign(this.#mark, { on: false, count: 0 });
    else if (buff.Type === Kind.Stun) this.vertigoTime = 0;
    else if (buff.Type === Kind.HitBack) this.#hitBacks = this.#hitBacks.filter(({ buffId }) => buffId !== buff.Id);
    this.monster.life.removeBuffEfx(buff.Id);
  }

  #isImmune({ Id }: BuffRecord): boolean {
    return this.monster.Config.BuffImmune.includes(Id);
  }

  #addLayer({ Id, Defense, MaxLayerNum }: BuffRecord, change: number): void {
    const layers = this.#hurtDeep.get(Id) ?? { value: Defense, count: 0, most: MaxLayerNum };
    layers.count = Math.min(layers.most, Math.max(0, layers.count + change));
    this.#hurtDeep.set(Id, layers);
    this.monster.stats.updateRealDefenseCF();
  }

  /** A share of its hp, or of the attack. */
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
    const mark = this.#mark;
    if (!mark.skills.includes(ParentSkillId)) mark.skills.push(ParentSkillId);
    Object.assign(mark, { on: true, count: mark.most ? mark.count : 1, most: MaxLayerNum, fires: CoreBulletId, step: LayerNum });
  }

  /** The skill object that gave it may not hurt the monster for a while; others of the same skill may. */
  #lock({ BulletUuid, Duration }: BuffRecord): void {
    if (BulletUuid && !this.#locks.has(BulletUuid)) this.#locks.set(BulletUuid, Duration);
  }

  #hitBack({ Id, Duration, Rate, CoreBulletId, CoreBaseId, IsTeammales }: BuffRecord): void {
    if (this.#hitBacks.some(({ buffId }) => buffId === Id)) return;
    this.monster.manager.engineOf(IsTeammales).records.addChildSkill(CoreBulletId, CoreBaseId, true);
    this.#hitBacks.push({ buffId: Id, time: Duration, rate: Rate, skill: CoreBulletId, core: CoreBaseId });
  }
}
