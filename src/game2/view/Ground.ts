import { GameNode, Sprite } from '../../engine';
import { FIELD_WIDTH } from '../control/Game2Const';
import { assets } from './assets';

const TILES = 4;
const HEIGHT = 800;

/** The ground of the field: a few tiles that move along with the hero. */
export class Ground {
  readonly node = new GameNode('bgLayer');
  readonly #tiles: GameNode[] = [];

  constructor() {
    const frames = assets.grounds();
    for (let i = 0; i < TILES; i++) {
      const tile = new GameNode();
      tile.addComponent(Sprite).spriteFrame = frames[i % frames.length] ?? null;
      tile.x = FIELD_WIDTH / 2;
      // Slightly stretched. Otherwise a line shows between two tiles.
      tile.scaleY = 1.002;
      this.node.addChild(tile);
      this.#tiles.push(tile);
    }
  }

  /** Places the tiles around the height `y`, which is the middle of the screen. */
  follow(y: number): void {
    for (const [i, tile] of this.#tiles.entries()) tile.y = HEIGHT * (i + TILES * Math.round((y / HEIGHT - i) / TILES));
  }
}
