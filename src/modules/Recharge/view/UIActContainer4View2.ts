import { E_ActGroup, E_ItemId } from '../../../../content/vocabulary';
import type { ActivityInfo } from '../../../auto/messages';
import { UI_ActContainer4View2 } from '../../../auto/Recharge/UI_ActContainer4View2';
import type { UI_BtnOffer } from '../../../auto/Recharge/UI_BtnOffer';
import { BaseRed, bindUI, fm, LayerType } from '../../../framework';
import { nameTab, TabPages } from '../../Common/TabPages';
import { E_FightRedKey } from '../../Main/E_FightRedKey';
import { E_ActType } from '../../shared/E_Common';

declare module '../../../framework' {
  interface Screens {
    UI_ActContainer4View2: UIActContainer4View2;
  }
}

interface Offer {
  name: string;
  page: 'UI_ActDailyRecharge' | 'UI_ActSignIn' | 'UI_ActSumRecharge' | 'UI_ActTehui';
  red: E_FightRedKey;
}

const OFFERS: { readonly [type: number]: Offer | undefined } = {
  [E_ActType.ActDailyRecharge]: { name: '每日充值', page: 'UI_ActDailyRecharge', red: E_FightRedKey.ActDailyRecharge },
  [E_ActType.ActSignIn]: { name: '签到好礼', page: 'UI_ActSignIn', red: E_FightRedKey.ActSign },
  [E_ActType.ActTotalRecharge]: { name: '累计充值', page: 'UI_ActSumRecharge', red: E_FightRedKey.ActTotalRecharge },
  [E_ActType.ActTehui]: { name: '特惠礼包', page: 'UI_ActTehui', red: E_FightRedKey.ActTehuiGift },
};
const REDS = Object.values(OFFERS).map((offer) => offer?.red as string);

/** Recharge offers, each on a tab. The pages stay open when the player changes the tab. */
@bindUI()
export class UIActContainer4View2 extends UI_ActContainer4View2 {
  override trayName = LayerType.full;
  actList: readonly ActivityInfo[] = [];
  /** By activity id. */
  readonly pages = new TabPages<string>();
  #page = 0;

  override onCreate(): void {
    this.onRed(this.onRedFunc);
    this.topResCom.setUIData({ itemIds: [E_ItemId.Diamond, E_ItemId.Gold, E_ItemId.Energy] });
    this.refTab();
    this.initPage(0);
  }

  override onDispose(): void {
    this.pages.release(UI_ActContainer4View2.getPKG());
  }

  onRedFunc(key: string): void {
    if (REDS.includes(key)) this.refTab();
  }

  refTab(): void {
    this.actList = fm.actCtrl.getActsByGroup(E_ActGroup.Container).filter(({ ActivityType }) => OFFERS[ActivityType]);
    this.list_tab.numItems = this.actList.length;
  }

  render_list_tab(index: number, tab: UI_BtnOffer): void {
    const offer = OFFERS[this.actList[index]?.ActivityType ?? 0];
    if (!offer) return;
    nameTab(tab, offer.name);
    tab.red.visible = BaseRed.getRed(offer.red)?._red ?? false;
    tab.selected = index === this.#page;
  }

  click_list_tab(tab: UI_BtnOffer): void {
    this.initPage(this.list_tab.getItemIndex(tab));
  }

  initPage(index: number): void {
    const act = this.actList[index];
    const offer = OFFERS[act?.ActivityType ?? 0];
    if (!act || !offer) return;
    this.#page = index;
    this.refTab();
    this.pages.open(this.cont, act.ActivityId, offer.page, { act });
  }
}
