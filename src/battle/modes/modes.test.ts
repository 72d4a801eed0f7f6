import { expect, test, vi } from 'vitest';
import { E_ItemId } from '../../../content/vocabulary';
import { trouble } from '../../boot/trouble';
import { fm } from '../../framework';
import { T_GameMode } from '../../modules/shared/E_Game';
import { StatusCode } from '../../network';
import { GameData } from '../data/GameData';
import { headlessBattle } from '../headless.fixture';
import { grow } from '../player.fixture';
import { deliver } from './results';

const tickets = [E_ItemId.EndlessTicket, E_ItemId.DragonTicket, E_ItemId.PvpTicket, E_ItemId.TeamTicket];

/** `look`: title, whether the battle information shows monsters, and the highest `Crowd` of the offered cards. */
test.each<[kind: keyof typeof T_GameMode, route: string, ground: string, mapId: number, look: [string, boolean, number]]>([
  ['Normal', 'battle.level.start', '5', 30, ['白骨滩', true, 2]],
  ['Endless', 'endless.endless.start', 'endless', 0, ['', false, 2]],
  ['Boss', 'boss.trial.battle.start', '1', 900, ['试炼守卫', false, 0]],
  ['Snake', 'dragon.fight.start', '1', 1, ['', false, 1]],
  ['Crusade', 'guild.boss.start', '7', 0, ['', false, 0]],
  ['Talent', 'talent.fight.start', '1', 1, ['第1关', true, 2]],
  ['Pet', 'wave.start', '4', 1, ['', true, 2]],
  ['Pvp', 'pvp.battle.start', '5', 0, ['小风铃', false, 0]],
  ['Team', 'team.battle.start', '1', 1, ['藤蔓桥', false, 2]],
])('a battle of kind %s starts with %s on ground %s, and the platform gets map id %i', async (kind, route, ground, mapId, look) => {
  const { server, manager } = await headlessBattle({
    stage: 30,
    mode: T_GameMode[kind],
    grow(me) {
      grow(me, 30);
      for (const id of tickets) me.items[id] = 1;
    },
  });
  expect(server.asked.map((request) => request.route)).toContain(route);
  expect(GameData.I.bgImgArr).toEqual([`bg_scene_${ground}_1`, `bg_scene_${ground}_2`]);
  const { all, stock } = manager.skills.cards;
  const crowds = all.filter((card) => stock.has(card)).map(({ Crowd }) => Crowd);
  expect([GameData.I.levelTitle, fm.GameCtrl.mode.preview().length > 0, Math.max(...crowds)]).toEqual(look);
  const log = vi.spyOn(fm.sdkCtrl, 'track_battle_log').mockImplementation(() => {});
  fm.GameCtrl.scenery.recordUserInfo();
  expect(log.mock.calls.map((call) => call.slice(1, 3))).toEqual([[String(T_GameMode[kind]), mapId]]);
  log.mockRestore();
});

test('after a battle against a single boss the next stage has its own bosses', async () => {
  await headlessBattle({ stage: 20, mode: T_GameMode.Boss });
  const { level, monsters } = fm.GameCtrl;
  const trial = monsters.loneBoss;
  level.useClientConfig();
  expect([trial !== undefined, monsters.loneBoss]).toEqual([true, undefined]);
});

test('a result that is lost is sent again, from the third time on only if the player wants', async () => {
  const ask = vi.spyOn(trouble, 'ask').mockResolvedValueOnce(true).mockResolvedValue(false);
  const leave = vi.fn();
  let times = 0;
  deliver((lost) => {
    times += 1;
    if (times < 9) lost({ Code: StatusCode.Timeout, Message: '' });
  }, leave);
  await vi.waitFor(() => expect(leave).toHaveBeenCalledOnce());
  expect([times, ask.mock.calls.length]).toEqual([3, 2]);
});
