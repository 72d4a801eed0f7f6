import { Cfg, type Extensible, type Row, UI, type View } from '../../framework';
import type { Controller, KitList, KitText } from '../../uikit';
import { RemoteUtil } from '../shared/RemoteUtil';
import type { UIComIcon } from './view/UIComIcon';

/** What a component needs to be such an entry. */
export interface MonsterEntry extends View {
  lbl_name: KitText;
  lbl_desc: KitText;
  ctrl_weak: Controller;
  ctrl_resistance: Controller;
  list_weak: KitList;
  list_resistance: KitList;
}

/** Turns a component into the codex entry of a monster: its name and description, and icons of its weaknesses and resistances. */
export function asMonsterEntry<Base extends Extensible<MonsterEntry>>(Base: Base) {
  return class extends Base {
    weakIds: readonly number[] = [];
    elementIds: readonly number[] = [];

    showEntry({ Name, Desc, Weak, ElementResistance }: Row<'Pokedex'>): void {
      UI.setVar1(this.lbl_name, Name);
      UI.setVar1(this.lbl_desc, Desc);
      this.weakIds = Weak;
      this.elementIds = ElementResistance;
      this.ctrl_weak.selectedIndex = Weak.length ? 1 : 0;
      this.ctrl_resistance.selectedIndex = ElementResistance.length ? 1 : 0;
      this.list_weak.numItems = Weak.length;
      this.list_resistance.numItems = ElementResistance.length;
    }

    render_list_weak(index: number, cell: UIComIcon): void {
      cell.setUIData({ icon: this.getImgUrl(this.weakIds[index]) });
    }

    render_list_resistance(index: number, cell: UIComIcon): void {
      cell.setUIData({ icon: this.getImgUrl(this.elementIds[index]) });
    }

    getImgUrl(mark = 0): string {
      return RemoteUtil.getBuffIcon(Cfg.get('WeakAndResImg', mark)?.Path ?? '');
    }
  };
}
