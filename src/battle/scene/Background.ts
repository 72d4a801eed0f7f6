import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import type { Game } from './Game';
import { GroundTile } from './GroundTile';

const usual = ['bg_scene_1_1', 'bg_scene_1_2'];
/** Its pictures are smaller than their places, and large enough for every zoom. */
const SCALE = 1.4;
/** Above and below these heights a tile is out of sight, and serves at the other end. */
const LOWEST = -1784;
const HIGHEST = 1216;

/** The ground: a few tiles that take turns. */
export class Background {
  constructor(private readonly game: Game) {}

  /** Pictures of the level; the map begins to move. */
  initBg(): void {
    const { bgImgArr } = GameData.I;
    const pictures = bgImgArr.length ? bgImgArr : usual;
    for (const [i, tile] of this.game.layers.BgNode.childNodes.entries()) {
      const scale = GameConfig.instance.BattlefieldScale === 1 ? 1 : SCALE;
      // A little higher than its place, else a line shows where two meet.
      tile.setScale(scale, scale * 1.002);
      tile.getComponent(GroundTile)?.show(pictures[i % pictures.length] as string);
    }
    this.game.speed.startBgMove();
  }

  scroll(dt: number): void {
    const step = dt * this.game.speed.BgMoveSpeed;
    if (!step || this.game.mode.isStill) return;
    const height = GameConfig.instance.MapConfig.SingleBgHeight;
    const tiles = this.game.layers.BgNode.childNodes;
    for (const tile of tiles) {
      tile.y -= step;
      if (tile.y <= LOWEST - height) tile.y += height * tiles.length;
      // The hero is thrown back.
      else if (step < 0 && tile.y >= HIGHEST + height) tile.y -= height * tiles.length;
    }
  }
}
