import { UI_MsgItem } from '../../../auto/Msg/UI_MsgItem';
import { tween } from '../../../engine';
import { bindUI } from '../../../framework';

/** A short message that fades out after some time. */
@bindUI()
export class UIMsgItem extends UI_MsgItem {
  declare uiData: { txt: string };

  override dataChanged(): void {
    const { lbl_msg } = this;
    const { height } = lbl_msg;
    lbl_msg.text = this.uiData.txt;
    // Long messages take several lines.
    this.height += lbl_msg.height - height;
    tween(this as UI_MsgItem)
      .delay(1.5)
      .to(0.5, { alpha: 0 })
      .call(() => this.dispose())
      .start();
  }
}
