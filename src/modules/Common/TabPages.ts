import { UI_Empty } from '../../auto/Common/UI_Empty';
import { type Opening, pkgMgr, showByParent, type ViewName } from '../../framework';
import { type KitComponent, type KitList, type KitObject, matchHeight } from '../../uikit';

/** Pages behind the tabs of a screen: the holder of each page by its tab. A page is made when its tab is opened first, and stays. */
export class TabPages<Tab> extends Map<Tab, KitComponent> {
  /** Shows the page of a tab in `cont`, and hides the others. */
  open<V extends ViewName>(cont: KitComponent, tab: Tab, view: V, ...args: Opening<V>): void {
    if (!this.has(tab)) {
      const holder = UI_Empty.createInstance();
      holder.name = String(view);
      matchHeight(holder, cont);
      cont.addChild(holder);
      this.set(tab, holder);
      showByParent(holder, view, ...args);
    }
    for (const [key, holder] of this) holder.visible = key === tab;
  }

  /** Releases the pages' package once for each of them, because `uiMgr` does not manage the pages. */
  release(packageName: string): void {
    for (let i = 0; i < this.size; i++) pkgMgr.remove(packageName);
  }
}

/** Gives a tab its share of the list's width. */
export function fitTab(list: KitList, tab: KitObject): void {
  tab.width = (list.width + list.columnGap) / list.numItems - list.columnGap;
}

/** Sets both texts of a tab. The second one is for buttons that draw the title of the selected tab separately. */
export function nameTab(tab: { title: string; title2: { text: string } }, name = ''): void {
  tab.title = tab.title2.text = name;
}
