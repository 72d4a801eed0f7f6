import { WHOLE } from '../../content/units';
import { E_GlobalConfigKey, E_ItemId, E_RewardStatus } from '../../content/vocabulary';
import type { LevelShop } from '../../src/auto/messages';
import {
  areasOf,
  attributes,
  chestKey,
  count,
  counter,
  countKills,
  endFight,
  grant,
  hasBegun,
  held,
  int,
  itemList,
  type Kept,
  minorsOn,
  monsterLooks,
  once,
  type Pairs,
  type Player,
  passable,
  Reason,
  Refusal,
  type Row,
  type Rules,
  resource,
  row,
  setting,
  settings,
  share,
  spend,
  stageRow,
  startFight,
  status,
  sum,
  Task,
  Video,
} from '../core';
import { meet } from './island';
import { levelGifts } from './shops';

/** Reward of the first win. Earlier the player must own nothing, because the first battle runs before the client has loaded the bag. */
const firstWin: Pairs = [
  [E_ItemId.Gold, 5000],
  [E_ItemId.Diamond, 300],
  [E_ItemId.Rename, 1],
  // For the first draw: the guide leads to it as soon as it is unlocked.
  [E_ItemId.Draw2Ticket, 1],
];

/** Added to the reward if the very first battle is lost: the price of the hero's next level, the first way to become stronger. */
const firstDefeat = (p: Player): Pairs => (p.isNew && counter(p, Task.LevelBattle) === 1 ? row('HeroLevelUp', 2).Consume : []);

export const fields = {
  /** By stage number: best progress in percent, best life left in 1/10000. */
  stages: {} as Record<number, { progress: number; blood: number }>,
};
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {
    /** Reward of the last stage, won or lost. A video gives it again. */
    lastReward?: Pairs;
  }
}

/** For testers: every stage up to the highest is won, some with little life left. */
export function grown(p: Player): void {
  for (let stage = 1; stage <= p.maxStage; stage++)
    p.stages[stage] = { progress: 100, blood: settings(E_GlobalConfigKey.LevelBoxConfition)[stage % 3] ?? WHOLE };
}

export const routes = {
  'battle.level.start'(p, { StageId }, x) {
    const stage = row('Stage', StageId);
    if (stage.Stage > p.maxStage + 1 && !x.testMode) throw new Refusal('IS_UNLOCK');
    // Until it is won, the first battle begins by itself at the login, also without stamina.
    const price = p.isNew ? Math.min(stage.Power, held(p, E_ItemId.Energy)) : stage.Power;
    if (!hasBegun(p, 'stage', stage.Id)) spend(p, [[E_ItemId.Energy, price]], Reason.None);
    startFight(p, 'stage', stage.Id);
    return battleData(p, stage);
  },

  'player.attr.info': (p) => ({ attr: attributes(p) }),

  'player.attr.temp'(p, { TempId }) {
    const hero = row('TryPlay', TempId).HeroId || p.hero;
    // A trial hero is at least as strong as the hero in use.
    const [own, lent] = [p.heroes[p.hero], p.heroes[hero]];
    const level = Math.max(own?.level ?? 1, lent?.level ?? 1);
    const star = Math.max(own?.star ?? 0, lent?.star ?? 0);
    return { attr: attributes({ ...p, hero, heroes: { ...p.heroes, [hero]: { level, star } } }) };
  },

  'battle.check.reward'(_p, { StageId, Progress, MaxProgress }) {
    return { Reward: itemList(share(row('Stage', StageId).Reward, part(Progress, MaxProgress))) };
  },

  'battle.level.result'(p, { StageId, Result, Progress, MaxProgress, Blood, MonsterKill, Codex }, x) {
    const stage = row('Stage', StageId);
    const won = int(Result, 0, 1) === 1;
    const claimed = won ? 1 : part(Progress, MaxProgress);
    int(Blood, 0, WHOLE);
    return endFight(p, 'stage', stage.Id, (seconds) => {
      // Testers can win at once.
      const possible = x.testMode ? 1 : passable(areasOf(stage.Id), seconds, [p]);
      if (won && possible < 1) throw new Refusal('战斗结果异常');
      const reached = Math.min(claimed, possible);
      const record = p.stages[stage.Stage] ?? { progress: 0, blood: 0 };
      p.stages[stage.Stage] = {
        progress: Math.max(record.progress, Math.floor(reached * 100)),
        blood: won ? Math.max(record.blood, Blood) : record.blood,
      };
      count(p, Task.LevelBattle);
      countMonsters(p, stage, MonsterKill, Codex);

      const reward = sum([...share(stage.Reward, reached), ...(won ? [] : firstDefeat(p))]);
      p.lastReward = reward;
      grant(p, reward, Reason.LevelResult);
      if (won) {
        p.maxStage = Math.max(p.maxStage, stage.Stage);
        x.world.firstClear[stage.Stage] ??= p.userId;
        if (p.isNew) grant(p, firstWin, Reason.NewRoleAward);
        p.isNew = false;
      }
      return { Reward: itemList(reward), Resource: resource(p), LevelPassGift: won ? undefined : stageGift(p) };
    });
  },

  'chapter.choose'(p, { StartIndex, Limit }) {
    const from = int(StartIndex, 1, setting(E_GlobalConfigKey.MaxStage));
    const to = Math.min(setting(E_GlobalConfigKey.MaxStage), from + int(Limit, 1, 100) - 1);
    return { ChapterList: Array.from({ length: to - from + 1 }, (_, i) => chapter(p, from + i)) };
  },

  'chapter.get.reward'(p, { Stage }) {
    return { AwardIndex: takeChests(p, [Stage]).map((chest) => chest.index) };
  },

  'chapter.get.all.reward'(p) {
    const chests = takeChests(p, Object.keys(p.stages).map(Number));
    const stages = [...new Set(chests.map((chest) => chest.stage))];
    return {
      RewardList: stages.map((stage) => ({
        StageId: stageRow(stage)?.Id ?? 0,
        AwardIndex: chests.filter((chest) => chest.stage === stage).map((chest) => chest.index),
      })),
    };
  },

  'chapter.check.reward': (_p, { StageId }) => ({ Reward: itemList(row('Stage', StageId).Reward) }),
} satisfies Rules;

export const videos = {
  [Video.DoubleLevelReward](p: Player) {
    if (!p.lastReward?.length) throw new Refusal('CAN_NOT_GET_REWARD');
    grant(p, p.lastReward, Reason.VideoDobleAward);
    count(p, Task.StageDoubleReward);
    delete p.lastReward;
  },
};

/** Counts kills for tasks and adds new looks of monsters to the codex, both limited to what the stage contains. */
export function countMonsters(p: Player, stage: Row<'Stage'>, kills: number, looks: number[]): void {
  const there = monsterLooks(stage);
  const seen = looks.filter((look) => there.has(look));
  meet(p, seen);
  countKills(p, kills, minorsOn(areasOf(stage.Id)));
}

/** Reached share of a stage, 0 to 1. */
export const part = (progress: number, all: number): number => int(progress, 0, int(all, 1, WHOLE)) / all;

/** Lines of the field as messages carry them. */
export const areaList = (areas: Row<'Area'>[]) =>
  areas.map((area) => ({
    ...area,
    PropNum: area.PropNum.map((row) => ({ row })),
    MinorConfig: area.MinorConfig.map((row) => ({ row })),
    BossConf: area.BossConfig,
  }));

/** Everything from which the client builds a stage. */
function battleData(p: Player, stage: Row<'Stage'>) {
  const areas = areasOf(stage.Id);
  const bosses = areas.filter((area) => area.BossConfig.length);
  return {
    StageId: stage.Id,
    BoosConf: { StartArea: bosses.map((area) => area.Area), Mosnters: bosses.map((area) => area.BossConfig[0] ?? 0) },
    StageLength: areas.length,
    MonsterGroupPool: stage.MonsterGroupPool,
    MapSkillIds: stage.MapSkillIds,
    BossAtkCF: WHOLE,
    BossHpCF: WHOLE,
    AreaList: areaList(areas),
    UseCoreList: p.team,
  };
}

const awards = (stage: number): Pairs[] => {
  const row = stageRow(stage);
  return row ? [row.Award1, row.Award2, row.Award3] : [];
};

/** Status of a chest, which needs a certain share of life left at the best win. */
function chestStatus(p: Player, stage: number, chest: number): number {
  const blood = p.stages[stage]?.blood ?? 0;
  return status(blood > 0 && blood >= (settings(E_GlobalConfigKey.LevelBoxConfition)[chest] ?? WHOLE), counter(p, chestKey(stage, chest)));
}

/** Takes every earned chest of the stages. */
function takeChests(p: Player, stages: number[]): { stage: number; index: number }[] {
  const chests = stages
    .flatMap((stage) => awards(stage).map((award, index) => ({ stage, index, award })))
    .filter(({ stage, index }) => chestStatus(p, stage, index) === E_RewardStatus.Claimable);
  if (!chests.length) throw new Refusal('CAN_NOT_GET_REWARD');
  for (const { stage, index } of chests) {
    once(p, chestKey(stage, index));
    if (index === 2) count(p, Task.StageBox3);
  }
  grant(
    p,
    chests.flatMap(({ award }) => award),
    Reason.ChapterReward,
  );
  return chests;
}

function chapter(p: Player, stage: number) {
  const { progress, blood } = p.stages[stage] ?? { progress: 0, blood: 0 };
  const [first = [], second = [], third = []] = awards(stage);
  return {
    Stage: stage,
    MaxProgress: progress,
    AwardStatus: [0, 1, 2].map((chest) => (chestStatus(p, stage, chest) === E_RewardStatus.Claimed ? 1 : 0)),
    Award1: itemList(first),
    Award2: itemList(second),
    Award3: itemList(third),
    MaxBlood: blood,
    IsPaid: hasBegun(p, 'stage', stageRow(stage)?.Id ?? 0) ? 1 : 0,
  };
}

/** The gift offered after a loss: the newest unlocked one that can still be bought. */
const stageGift = (p: Player): LevelShop | undefined =>
  levelGifts(p).findLast(({ UnlockStat, BuyCount, LimitCount }) => UnlockStat && BuyCount < LimitCount);
