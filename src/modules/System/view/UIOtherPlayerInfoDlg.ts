import { E_GlobalConfigKey } from '../../../../content/vocabulary';
import type { SCOtherPlayerInfo } from '../../../auto/messages';
import { UI_OtherPlayerInfoDlg } from '../../../auto/System/UI_OtherPlayerInfoDlg';
import { bindUI, Cfg, fm, LayerType, UI } from '../../../framework';
import { showFigure } from '../../Common/showFigure';
import { E_UserCtrl } from '../../shared/E_User';
import { setting } from '../../shared/settings';
import type { UIPetTeamItem } from './UIPetTeamItem';

declare module '../../../framework' {
  interface Screens {
    UI_OtherPlayerInfoDlg: UIOtherPlayerInfoDlg;
  }
}

/** Page of `ctrl_friend` if this is the player's own profile, opened from a leaderboard. */
const SELF = 2;

/** Profile of another player, with actions such as adding a friend. */
@bindUI()
export class UIOtherPlayerInfoDlg extends UI_OtherPlayerInfoDlg {
  declare uiData: { info: SCOtherPlayerInfo };
  override trayName = LayerType.dlg;
  /** The latest data. `uiData` keeps the data of the opening. */
  info: SCOtherPlayerInfo | undefined;

  override onCreate(): void {
    const { userCtrl } = fm;
    this.PopUp();
    // The snapshot comes again after a lost answer.
    const { AgreeAddFriend, DeleteFriend, BlackFriend, UnBlackFriend, MainSceneInfo } = E_UserCtrl;
    for (const event of [AgreeAddFriend, DeleteFriend, BlackFriend, UnBlackFriend, MainSceneInfo] as const) {
      this.onEmitter(userCtrl, event, () => userCtrl.lookOtherByPlayerId(this.#playerId, false));
    }
    this.onEmitter(userCtrl, E_UserCtrl.OtherPlayerInfo, this.refresh);
  }

  override dataChanged(): void {
    this.refresh(this.uiData.info);
  }

  refresh(info: SCOtherPlayerInfo): void {
    this.info = info;
    const hero = Cfg.get('HeroBase', info.UseHero);
    if (hero) this.spine.setUIData({ key: hero.Spine });
    showFigure(this.sp_umbrix, Cfg.get('UmbrixCore', info.UseUmbrix || setting(E_GlobalConfigKey.DefaultUmbrixId))?.Spine);
    this.head.setUIData({ HeadId: info.Avatar });
    UI.setVar1(this.levelTxt, info.Level);
    UI.setVar1(this.txt_name, info.Name);
    UI.setVar1(this.txt_id, info.PlayerId);
    UI.setVar1(this.txt_atk, info.Atk);
    UI.setVar1(this.txt_hp, info.Hp);
    this.txt_stage.text = fm.StageCtrl.getWonStageName(info.MaxStage);
    const relation = info.PlayerId === fm.userCtrl.UserData?.PlayerId ? SELF : info.isFriend;
    // One button takes the place of the other: who has just agreed would be removed again.
    if (relation !== this.ctrl_friend.selectedIndex) this.ignoreTaps([this.btn_friend, this.btn_delete]);
    this.ctrl_friend.selectedIndex = relation;
    this.ctrl_black.selectedIndex = info.isBlock;
    this.list_team.numItems = info.UseCoreList.length;
  }

  render_list_team(index: number, cell: UIPetTeamItem): void {
    cell.setUIData({ coreId: this.info?.UseCoreList[index], index });
  }

  tap_btn_copy(): void {
    fm.sdkCtrl.copy(this.#playerId);
  }

  tap_btn_friend(): void {
    fm.userCtrl.friends.CS_Friend_AddFriend(this.#playerId);
  }

  tap_btn_delete(): void {
    fm.userCtrl.friends.CS_Friend_DeleteFriend([this.#playerId]);
  }

  tap_btn_black(): void {
    const { friends } = fm.userCtrl;
    this.ignoreTaps([this.btn_black]);
    if (this.ctrl_black.selectedIndex === 1) friends.CS_Friend_UnblockFriend([this.#playerId]);
    else friends.CS_Friend_BlockFriend(this.#playerId);
  }

  get #playerId(): string {
    return this.uiData.info.PlayerId;
  }
}
