import { MILLIS } from '../../../../content/units';
import { E_MailState } from '../../../../content/vocabulary';
import type { UserMail } from '../../../auto/messages';
import { UI_MailItem } from '../../../auto/System/UI_MailItem';
import { bindUI } from '../../../framework';
import { dateFormat } from '../../shared/timeText';

@bindUI()
export class UIMailItem extends UI_MailItem {
  declare uiData: { data: UserMail };

  override dataChanged(): void {
    const { Title, CreateTime, IsRead, Reward } = this.uiData.data;
    this.txt_title.text = Title;
    this.txt_time.text = dateFormat(CreateTime * MILLIS);
    this.ctrl_read.selectedIndex = IsRead === E_MailState.Unread ? 0 : 1;
    this.ctrl_gift.selectedIndex = Reward.length ? 1 : 0;
    this.ctrl_get.selectedIndex = IsRead === E_MailState.Claimed ? 1 : 0;
  }
}
