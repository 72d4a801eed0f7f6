import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import type { Game } from './Game';
import { GroundTile } from './GroundTile';

const usual = ['bg_scene_1_1', 'bg_scene_1_2'];
/** Scale of the pictures if the field is scaled down; large enough for every zoom. */
const SCALE = 1.4;
/** Beyond these heights a tile is out of sight and moves to the other end. */
const LOWEST = -1784;
const HIGHEST = 1216;

/** The scrolling ground: a few tiles that are reused in turn. */
export class Background {
  constructor(private readonly game: Game) {}

  /** Sets the level's pictures and starts the scrolling. */
  initBg(): void {
    const { bgImgArr } = GameData.I;
    const pictures = bgImgArr.length ? bgImgArr : usual;
    for (const [i, tile] of this.game.layers.BgNode.childNodes.entries()) {
      const scale = GameConfig.instance.BattlefieldScale === 1 ? 1 : SCALE;
      // Slightly higher than its place, because a line would be visible between two tiles.
      tile.setScale(scale, scale * 1.002);
      tile.getComponent(GroundTile)?.show(pictures[i % pictures.length] as string);
    }
    this.game.speed.startBgMove();
  }

  scroll(dt: number): void {
    const step = dt * this.game.speed.BgMoveSpeed;
    if (!step) return;
    const height = GameConfig.instance.MapConfig.SingleBgHeight;
    const tiles = this.game.layers.BgNode.childNodes;
    for (const tile of tiles) {
      tile.y -= step;
      if (tile.y <= LOWEST - height) tile.y += height * tiles.length;
      // The step is negative when the hero is thrown back.
      else if (step < 0 && tile.y >= HIGHEST + height) tile.y -= height * tiles.length;
    }
  }
}
