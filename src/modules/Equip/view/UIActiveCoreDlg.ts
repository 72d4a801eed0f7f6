import { UI_ActiveCoreDlg } from '../../../auto/Equip/UI_ActiveCoreDlg';
import { bindUI, Cfg, LayerType, UI } from '../../../framework';
import { RemoteUtil } from '../../shared/RemoteUtil';

declare module '../../../framework' {
  interface Screens {
    UI_ActiveCoreDlg: UIActiveCoreDlg;
  }
}

/** Describes a core beside its icon. */
@bindUI()
export class UIActiveCoreDlg extends UI_ActiveCoreDlg {
  /** With the icon's position on the screen. */
  declare uiData: { coreId: number; pos: { x: number; y: number } };
  override trayName = LayerType.tips;
  override isBubble = true;

  override dataChanged(): void {
    const { coreId, pos } = this.uiData;
    const row = Cfg.get('CoreBase', coreId);
    UI.setVar1(this.lbl_skill_name, row?.Name ?? '');
    this.lbl_skill_desc.text = row?.Desc ?? '';
    this.icon_core.url = RemoteUtil.getCoreBaseIcon(coreId);
    this.detailG.y = this.globalToLocal(pos.x, pos.y).y;
  }
}
