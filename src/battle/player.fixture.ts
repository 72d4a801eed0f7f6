import { pieceStage } from '../../content/tables/Equipment';
import { find, type Player, rows } from '../../server/core';
import { elementAttacks } from '../../server/core/attributes';
import { newGem, newPiece } from '../../server/core/gear';
import { fillTeam } from '../../server/core/unlocks';
import { GameConfig } from './data/GameConfig';
import type { HeadlessBattle } from './headless.fixture';
import { Lookout } from './role/hero/Lookout';

/** Gives the player what is usual at this stage: the mean of players simulated for two months with the server's rules. */
export function grow(me: Player, stage: number): void {
  // The second hero, whom players get on the second day.
  if (stage >= 10) me.hero = 301;
  me.heroes[me.hero] = { level: stage, star: Math.min(5, Math.max(0, Math.floor((stage - 4) / 7))) };
  // Once talents are unlocked, players spend all gold on them.
  me.talent = stage > 5 ? Math.round(23 + 1.2 * stage) : 0;
  me.talent2 = Math.max(0, Math.round(0.55 * (stage - 18)));
  for (const { Id } of rows('Pet')) if (Object.keys(me.pets).length < stage / 8 - 0.5) me.pets[Id] = Math.min(5, Math.floor(stage / 16));
  for (const { Id } of rows('CoreBase').filter(({ Hide }) => !Hide)) if (Object.keys(me.cores).length < 2 + stage / 3) me.cores[Id] ??= 1;
  for (const id of Object.keys(me.cores)) me.cores[Number(id)] = Math.floor(1 + 0.62 * stage);
  // The third weapon, and talents for each element.
  if (stage >= 18) me.weapon = 3;
  for (const id of [1, 2, 3]) if (id <= me.weapon) me.weapons[id] = Math.min(5, Math.floor(stage / 12));
  if (stage >= 22) for (const type of elementAttacks) me.atkTalents[type] = Math.round(stage / 3);
  if (stage >= 5)
    me.petSkills[me.petPreset - 1] = [...rows('Pet').flatMap(({ Id, PetSkill }) => (Id in me.pets ? [PetSkill] : [])), 0, 0].slice(0, 3);
  const quality = 1 + Math.min(4, Math.floor((stage - 1) / 5));
  for (const [i, slot] of me.slots.entries()) {
    // Each stage gives a piece of equipment for the next slot.
    const found = stage - 1 - ((stage + 4 - i) % SLOTS);
    const piece = rows('Equipment').find(
      ({ Type, Stage, Quality }) => Type === i + 1 && Stage === pieceStage(Math.max(0, found)) && Quality === quality,
    );
    slot.level = Math.round(1 + 1.6 * (stage - 1));
    if (piece) slot.equip = newPiece(me, piece.Id);
    // Thirty gems by stage 29.
    const gem = find('Rune', 200_000 + 100 * (i + 1) + Math.round(1.9 + stage / 30));
    const gems = slot.gems[me.preset - 1] ?? [];
    for (const socket of gems.keys()) if (gem && socket * SLOTS + i < 1.2 * (stage - 4)) gems[socket] = newGem(me, gem.Id);
  }
  fillTeam(me);
}

const SLOTS = 6;

/** Requests that report the end of a battle. */
const ENDS = ['battle.level.result', 'pvp.battle.end', 'team.battle.end', 'talent.fight.end', 'wave.end'];
/** Reactions of a person: seconds between two looks, delay until he acts, and inaccuracy of his thumb in units. */
const GLANCE = 0.35;
const DELAY = 0.25;
const OFF = 15;
/** Speed of the hero's movement, in units a second. */
const THUMB = 900;

/** Simulated player of moderate skill: moves to the column with the least danger where shots still hit a monster. */
export class TestPlayer {
  /** Number of hits that cost hp. */
  wounds = 0;
  #goal = 0;
  /** Moves that wait for the end of the delay. */
  readonly #plans: { in: number; x: number }[] = [];
  readonly #lookout: Lookout;
  #glances = 0;
  #sinceGlance = GLANCE;
  #hp = 0;
  #harm = 0;
  /** Seconds without any damage to monsters. The longer, the more danger the player accepts. */
  #idle = 0;

  constructor(private readonly battle: HeadlessBattle) {
    this.#lookout = new Lookout(battle.game);
  }

  /** Plays for at most `seconds`. Returns whether the battle was won; undefined if it has not ended. */
  async play(seconds: number): Promise<boolean | undefined> {
    const { battle } = this;
    for (let time = 0; time < seconds; time += 1 / 60) {
      const end = battle.server.asked.find(({ route }) => ENDS.includes(route))?.body as
        | { Result?: number; FightStat?: number; IsWin?: number }
        | undefined;
      if (end) return (end.Result ?? end.FightStat ?? end.IsWin) === 1;
      // Doors open dialogs that cannot be shown here. The battle goes on as soon as their promises have resolved.
      if (GameConfig.instance.IsPause) await Promise.resolve();
      this.#steer(1 / 60);
      battle.step();
      const hp = battle.game.HeroObj?.life.RealHp ?? 0;
      if (hp < this.#hp) this.wounds += 1;
      this.#hp = hp;
    }
    return undefined;
  }

  #steer(dt: number): void {
    const { game } = this.battle;
    const hero = game.HeroObj;
    if (!hero || GameConfig.instance.IsPause) return;
    game.layers.nodeUIObj.heroSkillProObj?.btn_click();
    this.#sinceGlance += dt;
    if (this.#sinceGlance >= GLANCE) {
      const harm = game.outcome.getAllHarm();
      this.#idle = harm > this.#harm ? 0 : this.#idle + GLANCE;
      this.#harm = harm;
      this.#sinceGlance = 0;
      // Misses alternately to both sides. Random numbers would change the battle.
      this.#glances += 1;
      this.#plans.push({ in: DELAY, x: this.#choose() + OFF * Math.sin(2 * this.#glances) });
    }
    for (const plan of this.#plans) plan.in -= dt;
    while (this.#plans[0] && this.#plans[0].in <= 0) this.#goal = this.#plans.shift()?.x ?? 0;
    const way = this.#goal - hero.node.x;
    hero.walk.move(Math.sign(way) * Math.min(Math.abs(way), THUMB * dt), 0);
  }

  #choose(): number {
    const { game, manager } = this.battle;
    const at = manager.HeroNodeMapPos;
    const aims = game.culling.monsters.filter(({ node }) => node.y > at.y + 100);
    const hits = (x: number): boolean => aims.some(({ node }) => Math.abs(node.x - x) < 70);
    return this.#lookout.safest((x) => Math.abs(x - at.x) / 800 - (hits(x) ? 1 + this.#idle : 0));
  }
}
