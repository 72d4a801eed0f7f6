import { E_SystemRedType } from '../../../content/enums';
import { PET_DRAW } from '../../../content/vocabulary';
import type {
  DiamondShop,
  ItemPush,
  LevelShop,
  NormalShop,
  SCDiamondShop,
  SCEndLessShop,
  SCPowerShop,
  SCShopBuy,
  SCShopPage,
  TreasureShop,
} from '../../auto/messages';
import { BaseCtrl, bindCtrl, fm } from '../../framework';
import { Msg_Protocol, Server } from '../../network';
import { Wheel } from '../Draw/Wheel';
import { E_HeroCtrl } from '../Hero/E_Hero';
import { E_ShopCtrl, type ShopEvents } from './E_Shop';
import { levelGifts } from './levelGifts';
import { offerGoods } from './offerGoods';

declare module '../../framework' {
  interface Facade {
    shopCtrl: ShopCtrl;
  }
}

/** `UseReplace` of a request: pays with keys, not with the regular price. */
const WITH_KEYS = 1;

/** Sorts shop entries by their number and maps them by it. */
const ordered = <T>(goods: readonly T[], id: (entry: T) => number): Map<number, T> =>
  new Map([...goods].sort((a, b) => id(a) - id(b)).map((entry) => [id(entry), entry]));
const byShopId = <T extends { ShopId: number }>(goods: readonly T[]): Map<number, T> => ordered(goods, ({ ShopId }) => ShopId);

/** Goods of the shop, its boxes, and the pet draws. */
@bindCtrl()
export class ShopCtrl extends BaseCtrl<ShopEvents> {
  static override CLS_NAME = 'shopCtrl';

  /** The normal box, then the advanced one. */
  treasureInfo: TreasureShop[] = [];
  /** Packs of diamonds by PayId. All other entries are by ShopId. */
  diamondInfo = new Map<number, DiamondShop>();
  materialInfo = new Map<number, NormalShop>();
  coinInfo = new Map<number, NormalShop>();
  /** Entries that sell keys for boxes and tickets for draws. */
  drawItemsInfo = new Map<number, NormalShop>();
  levelInfo = new Map<number, LevelShop>();
  /** Stage gifts to show, in order. */
  levelList: LevelShop[] = [];
  powerInfo = new Map<number, NormalShop>();
  endlessTicketInfo = new Map<number, NormalShop>();
  dragonTicketInfo = new Map<number, NormalShop>();

  /** Gains of the last pet draw, until the draw screen has shown them. */
  petTarvenAdds: ItemPush[] | undefined;

  readonly wheel = new Wheel(this);

  CS_Shop_Page(): void {
    Server.request(Msg_Protocol.Shop_Page, null, (page) => this.SC_Shop_Page(page));
  }

  SC_Shop_Page(page: SCShopPage): void {
    this.treasureInfo = page.Tresure;
    this.diamondInfo = ordered(page.Diamond, ({ PayId }) => PayId);
    this.materialInfo = byShopId(page.Material);
    this.coinInfo = byShopId(page.Coin);
    this.levelInfo = byShopId(page.LastLevelPassGiftList);
    this.drawItemsInfo = byShopId(page.DrawItems);
    this.levelList = levelGifts([...this.levelInfo.values()]);
    fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.ShopFreeCoin);
    this.emit(E_ShopCtrl.ShopPage);
  }

  CS_Shop_Buy(ShopId: number, Num: number): void {
    Server.request(Msg_Protocol.Shop_Buy, { ShopId, Num }, (answer) => this.SC_Shop_Buy(answer));
  }

  SC_Shop_Buy({ NormalShop: bought }: SCShopBuy): void {
    if (bought) {
      const material = this.materialInfo.get(bought.ShopId);
      if (material) material.BuyCount = bought.BuyCount;
      for (const goods of [this.coinInfo, this.powerInfo, this.endlessTicketInfo, this.dragonTicketInfo])
        if (goods.has(bought.ShopId)) goods.set(bought.ShopId, bought);
      // Other purchases do not take the free gold.
      if (this.coinInfo.has(bought.ShopId)) fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.ShopFreeCoin);
    }
    this.emit(E_ShopCtrl.ShopBuy);
  }

  CS_Shop_Diamond(): void {
    Server.request(Msg_Protocol.Shop_Diamond, null, (page) => this.SC_Shop_Diamond(page));
  }

  SC_Shop_Diamond({ Diamond }: SCDiamondShop): void {
    this.diamondInfo = ordered(Diamond, ({ PayId }) => PayId);
    this.emit(E_ShopCtrl.ShopGem);
  }

  CS_Shop_power(): void {
    Server.request(Msg_Protocol.Shop_Power, null, (page) => this.SC_Shop_power(page));
  }

  SC_Shop_power({ Power, CanteenFood, FoodCount }: SCPowerShop): void {
    fm.canteenCtrl.canteenFood = CanteenFood;
    fm.canteenCtrl.foodCnt = FoodCount;
    this.powerInfo = byShopId(Power);
    this.emit(E_ShopCtrl.ShopPower);
  }

  CS_Shop_EndlessShop(): void {
    Server.request(Msg_Protocol.Shop_EndlessShop, null, (page) => this.SC_Shop_EndlessShop(page));
  }

  SC_Shop_EndlessShop({ EndLess }: SCEndLessShop): void {
    this.endlessTicketInfo = byShopId(EndLess);
    this.emit(E_ShopCtrl.ShopEndlessTicket);
  }

  CS_Shop_DragonShop(): void {
    Server.request(Msg_Protocol.Shop_DragonShop, null, (page) => this.SC_Shop_DragonShop(page));
  }

  SC_Shop_DragonShop({ EndLess }: SCEndLessShop): void {
    this.dragonTicketInfo = byShopId(EndLess);
    this.emit(E_ShopCtrl.ShopDragonTicket);
  }

  /** Buys a stage gift. `TriggerId` is its ShopId. */
  CS_Trigger_GetLevelReward(TriggerId: number): void {
    Server.request(Msg_Protocol.Trigger_GetLevelReward, { TriggerId }, () => this.emit(E_ShopCtrl.ShopLevel));
  }

  /** Opens the normal (0) or the advanced box (1) `num` times. Without enough keys, offers to buy them. */
  buyBox(type: number, num: number): void {
    const box = this.treasureInfo[type];
    const key = box?.ReplaceItem[0];
    if (!box || !key) return;
    const keys = this.drawItemsInfo.get(box.ShopId);
    if (fm.itemCtrl.getItemNum(key.ItemId) >= key.ItemCount * num) this.CS_Shop_TreasureOpen(type + 1, num, WITH_KEYS);
    else if (keys) offerGoods(keys);
  }

  /** Opens boxes (`Type` 1 and 2), whose content arrives as a push of items, or draws pets (5). */
  CS_Shop_TreasureOpen(Type: number, Count: number, UseReplace: number, done?: () => void): void {
    Server.request(Msg_Protocol.Shop_TreasureOpen, { Type, Count, UseReplace }, ({ RewardList }) => {
      if (Type === PET_DRAW) {
        this.petTarvenAdds = RewardList;
        fm.heroCtrl.emit(E_HeroCtrl.GachaPetDraw);
      }
      done?.();
    });
  }

  /** Saves the player's wish: the shard of the core that pet draws are sure to bring. */
  CS_Shop_ChangeDrawPet(Confid: number, done?: () => void): void {
    Server.request(Msg_Protocol.Shop_ChangeDrawPet, { Confid }, () => {
      this.SC_Shop_ChangeDrawPet(Confid);
      done?.();
    });
  }

  SC_Shop_ChangeDrawPet(id: number): void {
    this.emit(E_ShopCtrl.Draw2WishChange, id);
    fm.uiCtrl.showMsgTxt('心愿保存成功');
  }
}
