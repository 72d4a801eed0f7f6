import { E_MonsterType, E_TimingType } from '../../../content/enums';
import { WHOLE } from '../../../content/units';
import type { HitData, Target } from '../contracts';
import { E_HarmType, E_HurtMode } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { happens } from '../manager/chance';
import { LAST_GROWTH, multipliers, type Strike } from './multipliers';
import type { Skill } from './Skill';

/** Maximum number of times that a skill object pulls the same monster. */
const PULLS = 3;
const BELOW = 30;

/** The usual hit sound. Avatars in `bodies` have another one instead. */
const PLAIN = 'a_game_hit1';
const bodies: { readonly [avatar: number]: string } = { 102: 'a_game_hit2', 103: 'a_game_hit3', 104: 'a_game_hit3' };

/** Damage and effects of a skill's hits. */
export class SkillHit {
  #count = 0;
  readonly #pulls = new Map<string, number>();

  constructor(private readonly skill: Skill) {}

  reset(): void {
    this.#count = 0;
    this.#pulls.clear();
  }

  /** Resets the number of hits, with which the damage grows. */
  forgetCount(): void {
    this.#count = 0;
  }

  monReduceHp(target: Target, isCrit = false): void {
    const { skill } = this;
    const { Config, contacts, owner, triggers, traits } = skill;
    if (traits.isHarmless) {
      triggers.hit(target);
      return;
    }
    if (contacts.isSingleImpact && owner.cooldowns.ImpactTargetUuid !== target.uuid) {
      contacts.penNum += 1;
      return;
    }
    if (target.defence.dodgeJudge()) {
      target.defence.dodgeEffect();
      return;
    }
    const hit = this.#make(target, isCrit || traits.isCritical === true);
    this.#extraHit(target, hit);
    this.#stun(target);
    target.hits.beHurtMode(Config.HurtMode, hit, Config.HurtMode === E_HurtMode.Interval ? this.#onTick(target) : undefined);
    target.buffs.addBuff(Config.BuffDatas, skill.node.uuid);
    if (Config.HurtMode === E_HurtMode.Once) this.#after(target);
    this.#sound(target.Config.Avatar);
  }

  #make(target: Target, isCrit: boolean): HitData {
    const { skill } = this;
    const { Config, owner } = skill;
    const { damage } = owner.manager;
    const { stats } = owner;
    const isSeckill = damage.isSeckill(Config.IsTeammales, target.MonsterType);
    this.#count = Math.min(this.#count + 1, LAST_GROWTH);
    const harm = isSeckill ? GameConfig.instance.SecKillHarm : this.#harm(target);
    const strike: Strike = { skill, target, harm, isCrit, count: this.#count };
    for (const multiply of multipliers) multiply(strike);
    return {
      id: Config.Id,
      uuid: skill.node.uuid,
      harm: strike.harm,
      dmgType: Config.DmgType,
      isCrit: strike.isCrit,
      crit: stats.getSkillCirt(Config),
      critDmg: stats.getSkillCritDmg(Config),
      killAdd: Config.KillToSkillData,
      effectId: this.#effect,
      isSeckill,
      isTeammales: Config.IsTeammales,
      coreBaseId: Config.CoreBaseId,
      interval: stats.getDmgInterval(Config),
      duration: stats.getSkillDuration(Config),
      addHarm: Config.LaserAddHarm ?? 0,
    };
  }

  #harm(target: Target): number {
    const { Config, owner } = this.skill;
    const { damage } = owner.manager;
    const { MonsStat, MonsHpRate, MaxHp } = target;
    // The dragon counts as a boss, although its parts are small monsters.
    const kind = target.isSnake ? E_MonsterType.Boss : target.MonsterType;
    const { IsTeammales, MagicHarmMult } = Config;
    // Each tick of lasting damage looks for the monster's buffs itself.
    const marked = Config.HurtMode === E_HurtMode.Interval ? undefined : target;
    let harm = damage.ofSkill(Config, MonsStat, MonsHpRate, kind, marked);
    harm += damage.getExtraMonsHpHarm(IsTeammales, MaxHp, E_HarmType.Harm);
    if (MagicHarmMult && happens(MagicHarmMult.Rate)) harm *= MagicHarmMult.Mult / WHOLE;
    return harm;
  }

  /** An additional hit with a share of the damage, before the full one. */
  #extraHit(target: Target, hit: HitData): void {
    const { RateAtk, HurtMode } = this.skill.Config;
    if (!RateAtk || !happens(RateAtk[0])) return;
    const harm = (hit.harm * RateAtk[1]) / WHOLE;
    // Lasting damage would keep the smaller share for all its ticks.
    if (harm > 0) target.hits.beHurtMode(HurtMode === E_HurtMode.Interval ? E_HurtMode.Once : HurtMode, { ...hit, harm });
  }

  #stun(target: Target): void {
    const { RateVertigo } = this.skill.Config;
    if (RateVertigo && happens(RateVertigo[0])) target.buffs.vertigoTime = RateVertigo[1];
  }

  /** Callback for each tick of lasting damage, which is a hit like others. Ignored if the skill object has ended or was reused meanwhile. */
  #onTick(target: Target): () => void {
    const { node, Config } = this.skill;
    const { life } = node;
    return () => {
      if (!node.isValid || node.life !== life || !node.parentNode) return;
      target.buffs.addBuff(Config.BuffDatas, node.uuid);
      this.#after(target);
    };
  }

  #after(target: Target): void {
    this.skill.triggers.hit(target);
    this.#pull(target);
  }

  #pull(target: Target): void {
    const { RepelPower } = this.skill.Config;
    if (!RepelPower) return;
    const { pullsOn, pullsDown } = this.skill.traits;
    const pulls = this.#pulls.get(target.uuid) ?? 0;
    if (pulls >= PULLS && !pullsOn) return;
    this.#pulls.set(target.uuid, pulls + 1);
    const { x, y } = pullsDown ? target.node : this.skill.contacts.mapPos;
    target.pursuit.bePullToPos({ x, y: pullsDown ? y - BELOW : y }, RepelPower);
  }

  /** `Effect` id of the hit; undefined if a fire that starts there would hide it. */
  get #effect(): number | undefined {
    const { Config, contacts, owner } = this.skill;
    const breaksOut =
      GameConfig.instance.FireHitPrefabId.includes(Config.HeroBulletId) &&
      Config.TimingTypeData.some(
        ({ TimingId }) => TimingId === E_TimingType.Hit || (TimingId === E_TimingType.FirstHit && contacts.touchCount === 1),
      );
    return breaksOut ? undefined : owner.manager.rows.getHitEffect(Config.HeroBulletId);
  }

  #sound(avatar: number): void {
    const { Config, owner } = this.skill;
    const { rows, effects } = owner.manager;
    const key = rows.getSkillHitVolume(Config.HeroBulletId);
    if (key) effects.playHitSound(key === PLAIN ? (bodies[avatar] ?? key) : key);
  }
}
