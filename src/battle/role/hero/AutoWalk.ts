import { random } from '../../../engine';
import { T_AutoHeroMoveType } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import type { Hero } from '../Hero';
import type { Slime } from '../monster/Slime';

/** Units a second. */
const SPEED = 300;
const NEAR = 20;
/** Nearer ones stand beside him: no shot would hit them. */
const AHEAD = 60;
/** Beside a teammate he thinks for so long before he turns elsewhere. */
const PATIENCE = 1;

/** He walks by himself: to a monster, or anywhere. */
export class AutoWalk {
  /** A `T_AutoHeroMoveType`. Before a boss he wanders about, until that has died. */
  type: number = GameConfig.instance.AutoHeroMoveType;
  #goal: number | null = null;
  #isWaiting = false;

  constructor(private readonly hero: Hero) {}

  update(dt: number): void {
    const { node, walk, isTeammales } = this.hero;
    if (!GameConfig.instance.OpenAutoHeroMove && !isTeammales) return;
    const way = this.#goal === null ? 0 : this.hero.freeColumn(this.#goal) - node.x;
    if (Math.abs(way) <= NEAR) {
      this.#choose();
      return;
    }
    const { x } = node;
    walk.move(Math.sign(way) * SPEED * dt, 0);
    // A wall stands between: if the map is held, too, he would wait for ever.
    if (node.x === x) this.#goal = this.#anywhere();
  }

  #choose(): void {
    const { game, isTeammales } = this.hero;
    if (game.bosses.BarBossHpActive) this.type = T_AutoHeroMoveType.random;
    if (game.mode.isForTwo && !isTeammales) {
      if (this.#isWaiting) return;
      this.#isWaiting = true;
      this.hero.scheduleOnce(this.#goOn, PATIENCE);
    }
    const side = Math.abs(game.lines.firstX);
    this.#goal = Math.min(side, Math.max(-side, this.#target()?.node.x ?? this.#anywhere()));
  }

  #anywhere(): number {
    const side = Math.abs(this.hero.game.lines.firstX);
    return Math.floor(random() * (2 * side + 1)) - side;
  }

  readonly #goOn = (): void => {
    this.#isWaiting = false;
  };

  #target(): Slime | null {
    if (this.type === T_AutoHeroMoveType.random) return null;
    const { monsters, HeroNodeMapPos } = this.hero.manager;
    const rank = (monster: Slime): number => (this.type === T_AutoHeroMoveType.nearest ? monster.node.y : monster.Hp);
    let best: Slime | null = null;
    for (const monster of monsters.getInScreenMons()) {
      if (monster.ReadyDie || monster.node.y <= HeroNodeMapPos.y + AHEAD) continue;
      if (!best || rank(monster) < rank(best)) best = monster;
    }
    return best;
  }
}
