import { UI_ComIcon } from '../../../auto/Common/UI_ComIcon';
import { bindUI, LayerType } from '../../../framework';

declare module '../../../framework' {
  interface Screens {
    UI_ComIcon: UIComIcon;
  }
}

/** Shows any picture by its address. */
@bindUI()
export class UIComIcon extends UI_ComIcon {
  declare uiData: { icon: string };
  override trayName = LayerType.dlg;

  override dataChanged(): void {
    this.img_icon.url = this.uiData.icon;
  }
}
