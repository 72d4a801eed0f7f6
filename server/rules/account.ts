import { NAME_LENGTH, RENAME_PRICE } from '../../content/limits';
import { E_ItemId, OTHER_DEVICE } from '../../content/vocabulary';
import type { Notice, ServerInfo, ServerNotice } from '../../src/auto/messages';
import {
  type Around,
  allVideosLeft,
  attributes,
  type Context,
  clockTime,
  count,
  Entry,
  entryOf,
  type GateRules,
  grant,
  int,
  type Kept,
  looksOf,
  now,
  numberOf,
  once,
  type Player,
  plain,
  Reason,
  Red,
  Refusal,
  type Rules,
  rows,
  sendMail,
  servers,
  spend,
  Task,
} from '../core';
import { Relation } from './friends';
import { forget } from './guild';

/** Days of absence after which a player is welcomed back with a gift. */
const longAway = 7;
const welcomeBack = [
  [E_ItemId.Diamond, 300],
  [E_ItemId.Energy, 60],
  [E_ItemId.AdvancedCard, 3],
  [E_ItemId.AdvancedBoxKey, 1],
];
const renamePrice = { card: [[E_ItemId.Rename, 1]], diamonds: [[E_ItemId.Diamond, RENAME_PRICE]] };

export const fields = {
  /** Id of the newest notice read. */
  noticeRead: 0,
  /** The device's system, as the channel names it: "h5" in a browser. */
  system: '',
  /** `Visit` of the device on which the player has entered last; 0 = unknown. */
  visit: 0,
  /** How often the player has changed the device. */
  moves: 0,
};
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

/** Routes for the time before a game server is entered. */
export const gateRoutes = {
  'account.login'({ OpenId }, x) {
    const { openId, server } = x.account(OpenId);
    return { OpenId: openId, LastLoginServer: server, Notice: x.world.notices.map(gateNotice), ServerList: serverList(x) };
  },

  'account.get.server'({ OpenId }, x) {
    const { server, characters } = x.account(OpenId);
    return {
      Notice: x.world.notices.map(gateNotice),
      ServerList: serverList(x),
      MyLastServer: server,
      MyServerList: Object.keys(characters).map(Number),
      AutoShowNotice: 0,
    };
  },

  'account.enter.server'({ OpenId, ServerId }, x) {
    const account = x.account(OpenId);
    const entry = entryOf(account, ServerId);
    if (!entry) throw new Refusal('DATA_NOT_FOUND');
    if (entry === Entry.Open) account.server = ServerId;
    return { Result: entry };
  },
} satisfies GateRules;

export const routes = {
  'login.login'(p, { GameSystem, Visit, IsBack }) {
    // Only the player may go back to an earlier device. One that comes online again would end the session on the present one.
    if (IsBack && p.visit && p.visit !== Visit) throw new Refusal(OTHER_DEVICE);
    if (p.visit !== Visit) p.moves++;
    p.visit = Visit;
    p.system = GameSystem.slice(0, 20);
    p.login = p.seen = now();
    return { UserData: userData(p), IsNew: p.isNew ? 1 : 0, Moves: p.moves };
  },

  'login.get.time'(_p, _body, x) {
    return {
      DateTimeNow: new Date(now() * 1000).toLocaleString('zh-CN'),
      Timestamp: now(),
      CorssDayTimeStamp: clockTime(0, 1),
      Offset: x.world.offset,
    };
  },

  'login.cross.day': (p) => ({ VideoLeftTimeList: allVideosLeft(p) }),

  'login.look.other'(p, { InfoType, UserId, PlayerId }, x) {
    const other = x.people.get(int(InfoType, 1, 2) === 1 ? UserId : Number(PlayerId));
    if (!other) throw new Refusal('USER_NOT_FOUND');
    const { ATK, HP } = attributes(other);
    return {
      Level: other.level,
      Name: other.name,
      Avatar: other.avatar,
      PlayerId: String(other.userId),
      UseHero: other.hero,
      UseUmbrix: other.weapon,
      Atk: ATK,
      Hp: HP,
      MaxStage: other.maxStage,
      isFriend: p.friends[other.userId]?.state === Relation.Friends ? 1 : 0,
      isBlock: p.blocked.includes(other.userId) ? 1 : 0,
      UseCoreList: other.team,
    };
  },

  'login.delete.user'(p, _body, x) {
    for (const id of Object.keys(p.friends)) delete x.player(Number(id)).friends[p.userId];
    forget(p, x);
    x.remove(p);
  },

  'notice.page': (_p, _body, x) => ({ NoticeList: x.world.notices }),

  'notice.read'(p, { NoticeId }, x) {
    const newest = x.world.notices.at(-1)?.NoticeId ?? 0;
    p.noticeRead = Math.max(p.noticeRead, Math.min(NoticeId, newest));
  },

  'main.avatar.list': (p) => ({ AvatarList: avatars(p) }),

  'main.change.avatar'(p, { NewAvatar }) {
    if (!avatars(p).includes(NewAvatar)) throw new Refusal('IS_UNLOCK');
    p.avatar = NewAvatar;
  },

  'main.change.name'(p, { NewName, UseType }, x) {
    const name = looksOf(NewName);
    // Newcomers get these names.
    const isReserved = /^玩家\d+$/.test(name) && name !== `玩家${p.userId}`;
    if (!name || !/^\P{C}+$/u.test(NewName) || [...NewName].length > NAME_LENGTH) return { NameCode: 101 };
    const isTaken = x.named(name).some((id) => id !== p.userId) || NewName === p.name;
    if (isReserved || isTaken) throw new Refusal('该昵称已被使用');
    spend(p, int(UseType, 1, 2) === 1 ? renamePrice.card : renamePrice.diamonds, Reason.ChangeName);
    p.name = NewName;
    count(p, Task.ReName);
    return { NameCode: 100 };
  },

  'main.verify.code'(p, { Code }) {
    // Phones change the case of letters while the player types, and add blanks.
    const plain = (code: string): string => looksOf(code).toUpperCase();
    const gift = rows('CDKEY').find((row) => plain(row.Code) === plain(Code));
    if (!gift) throw new Refusal('兑换码无效');
    once(p, `code:${gift.Id}`);
    grant(p, gift.Reward, Reason.GetCodeReward);
    return { OutCode: 0 };
  },
} satisfies Rules;

export const reds = {
  [Red.Notice]: (p: Player, { world }: Around) => world.notices.some((notice) => notice.NoticeId > p.noticeRead),
};

export function daily(p: Player): void {
  count(p, Task.Login);
  if (p.day && numberOf('day') - p.day >= longAway)
    sendMail(p, '欢迎回来', '勇士，好久不见！村里的大家一直惦记着你。带上这些补给，我们接着冒险吧！', welcomeBack);
}

/** Begins the stamina's period anew if the clock was set back. None would regenerate until the clock had caught up. */
export function due(p: Player): void {
  if (plain(p).vit.at > now()) p.vit.at = now();
}

/** The default avatar, and those of the heroes owned. */
const avatars = (p: Player): number[] => rows('Head').flatMap(({ Id }) => (Id === 300 || p.heroes[Id] ? [Id] : []));

const gateNotice = ({ NoticeId, Title, Info, NoticeTime }: ServerNotice): Notice => ({ NoticeId, Title, Info, NoticeTime });

const serverList = (x: Context): ServerInfo[] =>
  servers.map(({ id, name, tag, closed }) => ({
    ServerId: id,
    ServerName: name,
    ServerTag: tag,
    ServerUrl: `${x.origin}/game/${id}`,
    OpenTime: x.world.opened,
    UseStatus: 1,
    MainTainStatus: closed === 'maintenance' ? 2 : 1,
    ServiceStatus: 1,
  }));

/** Name, portrait and numbers of the player. */
export const userData = (p: Player) => ({
  UserId: p.userId,
  OpenId: p.openId,
  PlayerId: String(p.userId),
  UserName: p.name,
  CreateIp: '',
  LoginIp: '',
  LanguageCode: 'zh_cn',
  ServerId: p.serverId,
  AvatarId: p.avatar,
  UserStat: 1,
  CreateTime: p.created,
  LoginTime: p.login,
  UserShowId: String(p.userId),
});
