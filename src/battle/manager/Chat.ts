import type { GameNode } from '../../engine';
import { Cfg, fm, uiMgr } from '../../framework';
import { findNode } from './findNode';
import type { GameManager } from './GameManager';

/** Talk in the middle of a battle. */
export class Chat {
  constructor(protected readonly manager: GameManager) {}

  /** A row of Chat, and those that follow it. Only on a stage that the player has not won yet. */
  showChatDlg(id: number): void {
    const { game } = this.manager;
    const stage = game.getStageCfg();
    if (!stage || stage.Stage <= fm.StageCtrl.maxStage) return;
    const row = Cfg.get('Chat', id, true);
    if (!row) {
      console.warn('引导窗口配置不存在', id);
      return;
    }
    game.pause.gamePause();
    void uiMgr.show('UI_StoryDlg', { Cfg: row, InGame: true }).then((isShown) => isShown || game.pause.gameResume());
  }

  /** A button beside the field, to point at. */
  getBtn(name: string): GameNode | null {
    return findNode(this.manager.game.layers.nodeUIObj.node, name);
  }
}
