import { E_JumpType, E_RewardVideoReason } from '../../../../content/enums';
import { E_ItemId } from '../../../../content/vocabulary';
import { UI_CampView } from '../../../auto/Camp/UI_CampView';
import type { SCGuildInfo } from '../../../auto/messages';
import { bindUI, fm, LayerType, show, UI } from '../../../framework';
import { ActUtil } from '../../Activity/ActUtil';
import { enterRows, fade } from '../../Common/enterRows';
import { E_SDKCtrl } from '../../shared/SdkCtrl';
import { gather } from '../campfire';
import { E_CampCtrl } from '../E_Camp';
import { E_CampRedKey } from '../E_CampRedKey';
import type { CampEntrance } from '../entrances';
import type { UICampItem } from './UICampItem';

declare module '../../../framework' {
  interface Screens {
    UI_CampView: UICampView;
  }
}

/** The guild's screen: its flag, its campfire, and entrances to what members do together. */
@bindUI(E_JumpType.Camp)
export class UICampView extends UI_CampView {
  override trayName = LayerType.full;
  campInfo: SCGuildInfo | undefined;
  list: readonly CampEntrance[] = [];

  override onCreate(): void {
    const { campCtrl, sdkCtrl } = fm;
    this.ani_show.play();
    this.topResCom.setUIData({ itemIds: [E_ItemId.Diamond, E_ItemId.Gold, E_ItemId.Energy] });
    for (const event of [E_CampCtrl.LeaveCamp, E_CampCtrl.QuitCamp]) this.onEmitter(campCtrl, event, this.leave);
    // The gate also shows name and level.
    for (const event of [E_CampCtrl.CampInfo, E_CampCtrl.ChangeName, E_CampCtrl.GuildExpChange])
      this.onEmitter(campCtrl, event, this.refresh);
    this.onEmitter(campCtrl, E_CampCtrl.ChangeFlag, this.refreshFlag);
    this.onEmitter(sdkCtrl, E_SDKCtrl.GetVideoReward, (type) => {
      if (type === E_RewardVideoReason.GuildDonate) campCtrl.CS_Guild_GetGuildInfo();
    });
    this.onRedVisible(E_CampRedKey.Center, this.red_center);
    this.onRedVisible(E_CampRedKey.Talent, this.red_talent);
    campCtrl.CS_Guild_GetGuildInfo();
  }

  refresh(): void {
    const info = fm.campCtrl.guildInfo;
    if (!info) return;
    this.campInfo = info;
    UI.setVar1(this.lbl_name, info.GuildName);
    UI.setVar1(this.lbl_level, info.GuildLv);
    UI.setVars(this.lbl_num, { v: info.MemberCount, v1: info.MemberMax });
    this.refreshFlag();
    this.list = ActUtil.getCampEntrance();
    enterRows(this.list_camp, this.list.length, undefined, fade(0.04));
    const members = [...info.Members].sort((a, b) => b.Position - a.Position);
    gather(
      [this.who_3, this.who_4, this.who_1, this.who_2],
      members.map(({ AvatarId }) => AvatarId),
    );
  }

  refreshFlag(): void {
    if (this.campInfo) this.camp_flag.setUIData({ id: this.campInfo.GuildFlag, bgId: this.campInfo.GuildFlag2 });
  }

  render_list_camp(index: number, tile: UICampItem): void {
    tile.setUIData({ info: this.list[index] });
  }

  tap_btn_camp(): void {
    show('UI_CampCenterView');
  }

  tap_btn_talent(): void {
    show('UI_AtkTalentView');
  }

  leave(): void {
    show('UI_CampListView');
    this.close();
  }
}
