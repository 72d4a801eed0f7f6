import { UI_BuffItem } from '../../../auto/Challenge/UI_BuffItem';
import { bindUI } from '../../../framework';
import { RemoteUtil } from '../../shared/RemoteUtil';

/** A buff of a trial boss. The icon depends on its place in the list, not on the buff. */
@bindUI()
export class UIBuffItem extends UI_BuffItem {
  declare uiData: { index: number };

  override dataChanged(): void {
    this.img_skill.url = RemoteUtil.getPackUrl('Challenge', `ui_boss_buff_${this.uiData.index + 1}`);
  }
}
