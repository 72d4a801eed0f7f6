import { E_ItemId } from '../../../content/vocabulary';
import type { DragonShop } from '../../auto/messages';
import type { LoongShopRow } from '../../auto/tables';
import type { EventEmitter } from '../../engine';
import { Cfg, fm } from '../../framework';
import { E_CampCtrl } from '../Camp/E_Camp';
import { E_BossCtrl } from '../Challenge/E_Boss';

export enum E_ShopType {
  Loong = 1,
  Camp,
}

/** A shop with a currency of its own. */
export interface Stall {
  title: string;
  coin: number;
  /** `seller` emits `event` when the goods have changed. */
  seller: () => EventEmitter;
  event: string;
  ask: () => void;
  goods: () => readonly DragonShop[];
  rowOf: (ShopId: number) => LoongShopRow | undefined;
  buy: (ShopId: number, count: number) => void;
  /** Level that entries are compared with. Without it all entries are unlocked. */
  level?: () => number;
}

export const stalls: Partial<Record<E_ShopType, Stall>> = {
  [E_ShopType.Loong]: {
    title: '巨龙商店',
    coin: E_ItemId.DragonCoin,
    seller: () => fm.bossCtrl,
    event: E_BossCtrl.DragonShop,
    ask: () => fm.bossCtrl.CS_DragonFight_Page(),
    goods: () => fm.bossCtrl.dragonShop ?? [],
    rowOf: (ShopId) => Cfg.get('LoongShop', ShopId),
    buy: (ShopId, count) => fm.bossCtrl.CS_DragonFight_Buy(ShopId, count),
  },
  [E_ShopType.Camp]: {
    title: '营地商店',
    coin: E_ItemId.CampContribute,
    seller: () => fm.campCtrl,
    event: E_CampCtrl.CampShop,
    ask: () => fm.campCtrl.CS_Guild_Page(),
    goods: () => fm.campCtrl.campShop ?? [],
    rowOf: (ShopId) => Cfg.get('CampShop', ShopId),
    buy: (ShopId, count) => fm.campCtrl.CS_Guild_Buy(ShopId, count),
    level: () => fm.campCtrl.guildInfo?.GuildLv ?? 0,
  },
};
