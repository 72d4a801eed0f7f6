import { CHAIN_GROUPS, E_ActGroup, E_OpenId, E_Switch } from '../../content/vocabulary';
import type { ActivityInfo } from '../../src/auto/messages';
import {
  allVideosLeft,
  attributeList,
  counter,
  find,
  gemInfo,
  grant,
  type Kept,
  offersOf,
  once,
  type Player,
  Privilege,
  petAttributes,
  pieceInfo,
  plain,
  power,
  privilege,
  Reason,
  Refusal,
  type Rules,
  resource,
  row,
  rows,
  runningActivities,
  serverFlag,
  setLevel,
  stamina,
  staminaCap,
  Video,
  videosLeft,
  watch,
  wearInfo,
} from '../core';
import { userData } from './account';
import { firstRechargeIsOver } from './firstRecharge';
import { chainIsOver } from './giftChains';
import { talents } from './heroes';
import { codex } from './island';
import { passesAreOver } from './passes';
import { patrolRecord } from './patrol';
import { pushOffer } from './randomGifts';
import { privilegeStatus, waitingGifts } from './recharge';
import { mainTask } from './tasks';
import { drawsAreOver } from './thousandDraws';
import { signIsOver } from './weekSign';

/** Videos whose reward the client gives itself. The server only counts them. */
export const videos = {
  [Video.BattleChooseSkill]: () => {},
  [Video.Fuli]: () => {},
  [Video.LunPan]: () => {},
  [Video.HeroUse]: () => {},
  [Video.BossChooseSkill]: () => {},
};

export const fields = {
  /** Row of the guide; -1 = finished. */
  guide: () => rows('Guide')[0]?.Id ?? 0,
  /** Heroes whose ultimate is switched off. */
  ultimatesOff: [] as number[],
};
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

/** For testers: the guide is finished. */
export function grown(p: Player): void {
  p.guide = -1;
}

export const routes = {
  'main.scene'(player, _body, x) {
    pushOffer(player, x);
    // The client requests the snapshot again after a lost answer, for instance to a new name.
    x.push(player, 'login.push', { UserData: userData(player) });
    const p = plain(player);
    const { Power, ATK, HP } = power(p);
    return {
      UserId: p.userId,
      UserInfo: userInfo(p),
      ItemList: Object.entries(p.items).map(([id, n]) => ({ ItemId: Number(id), ItemCount: n })),
      EquipPart: wearInfo(p),
      EquipList: Object.keys(p.equips).map((id) => pieceInfo(p, id)),
      RuneList: Object.keys(p.gems).map((id) => gemInfo(p, id)),
      PetWear: petWear(p),
      Talent: talents(p, 'Talent'),
      Talent2: talents(p, 'Talent2'),
      Hero: p.hero,
      Umbrix: p.weapon,
      ActivityList: runningActivities(p, x.world.opened).filter((act) => !isSoldOut(p, act)),
      UserTrigger: { UserId: p.userId, OnLineTrigger: [] },
      userPatrol: patrolRecord(p),
      PrivilegeList: rows('PrivilegeCard').map((card) => privilegeStatus(p, card)),
      ConfigList: Object.entries({ ...x.world.switches, [E_Switch.Testers]: x.testMode ? 1 : 2 }).map(([key, on]) => ({
        systemKey: Number(key),
        ConfigValue: String(on),
        Desc: '',
      })),
      Power,
      ATK,
      HP,
      GuideId: p.guide,
      TaskInfo: mainTask(p),
      // The sign-in has no activity that could end: its entrance stays for as long as its function is listed.
      UnlockScene: p.unlocked.filter((id) => id !== E_OpenId.SevenDaySign || !signIsOver(p)),
      UnlockGift: giftsTaken(p),
      RedList: x.reds(p),
      NextOnlineGift: 0,
      ActivityIdRedList: [],
      ServerFlag: serverFlag,
      VideoJump: 0,
      VideoLeftTimeList: allVideosLeft(p),
      GuildId: p.guildId,
      HeroCloseList: p.ultimatesOff,
      UseCoreList: p.team,
      // Stand last, because adding fields to a spread object is slow.
      ...waitingGifts(p),
      ...setLevel(p),
      ...codex(p),
    };
  },

  'main.change.guid'(p, { NewGuid }) {
    p.guide = NewGuid === -1 ? NewGuid : row('Guide', NewGuid).Id;
  },

  'main.unlock.gift'(p) {
    const taken = giftsTaken(p);
    const gifts = rows('FunctionEnabled').filter((f) => f.DisplayReward.length && p.unlocked.includes(f.Id) && !taken.includes(f.Id));
    for (const { Id } of gifts) once(p, giftKey(Id));
    grant(
      p,
      gifts.flatMap((f) => f.DisplayReward),
      Reason.UnlockGift,
    );
    return { AwardIndex: giftsTaken(p) };
  },

  'main.change.super.hero'(p, { HeroIdList }) {
    const heroes = HeroIdList.filter((id) => id !== -1);
    if (heroes.some((id) => !p.heroes[id])) throw new Refusal('DATA_NOT_FOUND');
    p.ultimatesOff = [...new Set(heroes)];
  },

  'video.jump': (p, { VideoType }) => ({
    Jump: privilege(p, Privilege.NoAd) ? 1 : 0,
    LeftTime: videosLeft(p, VideoType),
  }),

  'video.get.reward'(p, { VideoType, ActivityId }, x) {
    watch(p, VideoType);
    const reward = x.videos[VideoType];
    if (!reward) throw new Refusal('功能未开启');
    reward(p, x, ActivityId);
  },
} satisfies Rules;

/** Whether an activity has nothing left for the player. The client would still show its entrance, and open some offers every day. */
function isSoldOut(p: Player, act: ActivityInfo): boolean {
  if (CHAIN_GROUPS.includes(act.Group)) return chainIsOver(p, act);
  if (act.Group === E_ActGroup.ThousandDraw) return drawsAreOver(p);
  if (act.Group === E_ActGroup.FirstRecharge) return firstRechargeIsOver(p);
  if (act.Group === E_ActGroup.Pass) return passesAreOver(p);
  if (act.Group === E_ActGroup.PiggyBank) return p.pig.bought;
  return act.Group === E_ActGroup.Limit && offersOf(p, act).every(({ BuyCount, LimitCount }) => LimitCount && BuyCount >= LimitCount);
}

const giftKey = (id: number): string => `unlock:${id}`;

/** Functions whose unlock gift was taken. */
const giftsTaken = (p: Player): number[] => rows('FunctionEnabled').flatMap(({ Id }) => (counter(p, giftKey(Id)) ? [Id] : []));

function userInfo(p: Player) {
  const { n, at } = stamina(p);
  return {
    Level: p.level,
    Exp: p.exp,
    Power: n,
    MaxPower: staminaCap(p),
    LastVitRefreshTime: at,
    Stage: p.maxStage + 1,
    CurProgress: p.stages[p.maxStage + 1]?.progress ?? 0,
    MainTask: mainTask(p).Id,
    MaxStage: p.maxStage,
    MaxStageDict: [{ StageType: 1, MaxStage: p.maxStage }],
    ...resource(p),
  };
}

function petWear(p: Player) {
  const star = p.pets[p.pet] ?? 0;
  const skill = find('PetSkill', find('Pet', p.pet)?.PetSkill ?? 0)?.SkillEntry[star];
  return {
    TakeWear: p.petPreset,
    Skills: p.petSkills.map((SkillId, i) => ({ TakeWear: i + 1, SkillId })),
    Pet: { ConfId: p.pet, ExtraAttr: attributeList(petAttributes(p.pet, star)), SkillEntry: skill ? [skill] : [] },
  };
}
