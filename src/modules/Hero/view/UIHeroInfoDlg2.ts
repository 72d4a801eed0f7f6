import { UI_HeroInfoDlg2 } from '../../../auto/Hero/UI_HeroInfoDlg2';
import { bindUI, Cfg, LayerType, UI } from '../../../framework';
import { formatEntryWithouColor } from '../../shared/entryText';
import { LabelUtil } from '../../shared/LabelUtil';
import { RemoteUtil } from '../../shared/RemoteUtil';

declare module '../../../framework' {
  interface Screens {
    UI_HeroInfoDlg2: UIHeroInfoDlg2;
  }
}

/** Details of a hero that is offered somewhere, with the values of a new hero. */
@bindUI()
export class UIHeroInfoDlg2 extends UI_HeroInfoDlg2 {
  declare uiData: { heroId: number };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
  }

  override dataChanged(): void {
    const { heroId } = this.uiData;
    const row = Cfg.get('HeroBase', heroId);
    if (!row) return;
    this.spine.setUIData({ key: row.Spine, scale: 0.6 });
    this.ctrl_quality.selectedIndex = row.Quality;
    UI.setVar1(this.lbl_name, row.Name);
    UI.setVar1(this.lbl_name2, row.Name);
    LabelUtil.setQuality(this.lbl_quality1, row.Quality);
    this.comp_item.setUIData({ itemId: row.Id, noInfo: true });
    UI.setVar1(this.lbl_hp, row.Hp);
    UI.setVar1(this.lbl_atk, row.Atk);
    this.img_skill.url = RemoteUtil.getHeroSkillIcon(heroId);
    UI.setVar1(this.lbl_desc, Cfg.get('HeroSkill', heroId)?.Desc[0] ?? '');
    const core = row.HeroCore ? Cfg.get('HeroCore', row.HeroCore) : undefined;
    this.ctrl_core.selectedIndex = core ? 1 : 0;
    if (!core) return;
    this.heroCoreCom.setUIData({ cfg: core, use: 1, click: 0 });
    UI.setVar1(this.lbl_core, `${core.Name}：${formatEntryWithouColor(core.Desc)}`);
  }
}
