import { NAME_LENGTH, NOTICE_LENGTH } from '../../../../content/limits';
import { E_GlobalConfigKey } from '../../../../content/vocabulary';
import { UI_CampCreateDlg } from '../../../auto/Camp/UI_CampCreateDlg';
import { bindUI, fm, LayerType, show } from '../../../framework';
import { ItemUtil } from '../../Item/ItemUtil';
import { settings } from '../../shared/settings';
import { E_CampCtrl } from '../E_Camp';

declare module '../../../framework' {
  interface Screens {
    UI_CampCreateDlg: UICampCreateDlg;
  }
}

/** Founds a guild. */
@bindUI()
export class UICampCreateDlg extends UI_CampCreateDlg {
  override trayName = LayerType.dlg;
  flag1 = 1;
  flag2 = 1;
  cost: readonly number[] = [];

  override onCreate(): void {
    this.PopUp();
    this.input_name.prompt = `输入营地名称，最多${NAME_LENGTH}个字`;
    this.input_name.maxLength = NAME_LENGTH;
    this.input_notice.maxLength = NOTICE_LENGTH;
    // Also closes if another guild accepts the player meanwhile.
    for (const event of [E_CampCtrl.CreateCamp, E_CampCtrl.JoinCamp]) this.onEmitter(fm.campCtrl, event, this.close);
    this.cost = settings(E_GlobalConfigKey.CampCreateCost);
    const [itemId = 0, need = 0] = this.cost;
    this.btn_create.setUIData({ itemId, need });
    this.showFlag(1, 1);
  }

  showFlag(id: number, bgId: number): void {
    this.flag1 = id;
    this.flag2 = bgId;
    this.camp_flag.setUIData({ id, bgId });
  }

  tap_camp_flag(): void {
    const { flag1, flag2 } = this;
    show('UI_CampChangeFlagDlg', { isCreated: true, flag1, flag2, chooseCb: (id, bgId) => this.showFlag(id, bgId) });
  }

  tap_btn_change_flag(): void {
    this.tap_camp_flag();
  }

  tap_btn_tick(): void {
    this.ctrl_auto.selectedIndex = 1 - this.ctrl_auto.selectedIndex;
  }

  tap_btn_create(): void {
    const GuildName = this.input_name.text;
    if (!GuildName) {
      fm.uiCtrl.showMsgTxt('营地名不能为空');
      return;
    }
    const [itemId = 0, need = 0] = this.cost;
    const founding = {
      GuildName,
      Notice: this.input_notice.text,
      GuildFlag: this.flag1,
      GuildFlag2: this.flag2,
      AutoJoin: this.ctrl_auto.selectedIndex,
    };
    ItemUtil.checkItemEnough(itemId, need, () => fm.campCtrl.CS_Guild_CreateGuild(founding));
  }
}
