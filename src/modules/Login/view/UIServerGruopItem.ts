import { UI_ServerGruopItem } from '../../../auto/Login/UI_ServerGruopItem';
import { bindUI, UI } from '../../../framework';

export enum ServerGroupType {
  Mine,
  Recommended,
  Group,
}

export interface ServerGroup {
  type: ServerGroupType;
  /** Ids of a group's first and last server. */
  from: number;
  to: number;
}

@bindUI()
export class UIServerGruopItem extends UI_ServerGruopItem {
  declare uiData: ServerGroup & { selected: boolean };

  override dataChanged(): void {
    const { type, selected, from, to } = this.uiData;
    this.ctrl_type.selectedIndex = type;
    this.ctrl_select.selectedIndex = selected ? 1 : 0;
    UI.setVars(this.lbl_name, { v1: from, v2: to });
  }
}
