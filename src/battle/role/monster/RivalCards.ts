import { MILLIS, WHOLE } from '../../../../content/units';
import { Cfg, fm } from '../../../framework';
import type { SkillRecord } from '../../contracts';
import { GameConfig } from '../../data/GameConfig';
import { autoPick } from '../../scene/autoPick';
import { SkillEngine } from '../../skill/engine/SkillEngine';
import type { Rival } from './Rival';

/** Seconds between two throws: the player is to see what comes. */
const GAP = 1.6;
/** Each throw is a volley, so his cards come back more slowly than they would for the hero. */
const SLOWER = 2.5;
/** Of his attack: what a hit takes of a hero. */
const SHARE = 0.095;
/** His hero's own skill hits harder than a card. */
const OWN = 1.5;

/** How an opponent fights: he has learnt as many cards as the player, and throws them one after the other. When it is charged, his hero's own skill comes first. */
export class RivalCards {
  readonly skills: SkillEngine;
  /** Seconds since each core was thrown. */
  readonly #clocks = new Map<number, number>();
  #rest = GAP;
  #fought = 0;
  /** His hero's skill, 0 to 1. It has grown on his way, as the player's has. */
  #charge = 0.4;

  constructor(private readonly rival: Rival) {
    const { manager } = rival;
    const attr = fm.GameCtrl.duel?.EnemyAttr;
    this.skills = manager.opponent = new SkillEngine(manager, true);
    if (attr) manager.setUp.equip(this.skills, attr);
    this.skills.cards.initSkillPool();
    for (let i = 0; i < 2 * GameConfig.instance.BossChooseCount; i++) {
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

  /** Cards grow faster than life does: his are measured against the hero's, so that equals fight equally long at any level. */
  #cast(skillId: number, strength: number, name?: string): void {
    const { rival, skills } = this;
    const cast = rival.casts.addMonsSkill(Cfg.get('MonsterSkill', skillId));
    // A pet may help in the beginning.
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

/** `MonsterSkill` row that stands for a core in the hands of an opponent; 0: none. */
const throwOf = (core: number): number => Cfg.get('CoreBase', core)?.FoeSkill ?? 0;
