import { E_GlobalConfigKey } from '../../../../content/vocabulary';
import type { CoreInfo } from '../../../auto/messages';
import { UI_CoreTeamChangeDlg } from '../../../auto/Pet/UI_CoreTeamChangeDlg';
import { bindUI, Cfg, fm, LayerType, show } from '../../../framework';
import type { UIPetViewItem } from '../../Pet/view/UIPetViewItem';
import { E_HelpId } from '../../shared/E_Common';
import { setting } from '../../shared/settings';
import type { UICoreTeamChangeItem } from './UICoreTeamChangeItem';

declare module '../../../framework' {
  interface Screens {
    UI_CoreTeamChangeDlg: UICoreTeamChangeDlg;
  }
}

/** Edits the line-up of cores. Changes apply when they are saved. */
@bindUI()
export class UICoreTeamChangeDlg extends UI_CoreTeamChangeDlg {
  override trayName = LayerType.dlg;
  /** The edited line-up, not saved yet. */
  listTeam: number[] = [];
  listSkill: CoreInfo[] = [];
  /** Number of unlocked places in the line-up. */
  lockTeamLen = 0;

  override onCreate(): void {
    const { coreCtrl } = fm;
    const order = ({ CoreId }: CoreInfo): [quality: number, sort: number] => {
      const cfg = Cfg.get('CoreBase', CoreId);
      return [cfg?.Quality ?? 0, cfg?.Sort ?? 0];
    };
    this.listSkill = [...coreCtrl.coreMap.values()]
      .filter(({ Level }) => Level > 0)
      .sort((a, b) => {
        const [[qualityA, sortA], [qualityB, sortB]] = [order(a), order(b)];
        return qualityB - qualityA || sortA - sortB;
      });
    this.listTeam = [...coreCtrl.coreTeam];
    this.list_skill.setVirtual();
    this.refresh();
    this.PopUp();
  }

  refresh(): void {
    this.lockTeamLen = fm.coreCtrl.places;
    this.list_team.numItems = setting(E_GlobalConfigKey.CoreTeamMaxLength);
    this.list_skill.numItems = this.listSkill.length;
  }

  render_list_team(index: number, cell: UIPetViewItem): void {
    cell.setUIData({ info: fm.coreCtrl.getCoreInfo(this.listTeam[index] ?? 0), index });
  }

  render_list_skill(index: number, cell: UICoreTeamChangeItem): void {
    const info = this.listSkill[index] as CoreInfo;
    cell.setUIData({ info, selected: this.listTeam.includes(info.CoreId) });
  }

  click_list_skill(cell: UICoreTeamChangeItem): void {
    this.ignoreTaps([cell]);
    const { CoreId } = cell.uiData.info;
    if (this.listTeam.includes(CoreId)) this.#takeOut(CoreId);
    else if (this.listTeam.length >= this.lockTeamLen) fm.uiCtrl.showMsgTxt('阵容已达最大数量！');
    else {
      this.listTeam.push(CoreId);
      this.refresh();
    }
  }

  click_list_team(cell: UIPetViewItem): void {
    this.ignoreTaps([cell]);
    const id = this.listTeam[cell.uiData.index];
    if (id) this.#takeOut(id);
  }

  #takeOut(id: number): void {
    this.listTeam = this.listTeam.filter((core) => core !== id);
    this.refresh();
  }

  tap_btn_uninstall(): void {
    this.listTeam = [];
    this.refresh();
  }

  tap_btn_save(): void {
    const { uiCtrl, coreCtrl } = fm;
    if (!this.listTeam.length) uiCtrl.showMsgTxt('阵容为空，无法保存');
    else if (this.listTeam.length > this.lockTeamLen) uiCtrl.showMsgTxt('阵容长度超出限制');
    else coreCtrl.CS_Core_ChangeCore([...this.listTeam]);
  }

  tap_btn_help(): void {
    show('UI_HelpDlg', { helpId: E_HelpId.TeamEdit });
  }
}
