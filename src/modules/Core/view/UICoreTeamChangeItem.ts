import type { CoreInfo } from '../../../auto/messages';
import { UI_CoreTeamChangeItem } from '../../../auto/Pet/UI_CoreTeamChangeItem';
import { bindUI, Cfg, UI } from '../../../framework';
import { RemoteUtil } from '../../shared/RemoteUtil';

/** An owned core. A tap adds it to the line-up or removes it. */
@bindUI()
export class UICoreTeamChangeItem extends UI_CoreTeamChangeItem {
  declare uiData: { info: CoreInfo; selected: boolean };

  override dataChanged(): void {
    const { info, selected } = this.uiData;
    const cfg = Cfg.get('CoreBase', info.CoreId);
    this.ctrl_select.selectedIndex = selected ? 1 : 0;
    UI.setVar1(this.lbl_lv, info.Level);
    this.img_skill.url = RemoteUtil.getCorePetIcon(info.CoreId);
    this.ctrl_qual.selectedIndex = cfg?.Quality ?? 0;
    this.ctrl_attr.selectedIndex = cfg?.Type ?? 0;
  }
}
