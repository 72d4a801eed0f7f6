import { E_MonsterType } from '../../../content/enums';
import { type Point, screen } from '../../engine';
import { GameConfig } from '../data/GameConfig';
import type { Slime } from '../role/monster/Slime';
import type { Game } from './Game';

const away = ({ node }: Slime, { x, y }: Point): number => (node.x - x) ** 2 + (node.y - y) ** 2;

/** Targets for skills: living monsters on the screen, ahead of the hero. All ids are `Target.uuid`. */
export class Targets {
  readonly #list: Slime[] = [];

  constructor(private readonly game: Game) {}

  /**
   * `dis`: distance ahead of the hero; 0 means the whole screen. `isRand`: takes the monsters in turn. `index`: number
   * of monsters nearer to `pos`; if there are fewer, the farthest one is returned.
   */
  getNearSlimes(pos: Point, dis = 0, isRand = false, isFar = false, index = 0, exceptUuids: readonly string[] = []): Slime | null {
    if (isRand) {
      const next = this.#least(dis, exceptUuids, ({ RandCount }) => RandCount);
      if (next) next.RandCount += 1;
      return next;
    }
    if (isFar || index <= 0) return this.#least(dis, exceptUuids, (monster) => (isFar ? -1 : 1) * away(monster, pos));
    const near = this.#ahead(dis, exceptUuids).sort((a, b) => away(a, pos) - away(b, pos));
    return near[Math.min(index, near.length - 1)] ?? null;
  }

  /** The monster with this id, wherever it is. */
  getLaserTarget(uuid: string): Slime | null {
    return this.game.gameMgr.monsters.SlimesArr.find((monster) => monster.uuid === uuid) ?? null;
  }

  /** Whether a bouncing skill may hit this monster again: at most `limit` times, and never twice in a row. */
  catapuletTimes(touchedUuids: readonly string[], uuid: string, limit: number): boolean {
    if (touchedUuids.at(-1) === uuid) return false;
    let times = 0;
    for (const touched of touchedUuids) if (touched === uuid) times++;
    return times < limit;
  }

  /** Next target of a bouncing skill. `maxDis`: distance from `pos` in any direction; 0 means any. */
  getCatapultTarget(pos: Point, touchedUuids: readonly string[], isFar: boolean, limit = 1, maxDis = 0): Slime | null {
    return this.#least(0, [], (monster) => {
      const way = away(monster, pos);
      if ((maxDis && way > maxDis ** 2) || !this.catapuletTimes(touchedUuids, monster.uuid, limit)) return Infinity;
      return isFar ? -way : way;
    });
  }

  /** The monster that was chosen least often. */
  getDiffTarget(chosen: readonly { uuid: string; count: number }[]): Slime | null {
    return this.#least(0, [], ({ uuid }) => chosen.find((entry) => entry.uuid === uuid)?.count ?? 0);
  }

  /** The first monster with the lowest value. Infinite values are ignored. */
  #least(dis: number, exceptUuids: readonly string[], value: (monster: Slime) => number): Slime | null {
    let least = Infinity;
    let found: Slime | null = null;
    for (const monster of this.#ahead(dis, exceptUuids)) {
      const own = value(monster);
      if (own >= least) continue;
      least = own;
      found = monster;
    }
    return found;
  }

  /** All possible targets. The next call reuses the array. */
  #ahead(dis: number, exceptUuids: readonly string[]): Slime[] {
    const { layers, gameMgr, snake } = this.game;
    const mapY = layers.NodeMap.y;
    const low = layers.HeroPos.y;
    const reach = dis && snake.isOn ? dis + GameConfig.instance.SnakeAtkDisAdd : dis;
    const high = reach > 0 ? low + reach : screen.height / 2;
    const list = this.#list;
    list.length = 0;
    for (const monster of gameMgr.monsters.SlimesArr) {
      // Bosses are so large that they are always in reach.
      const y = monster.MonsterType === E_MonsterType.Boss ? 0 : monster.node.y + mapY;
      if (y <= low || y >= high || monster.IsDie || !monster.node.activeInTree) continue;
      if (!exceptUuids.includes(monster.uuid)) list.push(monster);
    }
    return list;
  }
}
