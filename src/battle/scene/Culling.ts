import { screen } from '../../engine';
import { GameConfig } from '../data/GameConfig';
import type { Slime } from '../role/monster/Slime';
import type { Game } from './Game';

/** Margin for figures that are drawn beyond their position. */
const MARGIN = 100;

/** Deactivates everything off the screen, and removes monsters that the hero has passed. */
export class Culling {
  /** Monsters on the screen in this frame. */
  readonly monsters: Slime[] = [];

  constructor(private readonly game: Game) {}

  /** Called in every frame. */
  cull(): void {
    const top = screen.height / 2 / GameConfig.instance.BattlefieldScale;
    const mapY = this.game.layers.NodeMap.y;
    this.#cullMonsters(-top - MARGIN - mapY, top - mapY);
    // In battles with waves everything stays active, even off the screen.
    if (!this.game.waves.isOn) this.#cullProps(-top - 2 * MARGIN - mapY, top + MARGIN - mapY);
  }

  #cullMonsters(low: number, high: number): void {
    const { monsters, HeroNodeMapPos } = this.game.gameMgr;
    const { isOn: hasWaves } = this.game.waves;
    monsters.dropRemoved();
    this.monsters.length = 0;
    for (const monster of monsters.SlimesArr) {
      const { node } = monster;
      const isHere = node.y > low && node.y < high;
      if (isHere) this.monsters.push(monster);
      if (hasWaves) continue;
      if (isHere || !monster.ReadyDie) node.active = isHere;
      if (!node.active && node.y < HeroNodeMapPos.y) monster.removeSelf();
    }
  }

  #cullProps(low: number, high: number): void {
    const { gameMgr, lines } = this.game;
    let isGone = false;
    for (const node of gameMgr.MapNodeArr) {
      isGone ||= !node.isValid || !node.parentNode;
      if (!node.isValid) continue;
      node.active = node.parentNode !== null && node.y > low && node.y < high;
      if (node.active) node.x = lines.inside(node.x);
    }
    if (isGone) gameMgr.MapNodeArr = gameMgr.MapNodeArr.filter((node) => node.isValid && node.parentNode);
  }
}
