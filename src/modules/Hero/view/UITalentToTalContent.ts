import { UI_TalentToTalContent } from '../../../auto/Hero/UI_TalentToTalContent';
import { bindUI, Cfg, fm } from '../../../framework';
import { AttrUtil } from '../AttrUtil';
import type { Talent } from '../talentIcon';
import type { UITalenTotalItem1 } from './UITalenTotalItem1';
import type { UITalenTotalItem2 } from './UITalenTotalItem2';

/** Attributes that talents add, summed up, then descriptions of all other talents. */
@bindUI()
export class UITalentToTalContent extends UI_TalentToTalContent {
  /** Attribute names and values. */
  list1: [name: string, value: string][] = [];
  list2: string[] = [];

  override onCreate(): void {
    const { talentLv, talentLv2 } = fm.heroCtrl;
    const reached = (rows: Talent[], level: number): Talent[] => rows.filter((row) => row.Level <= level);
    const talents = [...reached(Cfg.allArr('Talent'), talentLv), ...reached(Cfg.allArr('Talent2'), talentLv2)];
    const sums = new Map<number, number>();
    for (const { Big, ExtraAttr } of talents)
      if (!Big) for (const [type = 0, value = 0] of ExtraAttr) sums.set(type, (sums.get(type) ?? 0) + value);
    this.list1 = [...sums]
      .sort(([a], [b]) => a - b)
      .map(([type, value]) => [AttrUtil.getLemmaTypeName(type) ?? '', AttrUtil.getLemmaValue(type, value)]);
    this.list2 = talents.filter(({ Big }) => Big).map(({ Desc }) => Desc);

    this.ctrl_skill.selectedIndex = this.list2.length ? 1 : 0;
    this.ctrl_attr.selectedIndex = this.list1.length ? 1 : 0;
    this.list_attr.numItems = this.list1.length;
    this.list_skill.numItems = this.list2.length;
    if (!this.list1.length) this.list_attr.height = 0;
    const last = this.list2.length ? this.list_skill : this.list_attr;
    this.scroller?.setContentSize(this.width, last.y + last.height);
  }

  render_list_attr(index: number, row: UITalenTotalItem1): void {
    row.setUIData({ strs: this.list1[index] ?? ['', ''] });
  }

  render_list_skill(index: number, row: UITalenTotalItem2): void {
    row.setUIData({ str: this.list2[index] ?? '' });
  }
}
