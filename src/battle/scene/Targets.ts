import { E_MonsterType } from '../../../content/enums';
import { type Point, screen } from '../../engine';
import { GameConfig } from '../data/GameConfig';
import type { Slime } from '../role/monster/Slime';
import type { Game } from './Game';

const away = ({ node }: Slime, { x, y }: Point): number => (node.x - x) ** 2 + (node.y - y) ** 2;

/** Whom skills aim at: somebody alive, on the screen, ahead of the hero. All ids are `Target.uuid`. */
export class Targets {
  readonly #list: Slime[] = [];

  constructor(protected readonly game: Game) {}

  /**
   * `dis`, above the hero; 0: as far as he can see. `isRand` takes turns. `index`: how many others are nearer to the
   * place; beyond the last one, the farthest.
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

  /** Wherever it is. */
  getLaserTarget(uuid: string): Slime | null {
    return this.game.gameMgr.monsters.SlimesArr.find((monster) => monster.uuid === uuid) ?? null;
  }

  /** Whether a chain that has touched these may hit this one again: never twice in a row. */
  catapuletTimes(touchedUuids: readonly string[], uuid: string, limit: number): boolean {
    if (touchedUuids.at(-1) === uuid) return false;
    let times = 0;
    for (const touched of touchedUuids) if (touched === uuid) times++;
    return times < limit;
  }

  /** Where a chain goes from here. `maxDis` from the place, in any direction; 0: any. */
  getCatapultTarget(pos: Point, touchedUuids: readonly string[], isFar: boolean, limit = 1, maxDis = 0): Slime | null {
    return this.#least(0, [], (monster) => {
      const way = away(monster, pos);
      if ((maxDis && way > maxDis ** 2) || !this.catapuletTimes(touchedUuids, monster.uuid, limit)) return Infinity;
      return isFar ? -way : way;
    });
  }

  /** For things that are thrown in an arc. */
  getCatapultTargetMMG(pos: Point, touchedUuids: readonly string[], isFar: boolean, limit = 1, maxDis = 0): Slime | null {
    return this.getCatapultTarget(pos, touchedUuids, isFar, limit, maxDis);
  }

  /** The one that was chosen least. */
  getDiffTarget(chosen: readonly { uuid: string; count: number }[]): Slime | null {
    return this.#least(0, [], ({ uuid }) => chosen.find((entry) => entry.uuid === uuid)?.count ?? 0);
  }

  /** The first one with the lowest value; nobody with an infinite one. */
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

  /** Good until the next question. */
  #ahead(dis: number, exceptUuids: readonly string[]): Slime[] {
    const { layers, gameMgr, snake } = this.game;
    const mapY = layers.NodeMap.y;
    const low = layers.HeroPos.y;
    const reach = dis && snake.isOn ? dis + GameConfig.instance.SnakeAtkDisAdd : dis;
    const high = reach > 0 ? low + reach : screen.height / 2;
    const list = this.#list;
    list.length = 0;
    for (const monster of gameMgr.monsters.SlimesArr) {
      // Bosses are too large to be out of reach.
      const y = monster.MonsterType === E_MonsterType.Boss ? 0 : monster.node.y + mapY;
      if (y <= low || y >= high || monster.IsDie || !monster.node.activeInTree) continue;
      if (!exceptUuids.includes(monster.uuid)) list.push(monster);
    }
    return list;
  }
}
