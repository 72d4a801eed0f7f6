import { ClipPlayer, type GameNode, Sprite } from '../../engine';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { PrefabRoute } from '../data/names';
import { getPrefabByRoute } from '../manager/prefabCache';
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
    const node = gameMgr.pools.outNodePool(POOL);
    if (node) this.#play(node);
    else getPrefabByRoute(PrefabRoute[POOL], (made) => this.#play(made));
  }

  #play(node: GameNode): void {
    this.signs.node.addChild(node);
    const band = node.find('scale', 'ani')?.getComponent(Sprite);
    if (band && this.signs.Game.mode.isDuel) band.spriteFrame = pictureOf('band_rival');
    const player = node.find('scale', 'ani')?.getComponent(ClipPlayer);
    player?.play(undefined, () => this.signs.Game.gameMgr.pools.putNodePool(POOL, node));
  }
}
