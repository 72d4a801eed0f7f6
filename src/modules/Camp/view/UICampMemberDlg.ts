import { E_CampPosition } from '../../../../content/vocabulary';
import { UI_CampMemberDlg } from '../../../auto/Camp/UI_CampMemberDlg';
import type { UI_BtnNormal } from '../../../auto/Common/UI_BtnNormal';
import type { GuildMember } from '../../../auto/messages';
import { bindUI, Cfg, fm, LayerType } from '../../../framework';
import type { KitObject } from '../../../uikit';
import { E_CampCtrl } from '../E_Camp';
import { isSelf } from '../people';
import { governed } from '../rights';

declare module '../../../framework' {
  interface Screens {
    UI_CampMemberDlg: UICampMemberDlg;
  }
}

interface Action {
  name: string;
  show: boolean;
  clickFunc: () => void;
  isRed?: true;
}

const { Normal, JingYing, SubBoss, Boss } = E_CampPosition;
/** Pages of a button's colour controller. */
const [PLAIN, WARNING] = [0, 2];

/** A member, and the actions that the player's position allows. */
@bindUI()
export class UICampMemberDlg extends UI_CampMemberDlg {
  declare uiData: { info: GuildMember };
  override trayName = LayerType.dlg;
  list: readonly Action[] = [];

  override onCreate(): void {
    for (const event of [E_CampCtrl.ChangePosition, E_CampCtrl.KickMember, E_CampCtrl.QuitCamp])
      this.onEmitter(fm.campCtrl, event, this.close);
    this.onEmitter(fm.campCtrl, E_CampCtrl.CampInfo, this.renew);
  }

  /** After a lost answer or a refusal: the member may have another position, or have left. */
  renew(): void {
    const info = fm.campCtrl.guildInfo?.Members.find(({ UserId }) => UserId === this.uiData.info.UserId);
    if (!info) {
      this.close();
      return;
    }
    this.uiData.info = info;
    this.dataChanged();
  }

  override dataChanged(): void {
    const { info } = this.uiData;
    this.head.setUIData({ HeadId: info.AvatarId });
    this.lbl_name.text = info.UserName;
    this.lbl_position.text = Cfg.get('CampPrivilege', info.Position, true)?.Name ?? '';
    this.lbl_value_week.text = String(info.TodayDonate);
    this.lbl_value_history.text = String(info.DonateUse);
    this.list = this.#actions(info).filter(({ show }) => show);
    this.list_btns.numItems = this.list.length;
  }

  #actions(info: GuildMember): Action[] {
    const own = fm.campCtrl.guildInfo?.Position ?? 0;
    const { Position: theirs, UserId } = info;
    const mayAct = governed().includes(theirs) && !isSelf(info);
    const appoint = (position: E_CampPosition) => () => fm.campCtrl.CS_Guild_ChangePosition(UserId, position);
    return [
      { name: '转让营长', show: own === Boss && theirs !== Boss, clickFunc: appoint(Boss) },
      { name: '转让副营长', show: own === SubBoss && theirs < SubBoss, clickFunc: appoint(SubBoss) },
      { name: '任命副营长', show: own === Boss && theirs < SubBoss, clickFunc: appoint(SubBoss) },
      { name: '任命精英', show: mayAct && theirs !== JingYing, clickFunc: appoint(JingYing) },
      { name: '任命成员', show: mayAct && theirs !== Normal, clickFunc: appoint(Normal) },
      { name: '踢出', show: mayAct && theirs !== own, clickFunc: () => fm.campCtrl.CS_Guild_KickMember(UserId), isRed: true },
    ];
  }

  render_list_btns(index: number, button: UI_BtnNormal): void {
    const { name, isRed } = this.list[index] as Action;
    button.title = name;
    button.ctrl_color.selectedIndex = isRed ? WARNING : PLAIN;
  }

  click_list_btns(button: KitObject): void {
    this.list[this.list_btns.getItemIndex(button)]?.clickFunc();
  }
}
