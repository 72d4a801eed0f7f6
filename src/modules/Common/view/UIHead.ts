import { UI_Head } from '../../../auto/Common/UI_Head';
import { bindUI } from '../../../framework';
import { RemoteUtil } from '../../shared/RemoteUtil';

/** A player's portrait. */
@bindUI()
export class UIHead extends UI_Head {
  declare uiData: { HeadId: number };

  override dataChanged(): void {
    this.img_head.url = RemoteUtil.getHeadIcon(this.uiData.HeadId);
  }
}
