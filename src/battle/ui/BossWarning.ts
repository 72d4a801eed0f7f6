import { ClipPlayer, type GameNode, instantiate, Sprite } from '../../engine';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { PrefabRoute } from '../data/names';
import { pictureOf } from '../prefabs/pictures';
import type { NodeUI } from './NodeUI';

const POOL = 'BossUiWarn';

/** Warning that a boss is near. Shown once for each boss. */
export class BossWarning {
  /** True from the warning until the boss has fallen. */
  isShown = false;

  constructor(private readonly signs: NodeUI) {}

  show(): void {
    if (this.isShown) return;
    const { clock, gameMgr } = this.signs.Game;
    clock.setBossAreaTimeScale();
    gameMgr.effects.playSound(E_AudioKey.BOSS_SHOW);
    this.isShown = true;
    this.#play(gameMgr.pools.outNodePool(POOL) ?? instantiate(PrefabRoute[POOL]));
  }

  #play(node: GameNode): void {
    this.signs.node.addChild(node);
    const band = node.find('scale', 'ani')?.getComponent(Sprite);
    if (band && this.signs.Game.mode.isDuel) band.spriteFrame = pictureOf('band_rival');
    const player = node.find('scale', 'ani')?.getComponent(ClipPlayer);
    player?.play(undefined, () => this.signs.Game.gameMgr.pools.putNodePool(POOL, node));
  }
}
