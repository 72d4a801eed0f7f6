import { expect, test } from 'vitest';
import { E_GlobalConfigKey } from '../../../content/vocabulary';
import type { CoreBullet, SCMainScene } from '../../auto/messages';
import { fm, type Screens, soundMgr } from '../../framework';
import { frames, open, opened, settle, tap, told, useScreens } from '../../screens.fixture';
import { E_PageIndex } from '../Menu/E_PageIndex';
import { accepted, openScreen, tapAt, usePlayer } from '../player.fixture';
import { read } from '../reading.fixture';
import { E_AudioKey } from '../shared/E_Common';
import { GameStart } from '../shared/GameStart';
import { setting } from '../shared/settings';
import type { UICoreUnlockItem } from './view/UICoreUnlockItem';

import.meta.glob('../{Common,Core,Draw,Main,Menu,Pet}/view/*.ts', { eager: true });
useScreens('Common');
usePlayer();

test('a player with few cores is not asked to fill the line-up', () => {
  const core = (CoreId: number, Level: number) => ({ CoreId, Level, CritDmgInc: 0, Consume: [] });
  const list = (owned: number) => Array.from({ length: 9 }, (_, i) => core(50001 + i, i < owned ? 1 : 0));
  const isAsked = (owned: number) => {
    fm.coreCtrl.SC_CorePage({ CoreList: list(owned), UseCoreList: [50001], GuideId: 0 });
    return GameStart.judgeCoreLen();
  };
  expect([isAsked(1), isAsked(9)]).toEqual([false, true]);
});

test('the cores for battles are known without a look at their page', () => {
  expect(fm.coreCtrl.coreTeam).toEqual([50001, 40001, 20001, 20002, 20003]);
});

test('the switches of hero cores stay as the player has left them', () => {
  fm.coreCtrl.takeSnapshot({ HeroCloseList: [301], UseCoreList: [50001] } as SCMainScene);
  fm.coreCtrl.updateHeroCloseList(300, true);
  expect(fm.coreCtrl.HeroCloseList).toEqual([301, 300]);
});

test('a core tells what its new level unlocks, and explains a new card beside it', () => {
  // Every tenth level also brings range.
  const values = (Level: number) => ({ Level, SkillCF: 0, CDCF: 0, RngCF: 200 * Math.floor(Level / 10) }) as CoreBullet;
  const at = (Level: number) => ({ CoreId: 20002, CoreBulletLevel: values(Level) });
  const raise = (level: number) => open('UI_CoreUpgradeDlg', { coreId: 20002, old: at(level), new: at(level + 1), endCb: () => {} });
  const seen = [2, 28, 29, 30].map((level) => {
    const dialog = raise(level);
    frames(60);
    const text = `${read(dialog)}${dialog.btn_detail.isShown ? ' ?' : ''}`;
    dialog.close();
    return text;
  });
  expect(seen).toEqual([
    'rays 升级成功 20002 2级 3级 新效果 技能伤害+10% 点击任意处继续',
    'rays 升级成功 20002 28级 29级 点击任意处继续',
    'rays 升级成功 20002 29级 30级 value-range 射程 104 106 新效果 这个核心觉醒后，技能伤害+40% 点击任意处继续 ?',
    'rays 升级成功 20002 30级 31级 点击任意处继续',
  ]);
  expect(soundMgr.playEffect).toHaveBeenCalledWith(E_AudioKey.POWER_UP);
  const dialog = raise(29);
  tap(dialog, 'btn_detail');
  const card = opened('UI_CoreDetailDlg') as Screens['UI_CoreDetailDlg'];
  expect(read(card)).toBe('风眼 龙卷风把屏幕上所有敌人拉向自己');
  expect(card.detailG.localToGlobal().y).toBe(dialog.btn_detail.localToGlobal().y);
});

test('at the highest level a core shows neither a next level nor its price', () => {
  const Level = setting(E_GlobalConfigKey.CoreMaxLevel);
  const level = (Level: number) => ({ Level, SkillCF: 10000 * Level, RngCF: 0, CDCF: 0 }) as CoreBullet;
  fm.coreCtrl.SC_CorePage({ CoreList: [{ CoreId: 50001, Level, CritDmgInc: 0, Consume: [] }], UseCoreList: [50001], GuideId: 0 });
  fm.coreCtrl.coreDetail.set(50001, { CoreBulletLevel: level(Level), CoreBulletLevelNext: level(Level + 1) });
  const dialog = open('UI_CoreInfoDlg', { coreId: 50001 });
  frames(60);
  expect(read(dialog)).toMatch(/火花 60级.* 伤害 \d+ value-range .*30级 已满级$/);
  // Only the last effect brings a card to explain.
  expect(dialog.list_unlock.children.map((row) => (row as UICoreUnlockItem).btn_detail.visible)).toEqual([false, false, false, true]);
});

test('a core that the player lacks leads to the draws, which lead back to the home page', async () => {
  await openScreen('UI_MainMenu');
  await openScreen('UI_PetPage');
  fm.coreCtrl.openCorePage(80002);
  await settle();
  const { unlockFuncs } = fm.SystemCtrl;
  const screens = ['UI_CoreInfoDlg', 'UI_PetPage', 'UI_MainPage', 'UI_DrawView'] as const;
  const open = () => screens.filter((screen) => opened(screen));
  fm.SystemCtrl.unlockFuncs = [];
  await tapAt('UI_CoreInfoDlg/btn_get');
  expect([told, open()]).toEqual([['功能未开启'], ['UI_CoreInfoDlg', 'UI_PetPage']]);
  fm.SystemCtrl.unlockFuncs = unlockFuncs;
  await tapAt('UI_CoreInfoDlg/btn_get');
  expect([open(), opened('UI_MainMenu')?.ctrl_page.selectedIndex]).toEqual([['UI_MainPage', 'UI_DrawView'], E_PageIndex.BATTLE]);
});

test('new cores appear on the open page', async () => {
  await openScreen('UI_PetPage');
  fm.coreCtrl.SC_SCCorePush();
  expect(accepted).toEqual(['core.page']);
});

test('a hasty second tap does not undo a change of the line-up', async () => {
  await openScreen('UI_PetPage');
  const dialog = open('UI_CoreTeamChangeDlg');
  for (const list of [dialog.list_skill, dialog.list_team]) {
    const cell = list.children[0];
    cell?.fireClick();
    expect(cell?.touchable).toBe(false);
    frames(60);
    expect(cell?.touchable).toBe(true);
  }
});
