import { MILLIS } from '../../../../content/units';
import type { Notice, ServerNotice } from '../../../auto/messages';
import { UI_NoticeDlg } from '../../../auto/System/UI_NoticeDlg';
import { bindUI, LayerType, log } from '../../../framework';
import { dateFormat } from '../../shared/timeText';
import type { UINoticeGruopItem } from './UINoticeGruopItem';
import type { UITxtInfo } from './UITxtInfo';

declare module '../../../framework' {
  interface Screens {
    UI_NoticeDlg: UINoticeDlg;
  }
}

/** Value of `NoClose`: the notice cannot be closed. */
const NO_CLOSE = 1;

/** Notices of the server: titles on the left, the selected text on the right. */
@bindUI()
export class UINoticeDlg extends UI_NoticeDlg {
  declare uiData: { NoticeInfos?: (Notice & Partial<ServerNotice>)[] };
  override trayName = LayerType.dlg;
  select = 0;

  override onCreate(): void {
    this.PopUp();
    this.#body.width = this.list_info.width;
    this.#body.title.onLink((address) => log(`=== url = ${address} ===`));
  }

  override dataChanged(): void {
    const notices = this.#notices;
    const notice = notices[this.select];
    this.list_group.numItems = notices.length;
    this.ctrl_empty.selectedIndex = notice?.Info ? 0 : 1;
    this.ctrl_time.selectedIndex = notice?.NoticeTime ? 1 : 0;
    this.com_frame.ctrl_close.selectedIndex = notice?.NoClose === NO_CLOSE ? 1 : 0;
    if (!notice) return;
    this.txt_time.text = dateFormat(notice.NoticeTime * MILLIS);
    this.#body.setUIData({ info: notice.Info });
    this.list_info.scroller?.moveTo(0, 0);
  }

  render_list_group(index: number, row: UINoticeGruopItem): void {
    row.setUIData({ title: this.#notices[index]?.Title, selected: index === this.select });
  }

  click_list_group(row: UINoticeGruopItem): void {
    this.select = this.list_group.getItemIndex(row);
    this.dataChanged();
  }

  /** A tap beside the dialog closes it, unless the notice cannot be closed. */
  tap_btn_mask(): void {
    if (this.com_frame.ctrl_close.selectedIndex === 0) this.close();
  }

  get #notices() {
    return this.uiData.NoticeInfos ?? [];
  }

  get #body(): UITxtInfo {
    return this.list_info.children[0] as UITxtInfo;
  }
}
