import { UI_Chat } from '../../../auto/Guide/UI_Chat';
import { bindUI, LayerType, UI } from '../../../framework';

declare module '../../../framework' {
  interface Screens {
    UI_Chat: UIChat;
  }
}

/** Speech bubble of the tutorial. A missing text leaves the old one. */
@bindUI()
export class UIChat extends UI_Chat {
  declare uiData: { Name?: string; Info?: string };
  override trayName = LayerType.dlg;

  override dataChanged(): void {
    const { Name, Info } = this.uiData;
    if (Name) UI.setVar1(this.lbl_name, Name);
    if (Info) UI.setVar1(this.lbl_info, Info);
  }
}
