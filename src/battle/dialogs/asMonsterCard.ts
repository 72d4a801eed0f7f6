import type { UI_MonsterInfoItem } from '../../auto/GameDlgs/UI_MonsterInfoItem';
import { Cfg, type Extensible, UI, type View } from '../../framework';
import type { UIComIcon } from '../../modules/Common/view/UIComIcon';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';

type Parts = 'lbl_name' | 'lbl_desc' | 'img_monster' | 'ctrl_weak' | 'ctrl_resistance' | 'list_weak' | 'list_resistance';
interface Entry extends View, Pick<UI_MonsterInfoItem, Parts> {}

/** Turns a component into the codex entry of a monster. */
export function asMonsterCard<Base extends Extensible<Entry>>(Base: Base) {
  return class extends Base {
    weakIds: readonly number[] = [];
    elementIds: readonly number[] = [];

    showMonster(avatar: number): void {
      const row = Cfg.get('Pokedex', avatar);
      if (!row) return;
      UI.setVar1(this.lbl_name, row.Name);
      UI.setVar1(this.lbl_desc, row.Desc);
      this.img_monster.url = RemoteUtil.getMonsterLibIcon(avatar);
      this.weakIds = row.Weak;
      this.elementIds = row.ElementResistance;
      this.ctrl_weak.selectedIndex = row.Weak.length ? 1 : 0;
      this.ctrl_resistance.selectedIndex = row.ElementResistance.length ? 1 : 0;
      this.list_weak.numItems = row.Weak.length;
      this.list_resistance.numItems = row.ElementResistance.length;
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
