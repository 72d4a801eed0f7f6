import { random } from '../../../engine';
import { E_PropTag, T_AutoHeroMoveType } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { PropDrop } from '../../prop/PropDrop';
import type { Hero } from '../Hero';
import type { Slime } from '../monster/Slime';
import { Lookout } from './Lookout';

/** Units a second. */
const SPEED = 300;
const ASIDE = 300;
const NEAR = 20;
/** Monsters nearer than this are no targets: shots would miss them. */
const AHEAD = 60;
/** Distance ahead within which a door is worth going to. */
const DOOR_SIGHT = 800;
/** Seconds between two looks for dangers. */
const LOOK = 0.7;
/** Distance that the hero accepts as a detour to avoid one point of danger. */
const DETOUR = 150;
/** Seconds after the player's touch until the automatic movement goes on. */
const LED = 1;
/** Seconds between two choices of a goal in a battle for two. */
const PATIENCE = 1;

/** Automatic movement, to a monster or a random column. */
export class AutoWalk {
  /** A `T_AutoHeroMoveType`; `random` while a boss is fought. */
  type: number = GameConfig.instance.AutoHeroMoveType;
  #goal: number | null = null;
  #isWaiting = false;
  #lookout: Lookout | null = null;
  #sinceLook = LOOK;
  /** Column without danger that is nearest to the goal. */
  #safe: number | null = null;
  #led = 0;

  constructor(private readonly hero: Hero) {}

  /** Stops the automatic movement for some seconds, because the player moves the hero. */
  follow(seconds = LED): void {
    this.#led = seconds;
  }

  update(dt: number): void {
    const { node, walk, isTeammales } = this.hero;
    if (!GameConfig.instance.OpenAutoHeroMove && !isTeammales) return;
    this.#led -= dt;
    if (this.#led > 0) return;
    // A teammate takes no damage, so he avoids nothing.
    if (!isTeammales && this.#stepAside(dt)) return;
    const way = this.#goal === null ? 0 : this.hero.freeColumn(this.#goal) - node.x;
    if (Math.abs(way) <= NEAR) {
      this.#choose();
      return;
    }
    const { x } = node;
    walk.move(Math.sign(way) * SPEED * dt, 0);
    // A wall is in the way. While the map stands still the wall stays, so another goal is needed.
    if (node.x === x) this.#goal = this.#anywhere();
  }

  /** Moves to a safe column if something would hit the hero at his goal. True if it did. */
  #stepAside(dt: number): boolean {
    const { node, walk, game } = this.hero;
    const goal = this.#goal ?? node.x;
    this.#sinceLook += dt;
    if (this.#sinceLook >= LOOK) {
      this.#sinceLook = 0;
      this.#lookout ??= new Lookout(game);
      this.#safe = this.#lookout.safest((x) => Math.abs(x - goal) / DETOUR);
    }
    const way = (this.#safe ?? goal) - node.x;
    if (Math.abs((this.#safe ?? goal) - goal) < 2 * NEAR) return false;
    walk.move(Math.sign(way) * Math.min(Math.abs(way), ASIDE * dt), 0);
    // The next goal may be safe.
    if (Math.abs(way) <= NEAR) this.#choose();
    return true;
  }

  #choose(): void {
    const { game, isTeammales } = this.hero;
    if (game.bosses.BarBossHpActive) this.type = T_AutoHeroMoveType.random;
    if (game.mode.isForTwo && !isTeammales) {
      if (this.#isWaiting) return;
      this.#isWaiting = true;
      this.hero.scheduleOnce(this.#goOn, PATIENCE);
    }
    this.#goal = game.lines.inside(this.#door() ?? this.#target()?.node.x ?? this.#anywhere());
  }

  /** Column of a single door ahead that offers skills, such as elites leave. It is too narrow to be met by chance. */
  #door(): number | undefined {
    const { game, manager, isTeammales } = this.hero;
    // While the map stands still the door stays out of reach, and whatever stops the map has to be fought.
    if (isTeammales || !game.speed._bgMove) return undefined;
    const { y } = manager.HeroNodeMapPos;
    const isNear = (ahead: number): boolean => ahead > 0 && ahead < DOOR_SIGHT;
    const doors = game.layers.NodeMap.childNodes.filter((node) => node.active && isNear(node.y - y));
    return doors.find((node) => node.getComponent(PropDrop)?.collider?.tag === E_PropTag.ShopDoor)?.x;
  }

  #anywhere(): number {
    const { side } = this.hero.game.lines;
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
