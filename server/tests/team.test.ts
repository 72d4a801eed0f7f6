import { afterAll, beforeAll, expect, test } from 'vitest';
import { E_ItemId } from '../../content/vocabulary';
import { areasOf } from '../core/stages';
import { row } from '../core/tables';
import { TestServer } from './TestServer';

let server: TestServer;
beforeAll(async () => {
  server = await TestServer.start();
});
afterAll(() => server.stop());

test('only players who have agreed can be teammates; a team battle costs a ticket and is rewarded once', async () => {
  const a = await server.join('full-a');
  const { StageId } = await a.ask('team.battle.info');
  const start = (InvitePlayerId: string, stage = StageId) => a.ask('team.battle.start', { StageId: stage, InvitePlayerId });
  await expect(start('100001')).rejects.toThrow('请先邀请队友');
  const mate = (await a.ask('team.battle.random.team')).Teammate?.InvitePlayerId ?? '';
  await expect(start(mate, StageId + 1)).rejects.toThrow('IS_UNLOCK');

  const before = await server.state('full-a');
  const { Attr, TeammateAttr, AreaList } = await start(mate);
  expect([Attr?.ATK, TeammateAttr?.ATK].every(Boolean)).toBe(true);
  expect(AreaList.length).toBeGreaterThan(3);
  // Two heroes meet stronger monsters than one does on the same way.
  const [alone] = areasOf(row('TeamStage', StageId).StageId);
  const harder = (AreaList[0]?.AreaMinorHpCF ?? 0) / (alone?.AreaMinorHpCF ?? 0);
  expect([harder > 1, harder < 3]).toEqual([true, true]);
  // A second start, as after a lost answer, costs nothing more.
  await start(mate);
  const lost = await a.ask('team.battle.end', { Result: 0, Progress: 100, MaxProgress: 5000 });
  expect(lost.Reward.length).toBeGreaterThan(0);
  expect(await a.ask('team.battle.end', { Result: 1, Progress: 100, MaxProgress: 100 })).toEqual(lost);
  const after = await server.state('full-a');
  expect(after.items[E_ItemId.TeamTicket]).toBe((before.items[E_ItemId.TeamTicket] ?? 0) - 1);
  for (const { ItemId, ItemCount } of lost.Reward) expect(after.items[ItemId]).toBe((before.items[ItemId] ?? 0) + ItemCount);
  expect((await a.ask('team.battle.info')).StageId).toBe(StageId);

  await start(mate);
  const won = await a.ask('team.battle.end', { Result: 1, Progress: 100, MaxProgress: 100 });
  expect(won.Reward[0]?.ItemCount).toBeGreaterThan(lost.Reward[0]?.ItemCount ?? 0);
  expect((await a.ask('team.battle.info')).StageId).toBe(StageId + 1);
});

test('an invitation reaches online players, and expires after a while', async () => {
  const [a, b] = [await server.join('full-host'), await server.join('full-guest')];
  const [host, guest] = [String((await server.state('full-host')).userId), String((await server.state('full-guest')).userId)];
  const people = await a.ask('team.battle.invite.list');
  expect(people.OnlineList.map(({ FriendPlayerId }) => FriendPlayerId)).toContain(guest);
  const invite = () => a.ask('team.battle.invite', { PlayerIdList: [guest] });
  await invite();
  await server.command({ clock: 600 });
  await expect(b.ask('team.battle.agree', { PlayerId: host })).rejects.toThrow('邀请已失效');
  await invite();
  await invite();
  expect(b.pushed('team.invite.push')).toHaveLength(2);
  const open = async () => (await b.ask('team.battle.be.invited.list')).FriendList.length;
  expect(await open()).toBe(1);
  await b.ask('team.battle.agree', { PlayerId: host });
  expect(await open()).toBe(0);
  await expect.poll(() => a.pushed('team.join.push')).toMatchObject([{ Teammate: { InvitePlayerId: guest } }]);

  // The player whose hero helped to win gets a reward by mail.
  const { StageId, HelpRewards } = await a.ask('team.battle.info');
  const thanks = async () =>
    (await server.state('full-guest')).mails.flatMap(({ title, reward }) => (title === '组队助战谢礼' ? [reward] : []));
  await a.ask('test.add.item', { Items: [{ ItemId: E_ItemId.Energy, ItemCount: 100 }] });
  for (let i = 0; i < 4; i++) {
    await a.ask('team.battle.start', { StageId, InvitePlayerId: guest });
    await a.ask('team.battle.end', { Result: 1, Progress: 100, MaxProgress: 100 });
  }
  // Three times a day.
  expect(await thanks()).toEqual(Array(3).fill(HelpRewards.map(({ ItemId, ItemCount }) => [ItemId, ItemCount])));

  // Simulated players answer after a few seconds. Some refuse, so all are asked.
  for (let id = 100_001; id < 100_201; id += 10)
    await a.ask('team.battle.invite', { PlayerIdList: Array.from({ length: 10 }, (_, i) => String(id + i)) });
  await server.command({ clock: 660 });
  await a.ask('team.battle.info');
  const joined = a.pushed('team.join.push').map(({ Teammate }) => Teammate?.InvitePlayerId);
  expect(joined.length).toBeGreaterThan(1);
  await server.command({ clock: 661 });
  await a.ask('team.battle.info');
  expect(a.pushed('team.join.push')).toHaveLength(joined.length);

  // In the first stages nobody knows team battles yet.
  const newcomer = (await (await server.join('newcomer')).ask('main.scene')).UserId;
  await expect(a.ask('team.battle.invite', { PlayerIdList: [String(newcomer)] })).rejects.toThrow('对方已离线');

  // Who was refused has to wait, since each invitation opens a dialog.
  await invite();
  await b.ask('team.battle.refuse', { PlayerIdList: [host] });
  expect(await open()).toBe(0);
  await expect(invite()).rejects.toThrow('对方刚刚拒绝了邀请');
  await server.command({ clock: 730 });
  await invite();

  await b.leave();
  await expect.poll(() => invite().catch(({ message }) => message)).toBe('对方已离线');
});

test('an accepted invitation is told again to a player whose connection was lost, until he fights', async () => {
  const [a, b] = [await server.join('full-lost'), await server.join('full-here')];
  const [lost, here] = [String((await server.state('full-lost')).userId), String((await server.state('full-here')).userId)];
  await a.ask('team.battle.invite', { PlayerIdList: [here] });
  await a.leave();
  await b.ask('team.battle.agree', { PlayerId: lost });
  const joinedAfterLogin = async (): Promise<number> => {
    const again = await server.join('full-lost');
    const { StageId } = await again.ask('team.battle.info');
    await again.ask('team.battle.start', { StageId, InvitePlayerId: here });
    return again.pushed('team.join.push').length;
  };
  expect([await joinedAfterLogin(), await joinedAfterLogin()]).toEqual([1, 0]);
  // So are invitations that are not answered yet.
  await (await server.join('full-lost')).ask('team.battle.invite', { PlayerIdList: [here] });
  const again = await server.join('full-here');
  await again.ask('team.battle.info');
  expect(again.pushed('team.invite.push')).toHaveLength(1);
});
