import { DRAGON_LAYER, WHOLE } from '../../content/units';
import { E_OpenId } from '../../content/vocabulary';
import type { RankDatas } from '../../src/auto/messages';
import { E_RankType } from '../../src/modules/Rank/E_Rank';
import {
  type Claim,
  type Context,
  claimAll,
  claimStatus,
  claimWaits,
  hash,
  int,
  itemList,
  longAway,
  now,
  type Player,
  Reason,
  Red,
  Refusal,
  type Row,
  type Rules,
  rows,
} from '../core';
import { trialScore } from './bosses';
import { flipScore } from './flip';
import { guildDamage } from './guildBoss';

type Who = Readonly<Player>;

const shown = 100;
/** Number of floors won. For simulated players it follows from the highest stage won. */
const floors = ({ sim, userId, maxStage, best, unlocked }: Who, key: 'talent' | 'pet', openId: E_OpenId): number => {
  if (!sim) return best[key] ?? 0;
  return unlocked.includes(openId) ? Math.floor((maxStage / 3) * (0.6 + 0.4 * hash(userId, openId))) : 0;
};

function dragonScore({ sim, userId, maxStage, best }: Who): number {
  if (!sim) return best.dragon ?? 0;
  const depth = (maxStage / 6) * (0.7 + 0.3 * hash(userId, DRAGON_LAYER));
  return depth < 1 ? 0 : Math.floor(depth) * DRAGON_LAYER + Math.floor((depth % 1) * WHOLE);
}

/** Score of a player by type of leaderboard; 0 = not on it. `viewer` is the player who looks at the board. */
const scores: Readonly<Record<number, (who: Who, viewer: Who) => number>> = {
  [E_RankType.Stage]: ({ maxStage }) => maxStage,
  [E_RankType.BoosTrial]: (who) => trialScore(who),
  [E_RankType.Dragon]: dragonScore,
  [E_RankType.FlipCard]: (who, { flip }) => flipScore(who, flip),
  [E_RankType.TalentChallenge]: (who) => floors(who, 'talent', E_OpenId.TalentChallenge),
  [E_RankType.PetChallenge]: (who) => floors(who, 'pet', E_OpenId.PetChallenge),
  [E_RankType.CampBossMember]: guildDamage,
};

/** An entry of any leaderboard. */
export const rankRow = (who: Who, Rank: number, Score: number): RankDatas => ({
  Rank,
  AvatarId: who.avatar,
  Name: who.name,
  Score,
  WearHero: who.hero,
  WearUmbrix: who.weapon,
  WearPet: who.pet,
  PlayerId: String(who.userId),
});

export const reds = {
  [Red.RankReward]: (p: Player) =>
    p.unlocked.includes(E_OpenId.Rank) && rows('FirstClearRank').some((row) => claimWaits(p, firstClaim(p, row))),
};

export const routes = {
  'island.rank.page'(p, { Type }, x) {
    const score = scores[Type];
    if (!score) throw new Refusal('RANK_NOT_DATA');
    const board = [...x.people.values()]
      // Those who have been away for longer are in memory only after somebody has asked for them: they would come and go.
      .filter(({ sim, seen }) => sim || seen > now() - longAway)
      .map((who) => ({ who, score: score(who, p) }))
      .filter((entry) => entry.score > 0)
      .sort((a, b) => b.score - a.score || a.who.userId - b.who.userId);
    const place = board.findIndex(({ who }) => who.userId === p.userId);
    return {
      RankList: board.slice(0, shown).map((entry, i) => rankRow(entry.who, i + 1, entry.score)),
      SelfRank: rankRow(p, place + 1, score(p, p)),
    };
  },

  'island.rank.stage': (p, _body, x) => ({
    FirstPassList: rows('FirstClearRank').map((row) => {
      const first = firstThere(row.Stage, x);
      return {
        AvatarId: first?.avatar ?? 0,
        Name: first?.name ?? '虚位以待',
        Score: row.Stage,
        Reward: itemList(row.Reward),
        State: claimStatus(p, firstClaim(p, row)),
      };
    }),
  }),

  'island.rank.stage.award'(p, { Type }) {
    int(Type, 1, 1);
    claimAll(
      p,
      rows('FirstClearRank').map((row) => firstClaim(p, row)),
    );
  },
} satisfies Rules;

/** The reward for a stage that somebody has won first. It is for all who have won the stage. */
const firstClaim = (p: Player, { Id, Stage, Reward }: Row<'FirstClearRank'>): Claim => ({
  key: `first:${Id}`,
  ready: p.maxStage >= Stage,
  reward: Reward,
  reason: Reason.GetRankStageAward,
});

/**
 * The first winner of a stage: a simulated player if one has won it, otherwise the player in `firstClear`. If he has deleted his
 * character, another winner takes his place.
 */
function firstThere(stage: number, { people, world }: Context): Who | undefined {
  const winners = [...people.values()].filter(({ maxStage }) => maxStage >= stage);
  const early = winners.filter(({ sim }) => sim).sort((a, b) => hash(a.userId, stage) - hash(b.userId, stage));
  return early[0] ?? people.get(world.firstClear[stage] ?? 0) ?? winners[0];
}
