import { UI_HeroCoreCom } from '../../../auto/Hero/UI_HeroCoreCom';
import { bindUI, fm, type Row, show } from '../../../framework';
import { RemoteUtil } from '../../shared/RemoteUtil';

/** A hero's ultimate skill, with a switch that turns it off. */
@bindUI()
export class UIHeroCoreCom extends UI_HeroCoreCom {
  /** `lock` is true for an unlocked hero. `click` 1 shows the switch. */
  declare uiData: { cfg: Row<'HeroCore'>; id?: number; lock?: boolean; use: number; click: number };

  override dataChanged(): void {
    const { cfg, use, click } = this.uiData;
    this.img_skill.url = RemoteUtil.getSkillIcon(cfg.Icon || cfg.Id);
    this.ctrl_use.selectedIndex = use;
    this.ctrl_click.selectedIndex = click;
  }

  tap_btn_use(): void {
    const { id, lock } = this.uiData;
    if (!lock || !id) {
      fm.uiCtrl.showMsgTxt('请先解锁英雄');
      return;
    }
    this.uiData.use = 1 - this.uiData.use;
    this.ctrl_use.selectedIndex = this.uiData.use;
    fm.coreCtrl.updateHeroCloseList(id, this.uiData.use === 0);
  }

  tap_btn_check(): void {
    show('UI_SkillDetailDlg', { cfg2: this.uiData.cfg, global: this.localToGlobal(), type: 1 });
  }
}
