import { UI_TxtInfo2 } from '../../../auto/System/UI_TxtInfo2';
import { bindUI } from '../../../framework';

const GAP = 12;
const EMPTY_LINE = 16;

/** A line of a longer text. The component is as high as the line. */
@bindUI()
export class UITxtInfo2 extends UI_TxtInfo2 {
  declare uiData: { info: string };

  override dataChanged(): void {
    const { info } = this.uiData;
    this.title.text = info;
    this.height = info ? this.title.height + GAP : EMPTY_LINE;
  }
}
