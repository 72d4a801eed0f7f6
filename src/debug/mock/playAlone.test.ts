import { afterEach, beforeEach, test, vi } from 'vitest';
import { Global } from '../../boot/Global';
import { readBuilt } from '../../content.fixture';
import { fm, uiMgr } from '../../framework';
import { expectSeen } from '../../modules/reading.fixture';
import { parseSchema, Server } from '../../network';
import { settle, useScreens } from '../../screens.fixture';
import { playAlone } from './playAlone';

import.meta.glob('../../modules/*/view/*.ts', { eager: true });
useScreens('Common');

beforeEach(async () => {
  vi.mocked(Server.request).mockRestore();
  Global.protoRoot = parseSchema(readBuilt('/bundle/protos/Proto.txt').toString());
  playAlone();
  fm.userCtrl.CS_MainScene(() => {});
  await settle();
});
afterEach(() => {
  Object.assign(Server, { isDev: false, mock: null });
  Global.config.USE_DEBUG_CLIENT_CONF = false;
});

test.each([
  ['第8关 · 树精营地 … diamond 100 gold 1000 energy 10/50', 'UI_MainPage'],
  ['equip_1_1 1阶 mark-1 … equip_6_1 1阶 mark-1 … gem_1 tag-purple 帽 ×1', 'UI_EquipPage'],
  ['<pet/201> gain_speed 宠物加成 休息 升星 chosen pet-3 fox 叶尾狐 出战中', 'UI_PetListView'],
  ['全部核心：暴击伤害+100% … 4级 火花 fill-thin-green 1000/10 上阵', 'UI_PetPage'],
  ['rays chest-blue • 50 … 观看3次视频 (1/3) 33% 领取 … 账号达到3级 (1/3) … row-done 开启3次普通宝箱', 'UI_MissionDlg'],
] as const)('without a server, %s is seen on %s', async (seen, name) => {
  fm.taskCtrl.CS_TaskPage(2);
  uiMgr.show(name);
  await settle();
  expectSeen(seen);
});
