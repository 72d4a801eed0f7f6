import { E_JumpType } from '../../../../content/enums';
import { E_ItemId, E_OpenId } from '../../../../content/vocabulary';
import type { UI_BtnFoot } from '../../../auto/Common/UI_BtnFoot';
import { UI_DrawView } from '../../../auto/Draw2/UI_DrawView';
import { UI_CoreGetDlg } from '../../../auto/Hero/UI_CoreGetDlg';
import { bindUI, fm, LayerType, pkgMgr } from '../../../framework';
import { fitTab, nameTab, TabPages } from '../../Common/TabPages';
import { E_CoreCtrl } from '../../Core/E_Core';
import { E_ItemCtrl } from '../../Item/E_Item';
import { owns, unlocked } from '../../shared/redRules';

declare module '../../../framework' {
  interface Screens {
    UI_DrawView: UIDrawView;
  }
}

interface Tab {
  name: string;
  page: 'UI_Draw2View' | 'UI_DrawPetView' | 'UI_DrawHeroView';
  ticket: E_ItemId;
  /** Whether the tab has a red dot while the player owns tickets. */
  reminds: boolean;
  openId?: E_OpenId;
}

const TABS: readonly Tab[] = [
  { name: '自然召唤', page: 'UI_Draw2View', ticket: E_ItemId.Draw2Ticket, reminds: false },
  { name: '扭蛋召唤', page: 'UI_DrawPetView', ticket: E_ItemId.Gacha2, reminds: true },
  { name: '英雄召唤', page: 'UI_DrawHeroView', ticket: E_ItemId.AdvancedCard, reminds: true, openId: E_OpenId.ChangeHero },
];

/** All draws, each on a tab. The pages stay open when the player changes the tab. */
@bindUI(E_JumpType.Draw2)
export class UIDrawView extends UI_DrawView {
  declare uiData: { tab?: number } | undefined;
  override trayName = LayerType.full;
  readonly pages = new TabPages<number>();
  #page = 0;
  /** False if the package that introduces a new hero could not be loaded. */
  #hasIntroduction = true;

  override onCreate(): void {
    this.onEmitter(fm.itemCtrl, E_ItemCtrl.BagRefresh, this.refreshTabs);
    this.onEmitter(fm.coreCtrl, E_CoreCtrl.ChangeMask, (shown) => {
      this.ctrl_mask.selectedIndex = shown;
    });
    this.openPage(this.uiData?.tab || 0);
    pkgMgr.loadPkg(UI_CoreGetDlg.getPKG(), (failed) => {
      this.#hasIntroduction = !failed;
    });
  }

  override onDispose(): void {
    if (this.#hasIntroduction) pkgMgr.remove(UI_CoreGetDlg.getPKG());
    this.pages.release(UI_DrawView.getPKG());
  }

  refreshTabs(): void {
    this.list_tab.numItems = TABS.filter(({ openId }) => !openId || unlocked(openId)).length;
  }

  render_list_tab(index: number, tab: UI_BtnFoot): void {
    const { name, ticket, reminds } = TABS[index] as Tab;
    fitTab(this.list_tab, tab);
    nameTab(tab, name);
    tab.red.visible = reminds && owns(ticket);
    tab.selected = index === this.#page;
  }

  click_list_tab(tab: UI_BtnFoot): void {
    this.openPage(this.list_tab.getItemIndex(tab));
  }

  openPage(page: number): void {
    const tab = TABS[page] ?? TABS[0];
    if (!tab) return;
    this.#page = page;
    this.refreshTabs();
    this.topResCom.setUIData({ itemIds: [tab.ticket, E_ItemId.Diamond] });
    this.pages.open(this.cont, page, tab.page, { tab: page });
  }
}
