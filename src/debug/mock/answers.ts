import type { Msg_Protocol } from '../../../content/proto/routes';
import { E_Switch } from '../../../content/vocabulary';
import type { Messages } from '../../auto/messages';
import { Cfg, DATE, fm } from '../../framework';
import { REQ } from '../../network/REQ';
import { equipment, gems, slots } from './belongings';

type Entry = (typeof Msg_Protocol)[keyof typeof Msg_Protocol];
type Part<T> = T extends (infer U)[] ? Part<U>[] : T extends object ? { [K in keyof T]?: Part<T[K]> } : T;
type Message<Name> = Name extends keyof Messages ? Messages[Name] : undefined;
/** Fields that an answer lacks count as 0 or empty. */
type Answers = { readonly [E in Entry as E['Req']]?: (body: Message<E['CS']>) => Part<Message<E['SC']>> };

export const account = { UserId: 22, OpenId: 'mwq7', UserName: 'demomwq7', LanguageCode: 'zh-cn', ServerId: 1, AvatarId: 300, UserStat: 1 };
/** The highest stage that the account has won. All its chests are claimed. */
const WON = 7;
const cores = [20001, 30001, 40001, 50001];
/** A pet and its skill have the same id. */
const pets = () => Cfg.allArr('Pet').map(({ Id }) => ({ ConfId: Id, PetSkill: Id }));
const levels = cores.map((CoreBaseId, i) => ({ CoreBaseId, Level: i + 1 }));

const strength = { A: 148, ATK: 152, H: 1000, HP: 1040, CritDmgCF: 5200, WeaponTarget: 60001, CoreList: levels };
/** Teammate and opponent. */
const other = { AvatarId: 300, WearHero: 300, WearUmbrix: 1, Power: 100, Name: 'demomwq8' };

const items = (...pairs: [ItemId: number, ItemCount: number][]) => pairs.map(([ItemId, ItemCount]) => ({ ItemId, ItemCount }));
const seconds = (date: Date): number => Math.floor(date.getTime() / 1000);

const goods = (ShopId: number, price: number, LimitCount: number) => ({
  ShopId,
  Reward: items([1, 1000 * ShopId]),
  Consume: items([2, price]),
  LimitCount,
});

/** The piece with new attributes, which wait to be saved. */
function rerolled(ulid: string) {
  const attributes = [
    { Type: 1, Value: 3 },
    { Type: 3, Value: 20 },
    { Type: 5, Value: 14 },
  ];
  return { EquipNew: { ...equipment().find(({ Ulid }) => Ulid === ulid), Ulid: ulid, Atk: 20, NewAttr: attributes } };
}

/** Answers by route. There is only one account, and its progress is not saved. */
export const answers: Answers = {
  'account.login': () => ({ OpenId: account.OpenId }),
  'account.get.server': () => ({ ServerList: [{ ServerId: 1, ServerName: '单机', ServerTag: 4 }], MyLastServer: 1, MyServerList: [1] }),
  'account.enter.server': () => ({ Result: 1 }),
  'login.login': () => ({ UserData: { ...account, LoginTime: seconds(new Date()) } }),

  'login.get.time': () => {
    const now = new Date();
    const midnight = new Date(now).setHours(24, 0, 0, 0);
    return { DateTimeNow: now.toLocaleString('zh-CN'), Timestamp: seconds(now), CorssDayTimeStamp: seconds(new Date(midnight)) };
  },

  'main.scene': () => ({
    UserId: account.UserId,
    UserInfo: { Level: 1, Diamon: 100, Coin: 1000, Power: 10, MaxPower: 50, LastVitRefreshTime: DATE.sec, Stage: WON + 1, MaxStage: WON },
    ItemList: items([1, 1000], [2, 100]),
    EquipPart: { TakeWear: 1, EquipPart: slots() },
    EquipList: equipment(),
    RuneList: gems(),
    PetWear: { TakeWear: 1, Pet: pets()[0] ?? {} },
    MinS: 1,
    MinQ: 1,
    Hero: 300,
    Umbrix: 1,
    ServerFlag: 1,
    UseCoreList: cores,
    UnlockScene: Cfg.allArr('FunctionEnabled').map(({ Id }) => Id),
    ConfigList: [{ systemKey: E_Switch.Testers, ConfigValue: '1' }],
  }),

  'chapter.choose': ({ StartIndex, Limit }) => ({
    ChapterList: Array.from({ length: Limit }, (_, i) => {
      const Stage = StartIndex + i;
      const chests = { Award1: items([1, 100]), Award2: items([1, 200]), Award3: items([2, 10]) };
      return Stage > WON ? { Stage, ...chests } : { Stage, ...chests, MaxProgress: 100, MaxBlood: 10000, AwardStatus: [1, 1, 1] };
    }),
  }),

  'player.attr.info': () => ({ attr: strength }),

  'battle.level.data': () => ({ StageId: 1, BoosConf: { StartArea: [20, 38, 56], Mosnters: [1021, 2021, 3021] } }),

  'equip.refine': ({ EquipUlid }) => rerolled(EquipUlid),

  'pet.page': () => ({
    PetList: pets().map((pet, i) => ({ ...pet, Star: i < 2 ? 1 : 0, IsWear: i ? 0 : 1 })),
  }),

  'core.page': () => ({
    CoreList: levels.map(({ CoreBaseId, Level }) => ({
      CoreId: CoreBaseId,
      Level,
      CritDmgInc: 1000 * Level,
      Consume: items([1, 10], [2, 10]),
    })),
    UseCoreList: cores,
  }),

  'shop.limit.page': () => ({ LimitList: [goods(1, 80, 5), goods(2, 150, 3), goods(3, 180, 5)] }),

  'team.battle.info': () => ({ StageId: 1 }),
  'team.battle.random.team': () => ({ Teammate: { ...other, InvitePlayerId: 'mwq8' } }),
  'team.battle.start': ({ StageId }) => ({ StageId, Attr: strength, TeammateAttr: strength }),
  'talent.fight.start': () => ({ StageId: 1 }),
  'pvp.get.opponents': () => ({ rank_data: [{ ...other, enemyUserId: 23 }] }),
  'pvp.battle.start': () => ({ Attr: strength, EnemyAttr: strength }),

  'task.page': ({ Type }) => {
    const kinds = Cfg.allArr('TaskTypeDesc').map(({ Id }) => Id);
    if (Type === 1) return { Type, TaskInfo: [{ Id: 3, TaskType: Cfg.get('GuideTask', 3)?.TaskType ?? 0, Status: 1, Value: 1, Max: 3 }] };
    const chests = [items([25, 1]), items([99, 2]), items([1, 200]), items([2, 50], [24, 2])];
    return {
      Type,
      TaskInfo: [0, 0, 1, 1, 2].map((Status, i) => ({ Id: i + 1, TaskType: kinds[i] ?? 0, Status, Value: 1, Max: 3 })),
      ProgressAwards: chests.map((Award, i) => ({ Award, Status: 1, Pos: 25 * (i + 1) })),
    };
  },
};

/** One slot, or all of them for type 0, after an upgrade. */
const upgraded = (type: number) => slots().flatMap((slot) => (type && slot.EquipType !== type ? [] : [{ ...slot, Level: type ? 30 : 45 }]));

/** Answers to requests that are no routes. Testers ask for them in the console: `desk.ask('equip.preset', { EquipGroupId: 2 })`. */
export const others: { readonly [id in REQ]?: (body: { EquipGroupId: number; EquipType: number; Ulid: string }) => object } = {
  [REQ.EquipPreset]: ({ EquipGroupId }) => ({ CurEquipGroupId: EquipGroupId }),
  [REQ.EquipEnhance]: ({ EquipType }) => ({ UserWear: { TakeWear: 2, EquipPart: upgraded(EquipType) }, CostItem: [], LeftItem: [] }),
  [REQ.EquipPromote]: ({ Ulid }) => rerolled(Ulid),
  [REQ.EquipDecompose]: () => ({ uids: [7] }),
  [REQ.EquipGemMerge]: () => ({ RuneList: gems().slice(-2), RuneListRemove: gems().slice(0, 10) }),
  [REQ.HeroTalent]: () => ({ talentLv: fm.heroCtrl.talentLv + 1 }),
};
