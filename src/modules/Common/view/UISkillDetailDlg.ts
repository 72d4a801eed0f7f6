import { UI_SkillDetailDlg } from '../../../auto/Common/UI_SkillDetailDlg';
import type { Point } from '../../../engine';
import { bindUI, LayerType, type Row, UI } from '../../../framework';
import { formatEntry } from '../../shared/entryText';
import { RemoteUtil } from '../../shared/RemoteUtil';

declare module '../../../framework' {
  interface Screens {
    UI_SkillDetailDlg: UISkillDetailDlg;
  }
}

/** Longer descriptions are aligned to the left. */
const SHORT = 24;

/** A bubble that describes a skill beside its tapped icon. */
@bindUI()
export class UISkillDetailDlg extends UI_SkillDetailDlg {
  /** `type` 0 describes a pet core (`cfg`), 1 a hero core (`cfg2`). */
  declare uiData: { type: number; cfg?: Row<'CoreBase'>; cfg2?: Row<'HeroCore'>; global: Point };
  override trayName = LayerType.dlg;
  override isBubble = true;

  override dataChanged(): void {
    const { type, cfg, cfg2, global } = this.uiData;
    this.ctrl_type.selectedIndex = type;
    if (type === 0 && cfg) this.#describe(cfg.SkillIcon || cfg.Id, cfg.SkillName, cfg.SkillDesc);
    else if (type === 1 && cfg2) {
      this.#describe(cfg2.Icon || cfg2.Id, cfg2.Name, cfg2.Desc);
      this.lbl_info.align = cfg2.Desc.length < SHORT ? 'center' : 'left';
    }
    const { y } = this.globalToLocal(global.x, global.y);
    this.detailG.y = Math.min(y, this.height - this.detailG.height);
  }

  #describe(icon: string | number, name: string, text: string): void {
    this.img_skill.url = RemoteUtil.getSkillIcon(icon);
    UI.setVar1(this.lbl_name, name);
    this.lbl_info.text = formatEntry(text);
  }
}
