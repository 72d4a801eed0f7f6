import { UI_AutoSkillDlg } from '../../auto/GameDlgs/UI_AutoSkillDlg';
import { bindUI, LayerType, uiMgr } from '../../framework';
import type { Card } from '../contracts';
import type { UIMonsterShow } from './UIMonsterShow';
import type { UISkillInfoItem } from './UISkillInfoItem';

declare module '../../framework' {
  interface Screens {
    UI_AutoSkillDlg: UIAutoSkillDlg;
  }
}

/** Distance by which it makes room for the low card of a new monster. */
const ROOM = 46;

/** Tells for a moment which card was learnt automatically. The battle goes on. */
@bindUI()
export class UIAutoSkillDlg extends UI_AutoSkillDlg {
  declare uiData: { data: Card; closeFunc?: () => void };
  override trayName = LayerType.dlg;

  override dataChanged(): void {
    (this.skillInfoItem as UISkillInfoItem).setUIData({ data: this.uiData.data, count: 0 });
    this.anim_show.play(() => this.close());
    this.onUpdate();
  }

  override onDispose(): void {
    this.uiData.closeFunc?.();
  }

  override onUpdate(): void {
    const card = uiMgr.getTray(LayerType.dlg)?.getLayer('UI_MonsterShow') as UIMonsterShow | undefined;
    this.displace(0, card?.isLow ? -ROOM : 0);
  }
}
