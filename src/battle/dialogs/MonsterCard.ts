import type { UI_MonsterInfoItem } from '../../auto/GameDlgs/UI_MonsterInfoItem';
import type { UI_MonsterShow } from '../../auto/GameDlgs/UI_MonsterShow';
import { Cfg, UI } from '../../framework';
import type { UIComIcon } from '../../modules/Common/view/UIComIcon';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';

/** Shows a monster's codex entry in a view. */
export class MonsterCard {
  #weakIds: readonly number[] = [];
  #elementIds: readonly number[] = [];

  constructor(private readonly view: UI_MonsterInfoItem | UI_MonsterShow) {}

  fill(avatar: number): void {
    const { view } = this;
    const row = Cfg.get('Pokedex', avatar);
    if (!row) return;
    UI.setVar1(view.lbl_name, row.Name);
    UI.setVar1(view.lbl_desc, row.Desc);
    view.img_monster.url = RemoteUtil.getMonsterLibIcon(avatar);
    this.#weakIds = row.Weak;
    this.#elementIds = row.ElementResistance;
    view.ctrl_weak.selectedIndex = row.Weak.length ? 1 : 0;
    view.ctrl_resistance.selectedIndex = row.ElementResistance.length ? 1 : 0;
    view.list_weak.numItems = row.Weak.length;
    view.list_resistance.numItems = row.ElementResistance.length;
  }

  showWeakness(index: number, cell: UIComIcon): void {
    cell.setUIData({ icon: this.getImgUrl(this.#weakIds[index]) });
  }

  showResistance(index: number, cell: UIComIcon): void {
    cell.setUIData({ icon: this.getImgUrl(this.#elementIds[index]) });
  }

  getImgUrl(mark = 0): string {
    return RemoteUtil.getBuffIcon(Cfg.get('WeakAndResImg', mark)?.Path ?? '');
  }
}
