import { UI_GroupItem } from '../../auto/Test/UI_GroupItem';
import { bindUI, Cfg, UI } from '../../framework';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';

/** A place of a formation, or a monster to be put there. */
@bindUI()
export class UIGroupItem extends UI_GroupItem {
  /** `type`: 0 empty, 1 taken, 2 on offer. */
  declare uiData: { num: number; type: number; monId: string };

  override dataChanged(): void {
    this.ctrl_type.selectedIndex = this.uiData.type;
    this.setMonster(this.uiData.monId);
  }

  /** Shows the monster's picture from the codex, or its id if the codex has none. */
  setMonster(monId: string): void {
    this.uiData.monId = monId;
    const isKnown = Cfg.get('Pokedex', Number(monId), true) !== undefined;
    this.icon_mon.url = isKnown ? RemoteUtil.getMonsterLibIcon(Number(monId)) : '';
    UI.setVar1(this.lbl_num, `${this.uiData.num || ''} ${isKnown ? '' : monId}`);
  }
}
