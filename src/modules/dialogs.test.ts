import { expect, test, vi } from 'vitest';
import { type Screens, uiMgr } from '../framework';
import { open, opened, settle, useScreens } from '../screens.fixture';
import { usePlayer } from './player.fixture';

const files = Object.keys(import.meta.glob('./**/view/*{Dlg,DonateView,RewardView,TemplateView}.ts', { eager: true }));
import.meta.glob('./**/view/*.ts', { eager: true });
useScreens('Common');
usePlayer();

/** Celebrations have an entrance of their own. Details of an item or a member are there at once. */
const OTHERS = [
  'UI_AccountUpDlg',
  'UI_CampMemberDlg',
  'UI_CoreGetDlg',
  'UI_EndlessLastRankDlg',
  'UI_EquipInfoDlg',
  'UI_FlyItemDlg',
  'UI_HeroGetDlg',
  'UI_PetGetDlg',
  'UI_PowerShopDlg',
  'UI_ShopBoxGetItemDlg',
  'UI_ShopBuyConfirmDlg',
  'UI_UnlockDlg',
];

test('dialogs grow when they open', async () => {
  // With so little data, some have no content.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const data = { actInfo: {}, act: {}, stage: 1, isCreated: false };
  const still: string[] = [];
  for (const file of files) {
    const name = file.replace(/.*\/UI/, 'UI_').replace('.ts', '') as keyof Screens;
    uiMgr.show(name, data as never);
    await settle(0.1);
    const view = opened(name);
    if (view && !view.isBubble && !view.isBrief && view.scaleX === 1) still.push(name);
    uiMgr.init();
  }
  expect(still.sort()).toEqual(OTHERS);
});

test('descriptions stand at the height of what was tapped', () => {
  const heights = [300, 900].map((y) => {
    const bubbles = [
      open('UI_HeroDetailDlg', { desc: '火球', global: { x: 300, y } }),
      open('UI_ActiveCoreDlg', { coreId: 50003, pos: { x: 300, y } }),
    ];
    return bubbles.map((bubble) => {
      bubble.close();
      return bubble.localToGlobal(0, bubble.detailG.y).y;
    });
  });
  expect(heights[1]).toEqual(heights[0]?.map((height) => height + 600));
});
