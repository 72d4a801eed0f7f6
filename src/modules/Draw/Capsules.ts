import { E_RandomExplainType } from '../../../content/enums';
import type { TavernInfo } from '../../auto/messages';
import { Cfg, fm, show, soundMgr } from '../../framework';
import { setPrice } from '../Common/price';
import type { Gain } from '../Common/view/UIGetItemComp';
import { E_CoreCtrl } from '../Core/E_Core';
import { E_HeroCtrl } from '../Hero/E_Hero';
import { E_ItemCtrl } from '../Item/E_Item';
import { E_AudioKey, E_HelpId, E_MachineType } from '../shared/E_Common';
import type { UIDrawHeroView } from './view/UIDrawHeroView';
import type { UIDrawPetView } from './view/UIDrawPetView';

const TEN = 10;
/** Quality of the capsules in the tray before the first draw, for pets and for heroes. */
const GREEN = 2;
const ORANGE = 5;
/** For each machine: the group of its draws, its list of odds, its help page and its height at full size. */
const machines = {
  [E_MachineType.Pet]: { draws: 3, odds: E_RandomExplainType.Gacha2, helpId: E_HelpId.Gacha2, height: 628 },
  [E_MachineType.Hero]: { draws: 2, odds: E_RandomExplainType.HeroGacha, helpId: E_HelpId.Hero, height: 806 },
};
/** Height of the signs above a machine. */
const SIGNS = 140;
const LARGEST = 1.08;

/** Shared by both pages with a capsule machine: odds, prices, the animation of a draw and the result. */
export class Capsules {
  readonly #page: UIDrawPetView | UIDrawHeroView;
  readonly #group: E_MachineType;

  constructor(page: UIDrawPetView | UIDrawHeroView, group: E_MachineType) {
    this.#page = page;
    this.#group = group;
    const { machine } = page;
    const { odds, helpId, height } = machines[group];
    machine.setScale(Math.min(LARGEST, (machine.y - SIGNS) / height));
    this.#load(group === E_MachineType.Hero ? ORANGE : GREEN);
    page.odds.setUIData({ type: odds, columns: 4 });
    page.btn_info.onClick(() => show('UI_Draw2ExplainDlg', { RandonType: odds, helpId }));
    page.onEmitter(fm.heroCtrl, E_HeroCtrl.GachaInfo, page.refresh);
    page.onEmitter(fm.itemCtrl, E_ItemCtrl.BagRefresh, page.refresh);
  }

  /** Requests how many draws are left and what they cost. */
  ask(): void {
    fm.heroCtrl.CS_TavernInfo2(machines[this.#group].draws);
  }

  refresh({ ReplaceItem, LeftTimes }: TavernInfo): void {
    const page = this.#page;
    const [ticket] = ReplaceItem;
    if (!ticket) return;
    page.lbl_cnt.setVar('v', String(LeftTimes));
    for (const [button, red, times] of [
      [page.btn_one, page.red_1, 1],
      [page.btn_ten, page.red_10, TEN],
    ] as const) {
      setPrice(button, ticket, times);
      button.grayed = LeftTimes < times;
      red.visible = !button.grayed && fm.itemCtrl.checkComsume(ReplaceItem, times);
    }
  }

  /** Starts the animation of a draw. The light shows the best quality among the gains. */
  start(gains: readonly Gain[]): void {
    this.ask();
    this.#cover(true);
    this.#load(Math.max(0, ...gains.map(({ ItemId }) => Cfg.get('Item', ItemId)?.Quality ?? 0)));
    this.#page.machine.play();
    soundMgr.playEffect(E_AudioKey.Gacha);
  }

  end(gains: Gain[], tip: string): void {
    this.#cover(false);
    show('UI_GetItemDlg2', { itemBases: gains, tip });
  }

  #load(quality: number): void {
    this.#page.machine.setUIData({ type: this.#group === E_MachineType.Hero ? 1 : 0, group: this.#group, quality });
  }

  #cover(busy: boolean): void {
    this.#page.block.visible = busy;
    fm.coreCtrl.emit(E_CoreCtrl.ChangeMask, busy ? 1 : 0);
  }
}
