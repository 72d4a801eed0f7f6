import { beforeAll, beforeEach, expect, test } from 'vitest';
import { E_CampPosition } from '../../content/vocabulary';
import { setOffset } from '../core/clock';
import { Video } from '../core/codes';
import { newMember } from '../core/Guild';
import { sendMail } from '../core/mail';
import type { Player } from '../core/Player';
import { readTables, row, rows } from '../core/tables';
import { grown } from '../people';
import { due } from '../rules';
import { Solo } from '../Solo';

const won = { StageId: 1, Result: 1, Progress: 100, MaxProgress: 100, Blood: 10_000, MonsterKill: 0, Codex: [] };
type Deed = [route: string, body?: object | ((me: Player) => object)];

let solo: Solo;
beforeAll(readTables);
beforeEach(() => {
  setOffset(0);
  solo = new Solo(59);
  grown(solo.me, true);
  due(solo.me, solo);
  sendMail(solo.me, '', '', [[1, 5]]);
  const guild = solo.addGuild({ name: '橡果', notice: '', flag: 1, flag2: 1, auto: true });
  guild.members[solo.me.userId] = newMember(E_CampPosition.Boss, 0);
  solo.me.guildId = guild.id;
});

const act = ([route, body = {}]: Deed) => solo.ask(route, typeof body === 'function' ? body(solo.me) : body);
const goodGem = ({ gems }: Player) => ({ RuneUlid: Object.keys(gems).find((id) => row('Rune', gems[id]?.conf ?? 0).Quality >= 5) });
const worn = ({ slots }: Player) => ({ EquipUlid: slots[1]?.equip });
const newMonster = ({ met }: Player) => ({ monsterId: met[1] });
const newMail = ({ mails }: Player) => ({ MailId: mails.at(-1)?.id });
const randomGift = ({ offer }: Player) => {
  const TriggerId = rows('RandomGift').find(({ Consume }) => Consume.length)?.Id ?? 0;
  offer.id = TriggerId;
  return { TriggerId };
};
const spare = ({ equips }: Player) => ({ EquipList: Object.keys(equips).slice(-1) });

/** Times after which the deed is refused. 0: that is not tested. */
const limits = { 'at least once': 0, once: 1, twice: 2, 'three times': 3 };

// What the deed does to the bag and the stamina, how often it can be done, and what comes before it.
test.each<[effect: string, limit: keyof typeof limits, deed: Deed, ...before: Deed[]]>([
  ['takes', 'at least once', ['core.upgrade', { CoreId: 50001 }]],
  ['takes', 'at least once', ['hero.upgrade', { HeroId: 301 }]],
  ['takes', 'at least once', ['hero.star.up', { HeroId: 301 }]],
  ['takes', 'at least once', ['talent.upgrade']],
  ['takes', 'at least once', ['talent.upgrade2']],
  ['takes', 'at least once', ['equip.strengthen', { EquipType: 1 }]],
  ['takes', 'at least once', ['equip.refine', worn]],
  ['gives', 'at least once', ['equip.sell', spare]],
  ['takes', 'at least once', ['rune.refine', goodGem]],
  ['takes', 'at least once', ['main.change.name', { NewName: '小七', UseType: 2 }]],
  ['takes', 'at least once', ['guild.update.name', { FindValue: '新橡果' }]],
  ['takes and gives', 'three times', ['guild.donate', { DonateId: 1 }]],
  ['takes and gives', 'once', ['guild.bargain.buy'], ['guild.bargain']],
  ['gives', 'once', ['guild.boss.sweep'], ['guild.boss.start'], ['guild.boss.end', { Damage: 5000 }]],
  ['gives', 'at least once', ['guild.boss.end', { Damage: 5000 }], ['guild.boss.start']],
  ['takes and gives', 'at least once', ['island.tavern.hero', { Type: 2, Count: 10, UseItem: 1 }]],
  ['takes and gives', 'at least once', ['three.draw.get', { Type: 1 }]],
  ['takes', 'at least once', ['three.draw.refresh']],
  ['changes nothing', 'three times', ['video.get.reward', { VideoType: Video.Draw2Refresh }]],
  ['takes and gives', 'at least once', ['item.choose.box', { ItemId: 51, ChooseId: 0, ItemCount: 1 }]],
  ['takes and gives', 'at least once', ['item.fragment', { ItemId: 50, MergeCount: 1 }]],
  ['takes and gives', 'three times', ['patrol.get.reward', { PatrolType: 2 }]],
  ['gives', 'twice', ['talent.fight.sweep']],
  ['gives', 'twice', ['wave.fight.sweep']],
  ['gives', 'twice', ['boss.trial.battle.sweep', { SweepCount: 1 }]],
  ['gives', 'at least once', ['talent.fight.end', { FightStat: 1, MonsterKill: 0 }], ['talent.fight.start']],
  ['gives', 'once', ['chapter.get.reward', { Stage: 1 }]],
  ['takes and gives', 'once', ['trigger.level.reward', { TriggerId: 1 }]],
  ['gives', 'once', ['island.get.food', { CreateTime: 1 }]],
  ['gives', 'once', ['activity.permit.reward', { Type: 3, PayType: 4 }]],
  ['gives', 'at least once', ['endless.endless.result', { Score: 600, MonsterKill: 0 }], ['endless.endless.start']],
  ['takes and gives', 'at least once', ['trigger.get.random.gift.reward', randomGift]],
  ['gives', 'at least once', ['task.main.task.reward']],
  ['gives', 'once', ['activity.traffic.award', { Id: 1 }]],
  [
    'gives',
    'once',
    ['video.get.reward', { VideoType: Video.DoubleLevelReward }],
    ['battle.level.start', { StageId: 1 }],
    ['battle.level.result', won],
  ],
  // Brings a hero whom the player owns already.
  ['gives', 'once', ['activity.week.sign.get']],
  ['gives', 'at least once', ['main.unlock.gift']],
  ['gives', 'once', ['island.codex.reward', newMonster]],
  ['gives', 'once', ['mail.reward', newMail]],
  ['gives', 'three times', ['video.get.reward', { VideoType: Video.FreeEnergy }]],
  ['gives', 'at least once', ['main.verify.code', { Code: 'ACORN666' }]],
  ['gives', 'at least once', ['task.achievement.get', { Group: 1 }]],
  ['gives', 'once', ['activity.preferential.buy', { ActivityId: 'tehui', Id: 101 }]],
  ['takes and gives', 'once', ['activity.preferential.buy', { ActivityId: 'tehui', Id: 103 }]],
  ['takes and gives', 'three times', ['flip.card.buy', { ActivityId: 'flipCard', ShopId: 4, Num: 1 }]],
])('%s %s: %j', (effect, limit, deed, ...before) => {
  for (const one of before) act(one);
  const { me } = solo;
  const held = () => ({ ...me.items, stamina: me.vit.n }) as Record<string, number>;
  const had = held();
  act(deed);
  const has = held();
  const changes = Object.keys({ ...had, ...has }).map((id) => (has[id] ?? 0) - (had[id] ?? 0));
  const effects = [changes.some((n) => n < 0) && 'takes', changes.some((n) => n > 0) && 'gives'];
  expect(effects.filter(Boolean).join(' and ') || 'changes nothing').toBe(effect);
  const times = limits[limit];
  for (let i = 1; i < times; i++) act(deed);
  if (times) expect(() => act(deed)).toThrow();
});

test.each<[why: string, ...Deed]>([
  ['你已经加入了营地', 'guild.create', { GuildName: '第二个', Notice: '', GuildFlag: 1, GuildFlag2: 1, AutoJoin: 1 }],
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
])('the codex knows who was met after %s', (start, ...end) => {
  const { me } = solo;
  me.met = [];
  act([start]);
  act(end);
  expect(me.met.length).toBeGreaterThan(0);
});
