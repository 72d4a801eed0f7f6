import type { GameNode } from '../../engine';
import { Cfg, fm, uiMgr } from '../../framework';
import { E_StorageKey } from '../../modules/shared/E_Common';
import { findNode } from './findNode';
import type { GameManager } from './GameManager';

/** Story dialogs during a battle. */
export class Chat {
  constructor(private readonly manager: GameManager) {}

  /** Shows a `Chat` row and the later rows of its group, once, and not on a stage that the player has won already. */
  showChatDlg(id: number): void {
    const { game } = this.manager;
    const stage = game.getStageCfg();
    if (!stage || stage.Stage <= fm.StageCtrl.maxStage) return;
    const row = Cfg.get('Chat', id, true);
    if (!row) {
      console.warn('引导窗口配置不存在', id);
      return;
    }
    const shown = fm.sdkCtrl.getStorage(E_StorageKey.GameGuideIds).split(',').filter(Boolean);
    if (shown.includes(String(id))) return;
    game.codex.afterNotice(() => {
      game.pause.gamePause();
      void uiMgr.show('UI_StoryDlg', { Cfg: row, InGame: true }).then((isShown) => {
        if (isShown) fm.sdkCtrl.setStorage(E_StorageKey.GameGuideIds, [...shown, id].join());
        else game.pause.gameResume();
      });
    });
  }

  /** A button beside the field that a dialog can point at. */
  getBtn(name: string): GameNode | null {
    return findNode(this.manager.game.layers.nodeUIObj.node, name);
  }
}
