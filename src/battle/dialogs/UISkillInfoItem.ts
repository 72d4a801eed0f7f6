import { UI_SkillInfoItem } from '../../auto/GameDlgs/UI_SkillInfoItem';
import { bindUI } from '../../framework';
import { formatEntry } from '../../modules/shared/entryText';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';
import type { Card } from '../contracts';

/** A learnt card, and how often it was learnt. */
@bindUI()
export class UISkillInfoItem extends UI_SkillInfoItem {
  declare uiData: { data: Pick<Card, 'Name' | 'Desc' | 'Icon' | 'SpecialSkillsIcon'>; count: number };

  override dataChanged(): void {
    const { data, count } = this.uiData;
    this.txt_title.text = data.Name;
    this.txt_desc.text = formatEntry(data.Desc);
    this.icon_skill.url = RemoteUtil.getSkillIcon(data.Icon);
    this.ctrl_space.selectedIndex = data.SpecialSkillsIcon;
    this.img_count.visible = count > 1;
    this.txt_count.text = count > 1 ? `x${count}` : '';
  }

  playAnim(delay = 0): void {
    this.ani_show.play(null, 1, delay);
  }
}
