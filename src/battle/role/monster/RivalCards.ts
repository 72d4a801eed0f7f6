import { MILLIS, WHOLE } from '../../../../content/units';
import { Cfg, fm } from '../../../framework';
import type { SkillRecord } from '../../contracts';
import { GameConfig } from '../../data/GameConfig';
import { autoPick } from '../../scene/autoPick';
import { SkillEngine } from '../../skill/engine/SkillEngine';
import type { Rival } from './Rival';

/** Seconds between two casts, so that the player can react to each. */
const GAP = 1.6;
/** Factor of all cooldowns, since each cast is a volley. */
const SLOWER = 2.5;
/** Damage of a hit as a share of the attack. */
const SHARE = 0.0115;
/** Strength of the hero skill as a factor of the mean card. */
const OWN = 1.5;

/**
 * Skills of an opponent in the arena. He has learnt as many cards as the player and casts them one after the other.
 * A charged hero skill comes first.
 */
export class RivalCards {
  readonly skills: SkillEngine;
  /** Seconds since the last cast, by core. */
  readonly #clocks = new Map<number, number>();
  #rest = GAP;
  #fought = 0;
  /** Charge of the hero skill, 0 to 1. The player's has charged on the way to the opponent, too. */
  #charge = 0.4;

  constructor(private readonly rival: Rival) {
    const { manager } = rival;
    const attr = fm.GameCtrl.duel?.EnemyAttr;
    this.skills = manager.opponent = new SkillEngine(manager, true);
    if (attr) manager.setUp.equip(this.skills, attr);
    this.skills.cards.initSkillPool();
    for (let i = 0; i < 2 * manager.game.mode.choices(); i++) {
      const card = autoPick(this.skills, this.skills.draws.randSkillByWeight());
      if (card) this.skills.learning.take([card]);
    }
  }

  /** `dt` is battle time. */
  update(dt: number): void {
    this.#rest -= dt;
    this.#fought += dt;
    if (this.#useOwnSkill(dt)) return;
    let next: SkillRecord | undefined;
    let most = 1;
    for (const record of this.skills.records.MySkillArr) {
      const { CoreBaseId, CD, IsOpen } = record;
      if (!IsOpen || !CD || !throwOf(CoreBaseId)) continue;
      const time = (this.#clocks.get(CoreBaseId) ?? 0) + dt;
      this.#clocks.set(CoreBaseId, time);
      const ready = (MILLIS * time) / (SLOWER * this.skills.stats.getSkillCd(record));
      if (ready < most) continue;
      most = ready;
      next = record;
    }
    if (next && this.#rest <= 0) this.#throw(next);
  }

  #throw(record: SkillRecord): void {
    const { CoreBaseId } = record;
    this.#clocks.set(CoreBaseId, 0);
    this.#cast(throwOf(CoreBaseId), strengthOf(record), Cfg.get('CoreBase', CoreBaseId)?.SkillName);
  }

  #useOwnSkill(dt: number): boolean {
    const skill = Cfg.get('HeroSkill', fm.GameCtrl.opponent?.WearHero ?? 0, true);
    if (!skill) return false;
    this.#charge += (MILLIS * dt * GameConfig.instance.HeroSkillPowerTimeScale) / skill.CD;
    if (this.#charge < 1 || this.#rest > 0) return false;
    this.#charge = 0;
    this.#cast(skill.FoeSkill, OWN * meanStrength(this.skills), skill.Name);
    return true;
  }

  /** Damage grows faster than hp. It is measured against the player's cards, so that equals fight equally long at any level. */
  #cast(skillId: number, strength: number, name?: string): void {
    const { rival, skills } = this;
    const cast = rival.casts.addMonsSkill(Cfg.get('MonsterSkill', skillId));
    // Pets can raise the damage in the first seconds.
    const helps = skills.stats.PlayerAttr.BeforeTimeAddHarm.filter(({ NormalTime }) => this.#fought < NormalTime);
    const help = helps.reduce((sum, { AddHarmRate }) => sum + AddHarmRate / WHOLE, 1);
    if (cast && 'harm' in cast) cast.harm *= (SHARE * help * strength) / meanStrength(rival.manager.skills);
    this.#rest = GAP;
    rival.label.flyLabSkill(0, name);
  }
}

function meanStrength({ records }: SkillEngine): number {
  const cards = records.MySkillArr.filter(({ CD }) => CD);
  return cards.reduce((sum, card) => sum + strengthOf(card), 0) / cards.length || 1;
}

const strengthOf = ({ SkillCF, DmgCF }: SkillRecord): number => (SkillCF / WHOLE || 1) * (1 + DmgCF / WHOLE);

/** `MonsterSkill` row that an opponent casts for a core; 0: none. */
const throwOf = (core: number): number => Cfg.get('CoreBase', core)?.FoeSkill ?? 0;
