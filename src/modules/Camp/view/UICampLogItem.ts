import { MILLIS } from '../../../../content/units';
import { UI_CampLogItem } from '../../../auto/Camp/UI_CampLogItem';
import type { GuildLog } from '../../../auto/messages';
import { bindUI, Cfg, UI } from '../../../framework';
import { dateFormat } from '../../shared/timeText';

/** An entry of the guild's log. */
@bindUI()
export class UICampLogItem extends UI_CampLogItem {
  declare uiData: { log: GuildLog };

  override dataChanged(): void {
    const { NickName, TargetNickName, HandelType, HandelValue, LogTime } = this.uiData.log;
    const [value = 0, position = 0] = HandelValue;
    this.ctrl_type.selectedIndex = HandelType;
    UI.setVars(this.lbl_desc, {
      name: TargetNickName,
      owner: NickName,
      position: Cfg.get('CampPrivilege', position, true)?.Name ?? '成员',
      value,
    });
    this.lbl_time.text = dateFormat(LogTime * MILLIS);
  }
}
