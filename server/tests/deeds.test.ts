import { beforeAll, beforeEach, expect, test } from 'vitest';
import { E_BaseAttributeType, E_MonsterType } from '../../content/enums';
import { MERGED_GEMS, NAME_LENGTH, NOTICE_LENGTH } from '../../content/limits';
import { E_CampPosition, E_GlobalConfigKey, E_ItemId } from '../../content/vocabulary';
import type { SCChapterChoose, SCChapterReward, SCMainScene } from '../../src/auto/messages';
import { setOffset } from '../core/clock';
import { Red, Task, Video } from '../core/codes';
import { counter } from '../core/counters';
import { newMember } from '../core/Guild';
import { newGem } from '../core/gear';
import { grant } from '../core/items';
import { sendMail } from '../core/mail';
import type { Player } from '../core/Player';
import { Refusal } from '../core/Refusal';
import { readTables, row, rows, rowsBy, rowsWith, setting, settings, type TableName } from '../core/tables';
import { grown } from '../people';
import { daily, due } from '../rules';
import { Solo } from './Solo';

const won = { StageId: 1, Result: 1, Progress: 100, MaxProgress: 100, Blood: 10_000, MonsterKill: 0, Codex: [] };
type Deed = [route: string, body?: object | ((me: Player) => object)];

let solo: Solo;
beforeAll(readTables);
beforeEach(() => {
  setOffset(0);
  solo = new Solo(59);
  grown(solo.me, true, 58);
  daily(solo.me, solo);
  due(solo.me, solo);
  sendMail(solo.me, '', '', [[1, 5]]);
  const guild = solo.addGuild({ name: '橡果', notice: '', flag: 1, flag2: 1, auto: true });
  guild.members[solo.me.userId] = newMember(E_CampPosition.Boss, 0);
  solo.me.guildId = guild.id;
  // It has just reached its second level.
  guild.exp = row('CampLevel', 1).Exp;
});

const act = ([route, body = {}]: Deed) => solo.ask(route, typeof body === 'function' ? body(solo.me) : body);
const goodGem = ({ gems }: Player) => ({ RuneUlid: Object.keys(gems).find((id) => row('Rune', gems[id]?.conf ?? 0).Quality >= 5) });
const looseGem = ({ gems, slots }: Player) => ({
  EquipType: 1,
  RuneUlid: Object.keys(gems).find((id) => row('Rune', gems[id]?.conf ?? 0).EquipPart === 1 && !slots[0]?.gems.flat().includes(id)),
});
const equalGems = (me: Player) => {
  for (let i = 0; i < MERGED_GEMS; i++) newGem(me, 200203);
  return {};
};
const worn = ({ slots }: Player) => ({ EquipUlid: slots[1]?.equip });
const newMonster = ({ met }: Player) => ({ monsterId: met[1] });
const latestFood = ({ foods }: Player) => ({ CreateTime: foods.at(-1)?.at });
const newMail = ({ mails }: Player) => ({ MailId: mails.at(-1)?.id });
/** Of all mail, only the latest waits for its reward. */
const allMail = (me: Player) => {
  sendMail(me, '', '', [[1, 5]]);
  return { MailId: '-1' };
};
const randomGift = ({ offer }: Player) => {
  const TriggerId = rows('RandomGift').find(({ Consume }) => Consume.length)?.Id ?? 0;
  offer.id = TriggerId;
  return { TriggerId };
};
const giftForVideo = ({ offer }: Player) => {
  offer.id = rows('RandomGift').find(({ Consume }) => !Consume.length)?.Id ?? 0;
  return { VideoType: Video.RandomGift };
};
/** A chest of the daily tasks, with just enough of the points that it needs. */
const chestFor = (points: number, Id: number) => (me: Player) => {
  grant(me, [[points, row('DailyTaskBox', Id).Pos]], 0);
  return { Id };
};
const highestCore = ({ cores }: Player) => {
  cores[50001] = setting(E_GlobalConfigKey.CoreMaxLevel);
  return { CoreId: 50001 };
};
const anotherGuild = { GuildName: '第二个', Notice: '', GuildFlag: 1, GuildFlag2: 1, AutoJoin: 1 };
const spare = ({ equips }: Player) => ({ EquipList: Object.keys(equips).slice(-1) });

/** Times after which the deed is refused. 0: that is not tested. */
const limits = { 'at least once': 0, once: 1, twice: 2, 'three times': 3 };

// What the deed does to the bag and the stamina, how often it can be done, for which tasks it counts, and what comes before it.
test.each<[effect: string, limit: keyof typeof limits, task: keyof typeof Task | '', deed: Deed, ...before: Deed[]]>([
  ['takes', 'at least once', 'UpgradeSkill', ['core.upgrade', { CoreId: 50001 }]],
  ['takes', 'at least once', 'HeroEnhance', ['hero.upgrade', { HeroId: 301 }]],
  ['takes', 'at least once', 'HeroStarUp', ['hero.star.up', { HeroId: 301 }]],
  ['takes', 'at least once', 'UpgradeTalent', ['talent.upgrade']],
  ['takes', 'at least once', 'UpgradeTalent', ['talent.upgrade2']],
  ['takes', 'at least once', 'UpgradeTalent', ['talent.atk.upgrade', { AtkTalentId: E_BaseAttributeType.PhyAtk }]],
  ['takes', 'at least once', 'UpgradeSkill', ['pet.star.up', { Confid: 202, UseReplace: 1 }]],
  ['takes', 'at least once', 'EnhanceEquip', ['equip.strengthen', { EquipType: 1 }]],
  ['takes', 'at least once', 'EquipWash', ['equip.refine', worn]],
  ['gives', 'at least once', '', ['equip.sell', spare]],
  ['takes', 'at least once', 'RuneWash', ['rune.refine', goodGem]],
  ['takes', 'at least once', 'ReName', ['main.change.name', { NewName: '长'.repeat(NAME_LENGTH), UseType: 2 }]],
  ['takes', 'at least once', '', ['guild.update.name', { FindValue: '长'.repeat(NAME_LENGTH) }]],
  ['changes nothing', 'at least once', '', ['guild.update.notice', { FindValue: '长'.repeat(NOTICE_LENGTH) }]],
  ['takes', 'once', 'CampJoin', ['guild.create', anotherGuild], ['guild.quit']],
  ['takes and gives', 'three times', 'Camp_Donate', ['guild.donate', { DonateId: 2 }]],
  ['takes and gives', 'once', '', ['guild.bargain.buy'], ['guild.bargain']],
  ['gives', 'once', 'Camp_Boss', ['guild.boss.sweep'], ['guild.boss.start'], ['guild.boss.end', { Damage: 5000 }]],
  ['gives', 'at least once', 'Camp_Boss', ['guild.boss.end', { Damage: 5000 }], ['guild.boss.start']],
  ['takes and gives', 'at least once', 'TavernAdvancedGacha', ['island.tavern.hero', { Type: 2, Count: 10, UseItem: 1 }]],
  ['takes and gives', 'at least once', 'Gacha2', ['shop.treasure.open', { Type: 5, Count: 1, UseReplace: 1 }]],
  ['takes and gives', 'at least once', 'Draw2', ['three.draw.get', { Type: 1 }]],
  ['takes', 'at least once', 'SpendDiamond', ['three.draw.refresh']],
  ['changes nothing', 'three times', 'WatchAd', ['video.get.reward', { VideoType: Video.Draw2Refresh }]],
  ['takes and gives', 'at least once', '', ['item.choose.box', { ItemId: 51, ChooseId: 0, ItemCount: 1 }]],
  ['takes and gives', 'at least once', '', ['item.fragment', { ItemId: 50, MergeCount: 1 }]],
  ['takes and gives', 'three times', 'StaminaPatrol', ['patrol.get.reward', { PatrolType: 2 }]],
  ['gives', 'twice', 'Dungeon1Battle', ['talent.fight.sweep']],
  ['gives', 'twice', '', ['wave.fight.sweep']],
  ['gives', 'twice', 'BossTrialBattle', ['boss.trial.battle.sweep', { SweepCount: 1 }]],
  [
    'gives',
    'at least once',
    'BossTrialBattle',
    ['boss.trial.battle.end', { FightTime: 9000, Result: 1, Codex: [] }],
    ['boss.trial.battle.start', { Stage: 1, Difficult: 1 }],
  ],
  // A repeated victory uses up one of the two sweeps.
  [
    'gives',
    'once',
    'BossTrialBattle',
    ['boss.trial.battle.sweep', { SweepCount: 1 }],
    ['boss.trial.battle.start', { Stage: 1, Difficult: 1 }],
    ['boss.trial.battle.end', { FightTime: 9000, Result: 1, Codex: [] }],
  ],
  ['gives', 'at least once', 'Dungeon1Battle', ['talent.fight.end', { FightStat: 1, MonsterKill: 0 }], ['talent.fight.start']],
  ['gives', 'once', 'StageBox3', ['chapter.get.reward', { Stage: 2 }]],
  ['takes and gives', 'once', '', ['trigger.level.reward', { TriggerId: 1 }]],
  ['gives', 'once', 'CanteenGet', ['island.get.food', { CreateTime: 1 }]],
  ['gives', 'at least once', 'CanteenGet', ['island.get.food', latestFood]],
  ['gives', 'once', '', ['activity.permit.reward', { Type: 3, PayType: 4 }]],
  ['gives', 'at least once', 'EndlessBattle', ['endless.endless.result', { Score: 600, MonsterKill: 0 }], ['endless.endless.start']],
  ['takes and gives', 'at least once', '', ['trigger.get.random.gift.reward', randomGift]],
  ['gives', 'at least once', '', ['trigger.refuse.random.gift.reward', randomGift]],
  ['gives', 'at least once', '', ['task.main.task.reward']],
  ['gives', 'once', '', ['activity.traffic.award', { Id: 1 }]],
  [
    'gives',
    'once',
    'StageDoubleReward',
    ['video.get.reward', { VideoType: Video.DoubleLevelReward }],
    ['battle.level.start', { StageId: 1 }],
    ['battle.level.result', won],
  ],
  // Brings a hero whom the player owns already.
  ['gives', 'once', '', ['activity.week.sign.get']],
  ['gives', 'at least once', '', ['main.unlock.gift']],
  ['changes nothing', 'at least once', '', ['main.unlock.gift'], ['main.unlock.gift']],
  ['gives', 'once', 'PokedexReward', ['island.codex.reward', newMonster]],
  // Read mail stays until its reward is claimed.
  ['gives', 'once', '', ['mail.reward', newMail], ['mail.read', newMail], ['mail.delete']],
  ['gives', 'at least once', '', ['mail.reward', allMail], ['mail.reward', newMail]],
  ['changes nothing', 'at least once', '', ['main.change.guid', { NewGuid: -1 }]],
  ['gives', 'three times', '', ['video.get.reward', { VideoType: Video.FreeEnergy }]],
  ['gives', 'at least once', '', ['main.verify.code', { Code: 'ACORN666' }]],
  ['gives', 'once', 'ThousandDrawsReward', ['activity.free.draw.get', { ActivityId: 'thousandDraw', FreeId: 1 }]],
  ['gives', 'at least once', '', ['task.achievement.get', { Group: 1 }], ['task.achievement.get', { Group: 1 }]],
  ['gives', 'once', '', ['task.get.pot.reward', chestFor(E_ItemId.DailyTaskActive, 1)]],
  ['gives', 'once', '', ['task.get.pot.reward', chestFor(E_ItemId.WeelkyTaskActive, 5)]],
  ['gives', 'once', '', ['activity.preferential.buy', { ActivityId: 'tehui', Id: 101 }]],
  ['takes and gives', 'once', '', ['activity.preferential.buy', { ActivityId: 'tehui', Id: 103 }]],
  ['takes and gives', 'three times', '', ['flip.card.buy', { ActivityId: 'flipCard', ShopId: 4, Num: 1 }]],
  ['takes and gives', 'at least once', 'FlipCardTimes', ['flip.card.open', { ActivityId: 'flipCard', MapId: 1 }]],
  ['takes and gives', 'at least once', 'OnlineWheelReward', ['online.roulette.open', { ActivityId: 'luckyWheel', RoletteTime: 1 }]],
  [
    'gives',
    'once',
    '',
    ['video.get.reward', { VideoType: Video.FreeReward, ActivityId: 'freeReward' }],
    ['activity.free.reward.get', { ActivityId: 'freeReward', UnlockId: 101 }],
  ],
  ['gives', 'at least once', '', ['video.get.reward', giftForVideo]],
  ['gives', 'at least once', '', ['activity.free.reward.get', { ActivityId: 'freeReward', UnlockId: 101 }]],
  ['takes', 'at least once', 'UpgradeEquip', ['equip.upgrade', worn]],
  ['changes nothing', 'at least once', 'InlayRune', ['rune.take', looseGem]],
  ['changes nothing', 'at least once', 'RuneCompose', ['rune.compose', equalGems]],
  ['takes and gives', 'at least once', 'Camp_Shopping', ['guild.buy', { ShopId: 5, Num: 1 }]],
  ['changes nothing', 'once', 'Camp_Bargain', ['guild.bargain']],
  ['takes', 'at least once', 'Power', ['battle.level.start', { StageId: 1 }]],
  ['gives', 'at least once', 'LevelBattle', ['battle.level.result', won], ['battle.level.start', { StageId: 1 }]],
  ['gives', 'at least once', 'LoongBattle', ['dragon.fight.end', { result: 5000, Harm: 5000 }], ['dragon.fight.start']],
])('%s %s %s: %j', (effect, limit, task, deed, ...before) => {
  for (const one of before) act(one);
  const { me } = solo;
  const held = () => ({ ...me.items, stamina: me.vit.n }) as Record<string, number>;
  const had = held();
  const counted = () => counter(me, Task[task || 'None']);
  const count = counted();
  act(deed);
  if (task) expect(counted()).toBeGreaterThan(count);
  const has = held();
  const changes = Object.keys({ ...had, ...has }).map((id) => (has[id] ?? 0) - (had[id] ?? 0));
  const effects = [changes.some((n) => n < 0) && 'takes', changes.some((n) => n > 0) && 'gives'];
  expect(effects.filter(Boolean).join(' and ') || 'changes nothing').toBe(effect);
  const times = limits[limit];
  for (let i = 1; i < times; i++) act(deed);
  if (times) expect(() => act(deed)).toThrow();
});

test('the chests of a stage need life left at its end', () => {
  act(['battle.level.start', { StageId: 60 }]);
  act(['battle.level.result', { ...won, StageId: 60, Blood: 5000 }]);
  expect(act(['chapter.get.reward', { Stage: 60 }])).toContainEqual({ route: 'chapter.get.reward', body: { AwardIndex: [0, 1] } });
});

test.each([
  ...['page', 'open', 'stage.get', 'shop.page', 'buy', 'task.page', 'task.get', 'pass.page', 'pass.get'].map((name) => `flip.card.${name}`),
  ...['page', 'open', 'task.page', 'task.get'].map((name) => `online.roulette.${name}`),
  ...['sign', 'sign.reward', 'preferential.page', 'preferential.buy', 'free.reward.page'].map((name) => `activity.${name}`),
])('%s is refused when its activity is over', (route) => {
  expect(() => act([route, { ActivityId: 'thousandDraw' }])).toThrow('活动已结束');
});

/** The deed for each row of a table. */
const forAll = (table: TableName, route: string, key: string, more?: object) => () =>
  rows(table).map(({ Id }): Deed => [route, { [key]: Id, ...more }]);
const spendAll = ({ items }: Player): Deed[] => {
  for (const id of Object.keys(items)) delete items[Number(id)];
  return [];
};

test.each<[dot: keyof typeof Red, ...(Deed | ((me: Player) => Deed[]))[]]>([
  ['Notice', ['notice.read', { NoticeId: 1 }]],
  ['Mail', ['mail.reward', { MailId: '-1' }]],
  [
    'Mail',
    (me) => {
      me.mails = [];
      sendMail(me, 'without a reward', '', []);
      return [['mail.read', newMail(me)]];
    },
  ],
  ['BossTrialSweep', ['boss.trial.battle.sweep', { SweepCount: 1 }]],
  ['TalentBattle', ['talent.fight.sweep']],
  ['PetBattle', ['wave.fight.sweep']],
  ['CanteenFood', ['island.get.food', { CreateTime: 1 }]],
  [
    'Library',
    ({ met }) => {
      const claims = met.map((monsterId): Deed => ['island.codex.reward', { monsterId }]);
      met.push(...rowsWith('Pokedex', 'Type', E_MonsterType.Trap).map(({ Id }) => Id));
      return claims;
    },
  ],
  ['RankReward', ['island.rank.stage.award', { Type: 1 }]],
  ['ThousandDraw', ['activity.free.draw.get.all', { ActivityId: 'thousandDraw' }]],
  ['WeekSign', ['activity.week.sign.get']],
  ['SignGift', forAll('SignReward', 'activity.sign.reward', 'Days', { ActivityId: 'signGift' })],
  ['TehuiGift', forAll('PreferentialGift', 'activity.preferential.buy', 'Id', { ActivityId: 'tehui' })],
  [
    'DailyTask',
    (me) => {
      // Enough for all chests.
      grant(me, [[E_ItemId.DailyTaskActive, 150]], 0);
      return forAll('DailyTask', 'task.get.reward', 'Id')();
    },
    forAll('DailyTaskBox', 'task.get.pot.reward', 'Id'),
  ],
  [
    'SevenDay',
    forAll('RookieDiary', 'task.get.seven.day.reward', 'Id', { ActivityId: 'sevenDay' }),
    forAll('RookieDiaryBox', 'task.get.seven.day.box.reward', 'Id', { ActivityId: 'sevenDay' }),
  ],
  ['Achievement', () => [...rowsBy('Achievement', 'Group').keys()].map((Group): Deed => ['task.achievement.get', { Group }])],
  ['ActPass3', ['activity.permit.reward', { Type: 3, PayType: 1 }]],
  ['FlipTask', forAll('FlipCardDailyTask', 'flip.card.task.get', 'JackpotId', { ActivityId: 'flipCard' })],
  [
    'FlipShop',
    forAll('FlipCardGift', 'flip.card.buy', 'ShopId', { ActivityId: 'flipCard', Num: 1 }),
    ['video.get.reward', { VideoType: Video.FlipCardReward }],
  ],
  [
    'LuckyWheel',
    ['online.roulette.task.get', { ActivityId: 'luckyWheel', Time: -1 }],
    ['video.get.reward', { VideoType: Video.LuckyWheel, ActivityId: 'luckyWheel' }],
  ],
  ['ShopFreeCoin', forAll('Shop', 'shop.buy', 'ShopId', { Num: 1 })],
  ['GuildBargain', ['guild.bargain'], ['guild.bargain.buy']],
  ['GuildDonate', forAll('CampDonate', 'guild.donate', 'DonateId')],
  ['CoreUpgrade', spendAll],
  ['EquipStarUp', spendAll],
  ['EquipStrenthen', spendAll],
  ['HeroStarUp', spendAll],
  ['PetUpgrade', spendAll],
  ['Umbrix', spendAll],
])('the red dot %s goes out when nothing is left to do', (dot, ...deeds) => {
  const { me } = solo;
  const isLit = () => solo.reds(me).includes(Red[dot]);
  const repeat = (deed: Deed): void => {
    try {
      for (let i = 0; i < 50; i++) act(deed);
    } catch (refusal) {
      expect(refusal).toBeInstanceOf(Refusal);
    }
  };
  for (const deed of deeds) {
    expect(isLit()).toBe(true);
    for (const one of typeof deed === 'function' ? deed(me) : [deed]) repeat(one);
  }
  expect(isLit()).toBe(false);
});

test('the dot of the guild tasks shines for tasks and for their chests', () => {
  const isLit = () => solo.reds(solo.me).includes(Red.GuildTask);
  const done = rows('CampTask').find(({ TaskType }) => TaskType === Task.Camp_Bargain);
  const steps: Deed[] = [['guild.bargain'], ['guild.get.reward', { Id: done?.Id }], ['guild.get.pot.reward', { Id: 1 }]];
  const lit = steps.map((step) => {
    const before = isLit();
    act(step);
    return before;
  });
  expect([...lit, isLit()]).toEqual([false, true, true, false]);
});

test.each<[pass: number, what: string, result: { Level: number; Value: number }, ...Deed[]]>([
  [
    1,
    'spent stamina',
    { Level: 1, Value: 10 },
    ...Array.from({ length: 12 }, (_, i): Deed => ['battle.level.start', { StageId: 1 + (i % 2) }]),
  ],
  [2, 'draws of pets', { Level: 2, Value: 10 }, ...[10, 1].map((Count): Deed => ['shop.treasure.open', { Type: 5, Count, UseReplace: 1 }])],
  [4, 'levels of heroes', { Level: 1, Value: 20 }, ...Array<Deed>(2).fill(['hero.upgrade', { HeroId: 301 }])],
])('pass %i rises with %s', (Type, _, result, ...deeds) => {
  solo.me.vit.n = 1000;
  for (const deed of deeds) act(deed);
  expect(act(['activity.permit', { Type }])[0]?.body).toMatchObject(result);
});

test('all chests that the life left has earned are opened at once, stage by stage', () => {
  const least = settings(E_GlobalConfigKey.LevelBoxConfition);
  [least[0], least[1], least[2], (least[2] ?? 0) - 1].forEach((blood = 0, i) => {
    solo.me.stages[i + 1] = { progress: 100, blood };
  });
  const answer = act(['chapter.get.all.reward']).find(({ route }) => route === 'chapter.get.all.reward')?.body as
    | SCChapterReward
    | undefined;
  expect(answer?.RewardList.slice(0, 4)).toEqual([[0], [0, 1], [0, 1, 2], [0, 1]].map((AwardIndex, i) => ({ StageId: i + 1, AwardIndex })));
  const map = act(['chapter.choose', { StartIndex: 1, Limit: 4 }]).find(({ route }) => route === 'chapter.choose')?.body as
    | SCChapterChoose
    | undefined;
  expect(map?.ChapterList.map(({ AwardStatus }) => AwardStatus.join(''))).toEqual(['100', '110', '111', '110']);
});

test('the entrance of the passes stays until all their rewards are claimed, and the paid ones have their dot', () => {
  const isListed = () => {
    const home = solo.ask('main.scene', {}).find(({ route }) => route === 'main.scene')?.body as SCMainScene;
    return home.ActivityList.some(({ ActivityId }) => ActivityId === 'levelPass');
  };
  for (const type of [1, 2, 3, 4]) solo.me.passes[type] = { free: 0, paid: 0, bought: true };
  expect(isListed()).toBe(true);
  solo.me.passes[3] = { free: 1000, paid: 0, bought: true };
  expect(solo.reds(solo.me)).toContain(Red.ActPass3);
  for (const type of [1, 2, 3, 4]) solo.me.passes[type] = { free: 1000, paid: 1000, bought: true };
  expect(isListed()).toBe(false);
});

test('no red dot shines for what the player has not reached', () => {
  const dots =
    'FlipMain FlipPass FirstRecharge DailyRecharge TotalRecharge PatrolReward ActPass1 ActPass2 ActPass4 FriendAdd FriendGiveEnergy';
  const lit = solo.reds(solo.me);
  expect(dots.split(' ').filter((dot) => lit.includes(Red[dot as keyof typeof Red]))).toEqual([]);
  const newcomer = new Solo(2);
  const early = newcomer.reds(newcomer.me);
  const later = [Red.BossTrialSweep, Red.TalentBattle, Red.PetBattle, Red.RankReward, Red.GuildDonate, Red.GuildBargain, Red.GuildBoss];
  expect(later.filter((dot) => early.includes(dot))).toEqual([]);
});

test.each<[why: string, ...Deed]>([
  ['Max_Level', 'core.upgrade', highestCore],
  ['CAN_NOT_GET_REWARD', 'task.get.reward', () => ({ Id: rows('DailyTask').find(({ TaskType }) => TaskType === Task.EndlessBattle)?.Id })],
  ['你已经加入了营地', 'guild.create', anotherGuild],
  ['你已经加入了营地', 'guild.apply', { GuildId: 1 }],
  ['IS_UNLOCK', 'guild.buy', { ShopId: 6, Num: 1 }],
  ['营地名最多', 'guild.update.name', { FindValue: '长'.repeat(50) }],
  ['公告最多', 'guild.update.notice', { FindValue: '长'.repeat(500) }],
])('refused: %s', (why, ...deed) => expect(() => act(deed)).toThrow(why));

test('no battle begins before its function is unlocked', () => {
  solo = Object.assign(new Solo(2), { testMode: false });
  const starts = ['endless.endless.start', 'dragon.fight.start', 'talent.fight.start', 'wave.start', 'pvp.battle.start'];
  for (const start of starts) expect(() => act([start, { enemyUserId: 1 }]), start).toThrow('IS_UNLOCK');
});

test.each<[start: string, ...end: Deed]>([
  ['endless.endless.start', 'endless.endless.result', { Score: 400, MonsterKill: 0 }],
  ['guild.boss.start', 'guild.boss.end', { Damage: 5000 }],
  ['talent.fight.start', 'talent.fight.end', { FightStat: 2, MonsterKill: 0 }],
  ['wave.start', 'wave.end', () => ({ FightStat: 2, MonsterKill: 0, Codex: rows('Pokedex').map(({ Id }) => Id) })],
])('the codex knows who was met after %s', (start, ...end) => {
  const { me } = solo;
  me.met = [];
  act([start]);
  act(end);
  expect(me.met.length).toBeGreaterThan(0);
});
