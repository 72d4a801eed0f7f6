import { UI_WheelSkillItem } from '../../auto/GameDlgs/UI_WheelSkillItem';
import { bindUI, soundMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { formatEntry } from '../../modules/shared/entryText';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';
import type { Card } from '../contracts';

/** A card that was won. */
@bindUI()
export class UIWheelSkillItem extends UI_WheelSkillItem {
  declare uiData: { data: Card };

  override onCreate(): void {
    this.alpha = 0;
  }

  override dataChanged(): void {
    const { Name, Desc, Icon } = this.uiData.data;
    this.txt_title.text = Name;
    this.txt_desc.text = formatEntry(Desc);
    this.icon_skill.url = RemoteUtil.getSkillIcon(Icon);
  }

  playAnim(delay: number): void {
    this.scheduleOnce(() => {
      soundMgr.playEffect(E_AudioKey.GET_REWARD);
      this.ani_show.play();
    }, delay);
  }
}
