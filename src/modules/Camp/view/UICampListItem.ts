import { UI_CampListItem } from '../../../auto/Camp/UI_CampListItem';
import type { SCGuildInfo } from '../../../auto/messages';
import { bindUI, fm, UI } from '../../../framework';

/** A guild that the player can join. */
@bindUI()
export class UICampListItem extends UI_CampListItem {
  declare uiData: { info: SCGuildInfo };

  override dataChanged(): void {
    const { GuildName, GuildFlag, GuildFlag2, GuildLv, MemberCount, MemberMax } = this.uiData.info;
    UI.setVar1(this.lbl_name, GuildName);
    UI.setVar1(this.lbl_lv, GuildLv);
    UI.setVars(this.lbl_num, { v1: MemberCount, v2: MemberMax });
    this.camp_flag.setUIData({ id: GuildFlag, bgId: GuildFlag2 });
    this.ctrl_full.selectedIndex = MemberCount < MemberMax ? 0 : 1;
  }

  tap_btn_join(): void {
    fm.campCtrl.CS_Guild_ApplyGuild(this.uiData.info.GuildId);
  }
}
