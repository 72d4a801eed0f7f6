import { E_RandomExplainType } from '../../../content/enums';
import type { UI_DrawHeroView } from '../../auto/Draw2/UI_DrawHeroView';
import type { TavernInfo } from '../../auto/messages';
import { Cfg, type Extensible, fm, LayerType, show, soundMgr, type View } from '../../framework';
import { setPrice } from '../Common/price';
import type { Gain } from '../Common/view/UIGetItemComp';
import { E_CoreCtrl } from '../Core/E_Core';
import { E_HeroCtrl } from '../Hero/E_Hero';
import { E_ItemCtrl } from '../Item/E_Item';
import { E_AudioKey, E_HelpId, E_MachineType } from '../shared/E_Common';
import type { UIGachaMachine } from './view/UIGachaMachine';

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

type Page = View &
  Pick<UI_DrawHeroView, 'machine' | 'odds' | 'btn_info' | 'lbl_cnt' | 'btn_one' | 'btn_ten' | 'red_1' | 'red_10' | 'block'>;

/** Turns a component into a page with a capsule machine: odds, prices, the animation of a draw and the result. `infoOf`: its draw. */
export function asCapsules<Base extends Extensible<Page>>(Base: Base, group: E_MachineType, infoOf: () => TavernInfo | undefined) {
  const { draws, odds, helpId, height } = machines[group];
  return class extends Base {
    declare uiData: { tab: number };
    declare machine: UIGachaMachine;
    override trayName = LayerType.dlg;

    override onCreate(): void {
      this.#load(group === E_MachineType.Hero ? ORANGE : GREEN);
      this.odds.setUIData({ type: odds, columns: 4 });
      this.onEmitter(fm.heroCtrl, E_HeroCtrl.GachaInfo, this.refresh);
      this.onEmitter(fm.itemCtrl, E_ItemCtrl.BagRefresh, this.refresh);
      this.ask();
      this.refresh();
    }

    override fit(): void {
      const { machine } = this;
      machine.setScale(Math.min(LARGEST, (machine.y - SIGNS) / height));
    }

    /** Requests how many draws are left and what they cost. */
    ask(): void {
      fm.heroCtrl.CS_TavernInfo2(draws);
    }

    refresh(): void {
      const { ReplaceItem = [], LeftTimes = 0 } = infoOf() ?? {};
      const [ticket] = ReplaceItem;
      if (!ticket) return;
      this.lbl_cnt.setVar('v', String(LeftTimes));
      for (const [button, red, times] of [
        [this.btn_one, this.red_1, 1],
        [this.btn_ten, this.red_10, TEN],
      ] as const) {
        setPrice(button, ticket, times);
        button.grayed = LeftTimes < times;
        red.visible = !button.grayed && fm.itemCtrl.checkComsume(ReplaceItem, times);
      }
    }

    /** Starts the animation of a draw. The light shows the best quality among the gains. */
    start(gains: readonly Gain[] = []): void {
      this.ask();
      this.#cover(true);
      this.#load(Math.max(0, ...gains.map(({ ItemId }) => Cfg.get('Item', ItemId)?.Quality ?? 0)));
      this.machine.play();
      soundMgr.playEffect(E_AudioKey.Gacha);
    }

    end(gains: Gain[], tip: string): void {
      this.#cover(false);
      show('UI_GetItemDlg2', { itemBases: gains, tip });
    }

    #load(quality: number): void {
      this.machine.setUIData({ type: group === E_MachineType.Hero ? 1 : 0, group, quality });
    }

    #cover(busy: boolean): void {
      this.block.visible = busy;
      fm.coreCtrl.emit(E_CoreCtrl.ChangeMask, busy ? 1 : 0);
    }

    tap_btn_info(): void {
      show('UI_Draw2ExplainDlg', { RandonType: odds, helpId });
    }
  };
}
