import { UI_StoryDlg } from '../../auto/Guide/UI_StoryDlg';
import type { ChatRow } from '../../auto/tables';
import { Button, type GameNode, screen } from '../../engine';
import { bindUI, Cfg, fm, LayerType } from '../../framework';
import type { UIChat } from '../../modules/Guide/view/UIChat';
import type { UIGuideMask } from '../../modules/Guide/view/UIGuideMask';

declare module '../../framework' {
  interface Screens {
    UI_StoryDlg: UIStoryDlg;
  }
}

/** Length of the pointing hand below its target. */
const HAND = 110;

/** Shows story lines in a battle, and can point at buttons around the field. The caller has paused the battle. */
@bindUI()
export class UIStoryDlg extends UI_StoryDlg {
  declare uiData: { Cfg: ChatRow; InGame: boolean };
  declare guideMask: UIGuideMask;
  declare chatbox: UIChat;
  override trayName = LayerType.dlg;
  /** `Chat` ids of the remaining lines. */
  nextIds: number[] = [];
  /** True if only a tap on the highlighted button continues. */
  isClick = false;
  guideNode: GameNode | null = null;

  /** The button that is pointed at has moved with the screen's edges. */
  override fit(): void {
    this.setUIGuideMask(this.guideNode);
  }

  override dataChanged(): void {
    this.initGuideData(this.uiData.Cfg);
  }

  initGuideData({ Id, Group, Content, Pos, Btn, IsClick }: ChatRow): void {
    this.nextIds = this.getChatNextIds(Group, Id);
    this.freshChatView(Content, Pos, Btn);
    this.isClick = IsClick === 1 && this.guideNode !== null;
  }

  getChatNextIds(group: number, id: number): number[] {
    const later = Cfg.allArr('Chat').filter(({ Group, Id }) => Group === group && Id > id);
    return later.map(({ Id }) => Id).sort((a, b) => a - b);
  }

  /** If the button is not visible, nothing is pointed at. */
  freshChatView(Info: string, [x, y]: readonly number[], button: string): void {
    const node = button ? fm.GameCtrl.GameMgr.chat.getBtn(button) : null;
    this.guideNode = node?.activeInTree ? node : null;
    this.chatbox.setUIData({ Info });
    this.chatbox.ani_show.play();
    if (x !== undefined && y !== undefined) this.chatbox.setPosition(x, y);
    this.ctrl_arrow.selectedIndex = this.guideNode ? 1 : 0;
    this.setUIGuideMask(this.guideNode);
  }

  /** Darkens everything around the node; without a node the whole screen. */
  setUIGuideMask(node: GameNode | null): void {
    const { width, height } = node ?? { width: 0, height: 0 };
    const pos = { x: 0, y: 0 };
    if (node) {
      const { x, y } = node.toWorld(0, 0, pos);
      Object.assign(pos, this.globalToLocal(x, screen.height - y));
    }
    this.guideMask.setUIData({ pos, size: { width, height } });
    for (const part of [this.btn_guide, this.selected]) {
      part.setSize(width, height);
      part.setPosition(pos.x, pos.y);
    }
    this.froceArrow.setPosition(pos.x, pos.y);
    this.froceArrow.scaleY = pos.y + HAND > this.height ? -1 : 1;
    if (node) this.guideMask.focus();
  }

  tap_btn_next(): void {
    if (!this.uiData.InGame) return;
    const [next] = this.nextIds;
    const row = next === undefined ? undefined : Cfg.get('Chat', next);
    if (row) {
      this.initGuideData(row);
      return;
    }
    this.close();
    fm.GameCtrl.GameMgr.game.pause.gameResume();
  }

  tap_btn_guide(): void {
    if (this.isClick) this.guideNode?.getComponent(Button)?.click();
    this.tap_btn_next();
  }

  tap_guideMask(): void {
    if (!this.isClick) this.tap_btn_next();
  }
}
