import { E_OpenId } from '../../../content/vocabulary';
import { UI_ShopViewBoxComp } from '../../auto/Shop/UI_ShopViewBoxComp';
import { UI_ShopViewGemComp } from '../../auto/Shop/UI_ShopViewGemComp';
import { UI_ShopViewGoldComp } from '../../auto/Shop/UI_ShopViewGoldComp';
import { UI_ShopViewMaterialComp } from '../../auto/Shop/UI_ShopViewMaterialComp';
import { UI_ShopViewMissionComp } from '../../auto/Shop/UI_ShopViewMissionComp';
import { fm } from '../../framework';

/** Sections of the shop in the order of the page. */
enum E_ShopListType {
  Box = 1,
  Mission,
  Diamond,
  Material,
  Gold,
}

/** Places in the shop that a jump can lead to. */
export enum E_ShopPos {
  StageGift = 1,
  Material,
  Gold,
  NormalBox,
  AdvancedBox,
}

export const sectionAt: Readonly<Record<E_ShopPos, E_ShopListType>> = {
  [E_ShopPos.StageGift]: E_ShopListType.Mission,
  [E_ShopPos.Material]: E_ShopListType.Material,
  [E_ShopPos.Gold]: E_ShopListType.Gold,
  [E_ShopPos.NormalBox]: E_ShopListType.Box,
  [E_ShopPos.AdvancedBox]: E_ShopListType.Box,
};

interface Section {
  type: E_ShopListType;
  component: { getURL(): string };
  isOpen?: () => boolean;
}

const all: readonly Section[] = [
  { type: E_ShopListType.Box, component: UI_ShopViewBoxComp, isOpen: () => fm.SystemCtrl.isFunctionUnlock(E_OpenId.Gem) },
  { type: E_ShopListType.Mission, component: UI_ShopViewMissionComp },
  { type: E_ShopListType.Diamond, component: UI_ShopViewGemComp, isOpen: () => fm.rechargeCtrl.payOpen },
  { type: E_ShopListType.Material, component: UI_ShopViewMaterialComp },
  { type: E_ShopListType.Gold, component: UI_ShopViewGoldComp },
];

/** The sections that are available now. */
export const openSections = (): Section[] => all.filter(({ isOpen }) => !isOpen || isOpen());
