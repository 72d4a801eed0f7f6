import type { E_OpenId } from '../../../../content/vocabulary';
import { UI_UnlockDlg } from '../../../auto/System/UI_UnlockDlg';
import { tween } from '../../../engine';
import { bindUI, Cfg, fm, LayerType, soundMgr } from '../../../framework';
import type { KitLoader } from '../../../uikit';
import { E_AudioKey } from '../../shared/E_Common';
import { RemoteUtil } from '../../shared/RemoteUtil';

declare module '../../../framework' {
  interface Screens {
    UI_UnlockDlg: UIUnlockDlg;
  }
}

/** Presents an unlocked function. Its icon then flies to the function's button. */
@bindUI()
export class UIUnlockDlg extends UI_UnlockDlg {
  declare uiData: { id: E_OpenId };
  override trayName = LayerType.dlg;

  override dataChanged(): void {
    const row = Cfg.get('FunctionEnabled', this.uiData.id);
    fm.SystemCtrl.seen(this.uiData.id);
    this.ani_show.play();
    this.txt_name.text = row?.Name ?? '';
    this.txt_desc.text = row?.Desc ?? '';
    this.icon_func.url = row ? RemoteUtil.getPng(row.Icon) : '';
    soundMgr.playEffect(E_AudioKey.UNLOCK);
  }

  tap_btn_next(): void {
    if (this.ctrl_state.selectedIndex !== 0) return;
    this.ctrl_state.selectedIndex = 1;
    const guideId = Cfg.get('FunctionEnabled', this.uiData.id)?.guideId;
    const button = guideId ? fm.guideCtrl.findComp(Cfg.get('Guide', guideId), true) : null;
    if (!button) {
      this.close();
      return;
    }
    const middle = button.localToGlobal(button.width / 2, button.height / 2);
    const { x, y } = this.globalToLocal(middle.x, middle.y);
    this.ani_show.stop();
    tween(this.icon_func as KitLoader)
      .to(0.5, { x, y }, 'sineInOut')
      .to(0.5, { alpha: 0, scaleX: 1.5, scaleY: 1.5 })
      .call(() => this.close())
      .start();
  }
}
