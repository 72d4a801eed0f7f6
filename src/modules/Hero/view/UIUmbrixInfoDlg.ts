import { UI_UmbrixInfoDlg } from '../../../auto/Hero/UI_UmbrixInfoDlg';
import { bindUI, Cfg, LayerType, UI } from '../../../framework';
import { showFigure } from '../../Common/showFigure';
import { LabelUtil } from '../../shared/LabelUtil';
import { RemoteUtil } from '../../shared/RemoteUtil';

declare module '../../../framework' {
  interface Screens {
    UI_UmbrixInfoDlg: UIUmbrixInfoDlg;
  }
}

/** Stars with which weapons are shown: all of them. */
const STARS = 5;

/** Details of a weapon that is offered somewhere. */
@bindUI()
export class UIUmbrixInfoDlg extends UI_UmbrixInfoDlg {
  declare uiData: { itemId: number };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
  }

  override dataChanged(): void {
    const row = Cfg.get('UmbrixCore', Cfg.get('Item', this.uiData.itemId)?.Value1[0] ?? 0);
    if (!row) return;
    showFigure(this.spine, row.Spine);
    UI.setVar1(this.lbl_name, row.Name);
    UI.setVar1(this.lbl_name2, row.Name);
    this.item_quality.setUIData({ quality: row.Quality });
    this.img_icon.url = RemoteUtil.getPackUrl('Common', row.Icon || String(row.Id));
    LabelUtil.setQuality(this.lbl_quality1, row.Quality);
    const skill = row.SkillEntry ? Cfg.get('WeaponSkill', row.SkillEntry) : undefined;
    if (skill) this.img_skill.url = RemoteUtil.getUmbrixSkillIcon(skill.Id);
    UI.setVar1(this.lbl_desc, skill?.Desc ?? '无');
    UI.setVar1(this.lbl_desc2, Cfg.get('WeaponSkill', row.EntryList[STARS] ?? row.EntryList.at(-1) ?? 0)?.Desc ?? '');
    this.comp_star.setUIData({ star: STARS });
  }
}
