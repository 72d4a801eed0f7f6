import { E_RandomExplainType } from '../../../content/enums';
import { E_ItemId } from '../../../content/vocabulary';
import { Cfg, fm, show } from '../../framework';

/** Dialogs that no screen of the game opens. */
export const screens: readonly { name: string; open(): void }[] = [
  { name: '体力商店', open: () => show('UI_PowerShopDlg') },
  { name: '购买确认', open: () => show('UI_ShopBuyConfirmDlg', { cost: item(E_ItemId.Diamond), reward: item(E_ItemId.Energy) }) },
  { name: '扭蛋概率', open: () => show('UI_ShopGachaRandomExplainDlg', {}) },
  { name: '概率和说明', open: () => show('UI_RandomExplainDlg', { RandonType: E_RandomExplainType.Gacha2, helpId: 2 }) },
  { name: '天赋列表', open: () => show('UI_HeroTalentUpgradeView') },
  {
    name: '获得英雄',
    open() {
      const cfg = Cfg.get('HeroBase', fm.heroCtrl.useHeroId);
      if (cfg) show('UI_HeroGetDlg', { cfg });
    },
  },
];

const item = (ItemId: E_ItemId) => ({ ItemId, ItemCount: 1 });
