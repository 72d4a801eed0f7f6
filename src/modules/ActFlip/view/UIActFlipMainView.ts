import { UI_ActFlipMainView } from '../../../auto/ActFlip/UI_ActFlipMainView';
import type { UI_BtnFoot } from '../../../auto/Common/UI_BtnFoot';
import { UI_Empty } from '../../../auto/Common/UI_Empty';
import type { ActivityInfo } from '../../../auto/messages';
import { BaseRed, bindUI, fm, LayerType, pkgMgr, showByParent } from '../../../framework';
import type { KitComponent } from '../../../uikit';
import { E_ActFlipRedKey } from '../E_ActFlipRedKey';

declare module '../../../framework' {
  interface Screens {
    UI_ActFlipMainView: UIActFlipMainView;
  }
}

interface Section {
  name: string;
  page: 'UI_ActFlipMain' | 'UI_ActFlipShop' | 'UI_ActFlipTask' | 'UI_ActFlipPass';
  red: E_ActFlipRedKey;
}

const SECTIONS: readonly Section[] = [
  { name: '寻宝', page: 'UI_ActFlipMain', red: E_ActFlipRedKey.FlipMain },
  { name: '礼包', page: 'UI_ActFlipShop', red: E_ActFlipRedKey.FlipShop },
  { name: '任务', page: 'UI_ActFlipTask', red: E_ActFlipRedKey.FlipTask },
  { name: '通行证', page: 'UI_ActFlipPass', red: E_ActFlipRedKey.FlipPass },
];
const REDS: readonly string[] = SECTIONS.map(({ red }) => red);

/** The flip-card event: a tab for each of its sections. */
@bindUI()
export class UIActFlipMainView extends UI_ActFlipMainView {
  declare uiData: { actInfo: ActivityInfo };
  override trayName = LayerType.full;
  /** Holders of the pages that were opened, by tab. */
  readonly pages = new Map<number, KitComponent>();
  #page = 0;

  override onCreate(): void {
    this.onRed(this.onRedFunc);
    this.initPage(0);
    this.reqAllPage();
  }

  /** Releases the package once for each opened page, because `uiMgr` does not manage the pages. */
  override onDispose(): void {
    for (let i = 0; i < this.pages.size; i++) pkgMgr.remove(UI_ActFlipMainView.getPKG());
  }

  /** Loads all sections, so that the red dots of all tabs are right. */
  reqAllPage(): void {
    const { ActivityId } = this.uiData.actInfo;
    fm.actFlipCtrl.CS_FlipCard_Page(ActivityId);
    fm.actFlipCtrl.CS_FlipCard_ShopPage(ActivityId);
    fm.actFlipCtrl.CS_FlipCard_TaskPage(ActivityId);
    fm.actFlipCtrl.CS_FlipCard_PassPage(ActivityId);
  }

  onRedFunc(key: string): void {
    if (REDS.includes(key)) this.refTab();
  }

  refTab(): void {
    this.list_tab.numItems = SECTIONS.length;
  }

  render_list_tab(index: number, tab: UI_BtnFoot): void {
    const section = SECTIONS[index];
    if (!section) return;
    const { width, columnGap } = this.list_tab;
    tab.width = (width + columnGap) / SECTIONS.length - columnGap;
    tab.title = section.name;
    tab.red.visible = BaseRed.getRed(section.red)?._red ?? false;
    tab.selected = index === this.#page;
  }

  click_list_tab(tab: UI_BtnFoot): void {
    this.initPage(this.list_tab.getItemIndex(tab));
  }

  initPage(index: number): void {
    const section = SECTIONS[index];
    if (!section) return;
    this.#page = index;
    this.refTab();
    if (!this.pages.has(index)) {
      const holder = UI_Empty.createInstance();
      holder.name = section.page;
      holder.height = this.cont.height;
      this.cont.addChild(holder);
      this.pages.set(index, holder);
      showByParent(holder, section.page, { actInfo: this.uiData.actInfo });
    }
    for (const [page, holder] of this.pages) holder.visible = page === index;
  }
}
