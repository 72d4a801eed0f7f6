import { UI_ActFlipMainView } from '../../../auto/ActFlip/UI_ActFlipMainView';
import type { UI_BtnFoot } from '../../../auto/Common/UI_BtnFoot';
import type { ActivityInfo } from '../../../auto/messages';
import { BaseRed, bindUI, fm, LayerType } from '../../../framework';
import { fitTab, nameTab, TabPages } from '../../Common/TabPages';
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
  readonly pages = new TabPages<number>();
  #page = 0;

  override onCreate(): void {
    this.onRed(this.onRedFunc);
    this.initPage(0);
    this.reqAllPage();
  }

  override onDispose(): void {
    this.pages.release(UI_ActFlipMainView.getPKG());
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
    fitTab(this.list_tab, tab);
    nameTab(tab, section.name);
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
    this.pages.open(this.cont, index, section.page, { actInfo: this.uiData.actInfo });
  }
}
