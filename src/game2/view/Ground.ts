import { GameNode, Sprite } from '../../engine';
import { FIELD_WIDTH } from '../control/Game2Const';
import { assets } from './assets';

const TILES = 4;
const HEIGHT = 800;

/** The way up the field: tiles that take turns, wherever the hero goes. */
export class Ground {
  readonly node = new GameNode('bgLayer');
  readonly #tiles: GameNode[] = [];

  constructor() {
    const frames = assets.grounds();
    for (let i = 0; i < TILES; i++) {
      const tile = new GameNode();
      tile.addComponent(Sprite).spriteFrame = frames[i % frames.length] ?? null;
      tile.x = FIELD_WIDTH / 2;
      // A little higher than its place, else a line shows where two meet.
      tile.scaleY = 1.002;
      this.node.addChild(tile);
      this.#tiles.push(tile);
    }
  }

  /** Lays them around a height. */
  follow(y: number): void {
    for (const [i, tile] of this.#tiles.entries()) tile.y = HEIGHT * (i + TILES * Math.round((y / HEIGHT - i) / TILES));
  }
}
