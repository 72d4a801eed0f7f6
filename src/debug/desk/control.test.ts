import { expect, test, vi } from 'vitest';
import { routes, testRoutes } from '../../../server/rules';
import { accepted, openScreen, tapAt, usePlayer } from '../../modules/player.fixture';
import { expectSeen, readAll } from '../../modules/reading.fixture';
import { GameStart } from '../../modules/shared/GameStart';
import { Server } from '../../network';
import { opened, told, useScreens, write } from '../../screens.fixture';
import { choose } from './choose.fixture';
import type { UIGMDlg } from './UIGMDlg';

import.meta.glob(['./UI*.ts', '../../modules/*/view/*.ts'], { eager: true });
useScreens('Test');
usePlayer();
Object.assign(routes, testRoutes);

async function openDesk(): Promise<UIGMDlg> {
  await openScreen('UI_GMDlg');
  return opened('UI_GMDlg') as UIGMDlg;
}
const tapDesk = (button: string): Promise<void> => tapAt(`UI_GMDlg/btn_${button}`);

test('the switches of the desk show their state', async () => {
  await openDesk();
  for (const [button, ...states] of [
    ['rush', '冲刺：开', '冲刺：关'],
    ['local', '本地数据：开', '本地数据：关'],
    ['guide', '新手引导：关', '新手引导：开'],
    ['panel', '作弊面板：开', '作弊面板：关'],
    ['switch', '支付：关', '支付：开'],
  ] as const)
    for (const state of states) {
      await tapDesk(button);
      expectSeen(state);
    }
});

test('the desk grants any item, and all of one kind', async () => {
  const dialog = await openDesk();
  expectSeen('道具 金币 ▼ 金币 1 1 添加道具 批量 货币 ▼ 1 批量添加 本地数据：关 … FPS: 关');
  choose(dialog.box_title, '体力');
  for (const button of ['next', 'next', 'pre']) await tapDesk(button);
  expectSeen('道具 经验 ▼ 经验 4 1 添加道具');
  choose(dialog.box_title, '体力');
  expectSeen('道具 体力 ▼ 体力 3 1 添加道具');
  write(dialog.input_itemId, '50');
  write(dialog.input_itemCount, '77');
  await tapDesk('addItem');
  expectSeen('道具 英雄碎片 ▼ 英雄碎片 50 77 … 恭喜获得 tag-ink 点击任意处继续 shard_hero 77');
  choose(dialog.box_items, '全宠物');
  write(dialog.input_itemsCount, '4 pieces');
  await tapDesk('addItems');
  expectSeen('恭喜获得 tag-ink 点击任意处继续 core_20001 4 core_20002 4');
  write(dialog.input_itemId, '1');
  write(dialog.input_itemCount, '0');
  await tapDesk('addItem');
  expectSeen('金币 1 1 添加道具 … 点击任意处继续 gold 1');
  write(dialog.input_itemId, '7777777');
  expectSeen('错误ID 7777777');
  await tapDesk('addItem');
  expect(told).toEqual(['错误ID']);
});

test.each([
  ['无尽挑战', 'endless.endless.start'],
  ['打龙试炼', 'dragon.fight.start'],
  ['史莱姆大战', 'talent.fight.start'],
  ['僵尸狂潮', 'wave.start'],
  ['双人战斗', 'team.battle.start'],
  ['竞技场', 'pvp.battle.start'],
  ['营地首领', 'guild.boss.start'],
])('the desk starts %s', async (name, request) => {
  choose((await openDesk()).box_mode, name);
  await tapDesk('enterMode');
  expect(accepted).toContain(request);
  expect([opened('UI_GMDlg'), opened('UI_TransitionView')]).toEqual([undefined, expect.anything()]);
});

test('the desk starts any stage, and fights against any boss', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  let dialog = await openDesk();
  write(dialog.input_stage, '99');
  await tapDesk('play');
  write(dialog.input_bossId, '5');
  await tapDesk('enterBoss');
  expect(told).toEqual(['没有这个关卡', '错误ID']);
  write(dialog.input_stage, '12');
  await tapDesk('play');
  expect([accepted, opened('UI_GMDlg')]).toEqual([['battle.level.start'], undefined]);

  dialog = await openDesk();
  expectSeen('关卡 12 进入关卡');
  const { Name = '', Id: boss } = dialog.bossList[1] ?? {};
  choose(dialog.box_bossId, Name);
  // The typed number is still there after a look at the bosses of the trial.
  await tapDesk('bossType');
  expectSeen('首领 900 切换首领类型 挑战首领 input 1 input 1');
  await tapDesk('bossType');
  expectSeen(`首领 ${boss} 切换首领类型`);
  await tapDesk('bossType');
  write(dialog.input_diff, '2');
  await tapDesk('enterBoss');
  expect([accepted, opened('UI_GMDlg')]).toEqual([['boss.trial.battle.start'], undefined]);
  expect(vi.mocked(Server.request).mock.lastCall?.[1]).toMatchObject({ Stage: 1, Difficult: 2 });
});

test.each([
  ['runes', 'test.get.rune', '恭喜获得'],
  ['equips', 'test.add.item', 'equip_1_1 1阶 1 equip_1_2 1阶 1'],
  ['gems', 'test.add.item', '恭喜获得 tag-ink 点击任意处继续 gem_1 1'],
  ['endlessOver', 'test.endless.rank.over', '已完成'],
  ['endlessRefresh', 'test.endless.rank.refresh', '已完成'],
  ['bossOver', 'test.boss.trail.rank.over', '已完成'],
  ['clearRank', 'test.clear.rank', '已完成'],
  ['activity', 'test.build', '已完成'],
  ['config', 'test.refresh.config', '已完成'],
  ['newRole', 'test.create.new.role', '已完成'],
  ['applied', 'guild.application.history', '申请过0个营地'],
  ['disband', 'guild.disband', '你已离开营地'],
  ['clearRole', 'test.clear.new.role', ''],
])('on the page of the server, %s leads to %s, and the tester sees that it is done', async (button, request, seen) => {
  const login = vi.spyOn(GameStart, 'ReLogin').mockImplementation(() => {});
  await openScreen('UI_GMServerDlg');
  await tapAt(`UI_GMServerDlg/btn_${button}`);
  if (opened('UI_ConfirmDlg')) await tapAt('UI_ConfirmDlg/btn_confirm');
  expect(accepted).toContain(request);
  expectSeen(seen, `${readAll()} ${told}`);
  expect(login).toHaveBeenCalledTimes(button === 'clearRole' ? 1 : 0);
});

test.each([
  ['体力商店', '体力商店的数据已更新'],
  ['购买确认', '购买 energy 1 体力 购买 diamond 1'],
  ['扭蛋概率', '概率说明 tab-chosen 普通召唤 英雄召唤'],
  ['概率和说明', '概率说明 核心精华、宝石粉 37.9%'],
  ['天赋列表', '天赋总览'],
  ['获得英雄', '获得英雄 <hero/300> 橡果 稀有'],
])('testers can open %s, to which no screen leads', async (name, seen) => {
  await openScreen('UI_GMServerDlg');
  choose(opened('UI_GMServerDlg')?.box_screen, name);
  await tapAt('UI_GMServerDlg/btn_screen');
  expectSeen(seen);
});
