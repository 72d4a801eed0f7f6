import type { Player } from '../../server/core';
import { giveUsual } from '../../server/usual';
import { GameConfig } from './data/GameConfig';
import type { HeadlessBattle } from './headless.fixture';
import { Lookout } from './role/hero/Lookout';

/** The player's hero and belongings as they usually are at this stage. */
export function grow(me: Player, stage: number): void {
  // The second hero, whom players get on the second day.
  if (stage >= 10) me.hero = 301;
  giveUsual(me, stage);
}

/** Requests that report the end of a battle. */
const ENDS = ['battle.level.result', 'pvp.battle.end', 'team.battle.end', 'talent.fight.end', 'wave.end', 'boss.trial.battle.end'];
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
    this.#chooseCards();
  }

  /** Many battles begin with choices of two cards out of four. Their dialog cannot be shown here: the player takes those of an automatic battle. */
  #chooseCards(): void {
    const { offers, gameMgr } = this.battle.game;
    offers.showUIChooseDlg2 = () => {
      const { draws } = gameMgr.skills;
      const cards = draws.randWheelSkill(4);
      offers.recordStrengthen(draws.autoChoice(cards, 2).flatMap((index) => cards[index] ?? []));
    };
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
