import { E_GlobalConfigKey } from '../../../../content/vocabulary';
import { UI_CampChangeFlagDlg } from '../../../auto/Camp/UI_CampChangeFlagDlg';
import { bindUI, fm, LayerType } from '../../../framework';
import type { KitObject } from '../../../uikit';
import { setting } from '../../shared/settings';
import { E_CampCtrl } from '../E_Camp';
import type { UIChangeFlagBgItem } from './UIChangeFlagBgItem';
import type { UIChangeFlagItem } from './UIChangeFlagItem';

declare module '../../../framework' {
  interface Screens {
    UI_CampChangeFlagDlg: UICampChangeFlagDlg;
  }
}

/** Chooses the flag of the player's guild, or of a guild that is being founded. */
@bindUI()
export class UICampChangeFlagDlg extends UI_CampChangeFlagDlg {
  declare uiData: { isCreated: true; flag1: number; flag2: number; chooseCb: (id: number, bgId: number) => void } | { isCreated: false };
  override trayName = LayerType.dlg;
  selectFlag = 1;
  selectFlagBg = 1;

  override onCreate(): void {
    const { uiData } = this;
    const { campCtrl } = fm;
    this.onEmitter(campCtrl, E_CampCtrl.ChangeFlag, this.refresh);
    this.onEmitter(campCtrl, E_CampCtrl.QuitCamp, this.close);
    this.selectFlag = (uiData.isCreated ? uiData.flag1 : campCtrl.guildInfo?.GuildFlag) || 1;
    this.selectFlagBg = (uiData.isCreated ? uiData.flag2 : campCtrl.guildInfo?.GuildFlag2) || 1;
    this.PopUp();
    this.refresh();
  }

  refresh(): void {
    this.list_flag.numItems = setting(E_GlobalConfigKey.CampFlagNum);
    this.list_flag_bg.numItems = setting(E_GlobalConfigKey.CampFlagBgNum);
    this.camp_flag.setUIData({ id: this.selectFlag, bgId: this.selectFlagBg });
  }

  /** The guild's present flag; undefined while the guild is being founded. */
  get #used() {
    return this.uiData.isCreated ? undefined : fm.campCtrl.guildInfo;
  }

  render_list_flag(index: number, cell: UIChangeFlagItem): void {
    const id = index + 1;
    cell.setUIData({ id, isSelected: id === this.selectFlag, isUse: id === this.#used?.GuildFlag });
  }

  render_list_flag_bg(index: number, cell: UIChangeFlagBgItem): void {
    const id = index + 1;
    cell.setUIData({ id, isSelected: id === this.selectFlagBg, isUse: id === this.#used?.GuildFlag2 });
  }

  click_list_flag(cell: KitObject): void {
    this.selectFlag = this.list_flag.getItemIndex(cell) + 1;
    this.refresh();
  }

  click_list_flag_bg(cell: KitObject): void {
    this.selectFlagBg = this.list_flag_bg.getItemIndex(cell) + 1;
    this.refresh();
  }

  tap_btn_save(): void {
    const { uiData, selectFlag, selectFlagBg } = this;
    if (uiData.isCreated) {
      uiData.chooseCb(selectFlag, selectFlagBg);
      this.close();
      return;
    }
    fm.campCtrl.CS_Guild_UpdateGuildFlag(selectFlag);
    fm.campCtrl.CS_Guild_UpdateGuildFlag2(selectFlagBg);
  }
}
