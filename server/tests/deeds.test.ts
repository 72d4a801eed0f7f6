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

// What the deed does to the bag and the stamina, how often it can be done (0: no matter), and what comes before it.
test.each<[effect: string, times: number, deed: Deed, ...before: Deed[]]>([
  ['takes', 0, ['core.upgrade', { CoreId: 50001 }]],
  ['takes', 0, ['hero.upgrade', { HeroId: 301 }]],
  ['takes', 0, ['hero.star.up', { HeroId: 301 }]],
  ['takes', 0, ['talent.upgrade']],
  ['takes', 0, ['talent.upgrade2']],
  ['takes', 0, ['equip.strengthen', { EquipType: 1 }]],
  ['takes', 0, ['equip.refine', worn]],
  ['gives', 0, ['equip.sell', spare]],
  ['takes', 0, ['rune.refine', goodGem]],
  ['takes', 0, ['main.change.name', { NewName: '小七', UseType: 2 }]],
  ['takes', 0, ['guild.update.name', { FindValue: '新橡果' }]],
  ['takes and gives', 3, ['guild.donate', { DonateId: 1 }]],
  ['takes and gives', 1, ['guild.bargain.buy'], ['guild.bargain']],
  ['gives', 1, ['guild.boss.sweep'], ['guild.boss.start'], ['guild.boss.end', { Damage: 5000 }]],
  ['gives', 0, ['guild.boss.end', { Damage: 5000 }], ['guild.boss.start']],
  ['takes and gives', 0, ['island.tavern.hero', { Type: 2, Count: 10, UseItem: 1 }]],
  ['takes and gives', 0, ['three.draw.get', { Type: 1 }]],
  ['takes', 0, ['three.draw.refresh']],
  ['', 3, ['video.get.reward', { VideoType: Video.Draw2Refresh }]],
  ['takes and gives', 0, ['item.choose.box', { ItemId: 51, ChooseId: 0, ItemCount: 1 }]],
  ['takes and gives', 0, ['item.fragment', { ItemId: 50, MergeCount: 1 }]],
  ['takes and gives', 3, ['patrol.get.reward', { PatrolType: 2 }]],
  ['gives', 2, ['talent.fight.sweep']],
  ['gives', 2, ['wave.fight.sweep']],
  ['gives', 2, ['boss.trial.battle.sweep', { SweepCount: 1 }]],
  ['gives', 0, ['talent.fight.end', { FightStat: 1, MonsterKill: 0 }], ['talent.fight.start']],
  ['gives', 1, ['chapter.get.reward', { Stage: 1 }]],
  ['takes and gives', 1, ['trigger.level.reward', { TriggerId: 1 }]],
  ['gives', 1, ['island.get.food', { CreateTime: 1 }]],
  ['gives', 1, ['activity.permit.reward', { Type: 3, PayType: 4 }]],
  ['gives', 0, ['endless.endless.result', { Score: 600, MonsterKill: 0 }], ['endless.endless.start']],
  ['takes and gives', 0, ['trigger.get.random.gift.reward', randomGift]],
  ['gives', 0, ['task.main.task.reward']],
  ['gives', 1, ['activity.traffic.award', { Id: 1 }]],
  [
    'gives',
    1,
    ['video.get.reward', { VideoType: Video.DoubleLevelReward }],
    ['battle.level.start', { StageId: 1 }],
    ['battle.level.result', won],
  ],
  // Brings a hero whom the player owns already.
  ['gives', 1, ['activity.week.sign.get']],
  ['gives', 0, ['main.unlock.gift']],
  ['gives', 1, ['island.codex.reward', newMonster]],
  ['gives', 1, ['mail.reward', newMail]],
  ['gives', 3, ['video.get.reward', { VideoType: Video.FreeEnergy }]],
  ['gives', 0, ['main.verify.code', { Code: 'ACORN666' }]],
  ['gives', 0, ['task.achievement.get', { Group: 1 }]],
  ['gives', 1, ['activity.preferential.buy', { ActivityId: 'tehui', Id: 101 }]],
  ['takes and gives', 1, ['activity.preferential.buy', { ActivityId: 'tehui', Id: 103 }]],
  ['takes and gives', 3, ['flip.card.buy', { ActivityId: 'flipCard', ShopId: 4, Num: 1 }]],
])('%s, %i times: %j', (effect, times, deed, ...before) => {
  for (const one of before) act(one);
  const { me } = solo;
  const held = () => ({ ...me.items, stamina: me.vit.n }) as Record<string, number>;
  const had = held();
  act(deed);
  const has = held();
  const changes = Object.keys({ ...had, ...has }).map((id) => (has[id] ?? 0) - (had[id] ?? 0));
  const effects = [changes.some((n) => n < 0) && 'takes', changes.some((n) => n > 0) && 'gives'];
  expect(effects.filter(Boolean).join(' and ')).toBe(effect);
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
