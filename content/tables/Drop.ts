import { CoreBase } from './CoreBase';
import { int, pairs, server, table } from './columns';
import { Quality } from './Quality';
import { must } from './rules';

/** A group of prizes with a line of its own in the lists of odds. */
export interface Prize {
  quality: number;
  text: string;
  /** Triples [item id, count, weight], weights in 1/10000. */
  entries: number[][];
}

const gems = (quality: number, weight: number): number[][] => [1, 2, 3, 4, 5, 6].map((slot) => [200000 + 100 * slot + quality, 1, weight]);
export const shardsOf = (quality: number): number[] => CoreBase.rows.flatMap((core) => (core.Quality === quality && core.PetShard) || []);
const shards = (quality: number, count: number, weight: number): Prize => ({
  quality,
  text: `${Quality.rows.find(({ Id }) => Id === quality)?.Name}核心碎片${count > 1 ? `×${count}` : ''}`,
  entries: shardsOf(quality).map((shard) => [shard, count, weight]),
});

/** Prizes by draw: normal and advanced box, heroes, nature summon, pets. */
export const prizes: Record<number, Prize[]> = {
  1: [
    { quality: 3, text: '稀有宝石', entries: gems(3, 30) },
    { quality: 2, text: '精良宝石', entries: gems(2, 200) },
    { quality: 1, text: '普通宝石', entries: gems(1, 700) },
    {
      quality: 2,
      text: '强化石、升品石、宝石粉、金币',
      entries: [
        [11, 30, 1500],
        [12, 10, 1000],
        [16, 15, 1000],
        [1, 5000, 920],
      ],
    },
  ],
  2: [
    { quality: 6, text: '神话宝石', entries: gems(6, 10) },
    { quality: 5, text: '传说宝石', entries: gems(5, 50) },
    { quality: 4, text: '史诗宝石', entries: gems(4, 250) },
    { quality: 3, text: '稀有宝石', entries: gems(3, 700) },
    { quality: 5, text: '武器精魄', entries: [[18, 1, 440]] },
    {
      quality: 4,
      text: '洗练石、升品石、英雄碎片',
      entries: [
        [13, 5, 1500],
        [12, 60, 1200],
        [50, 5, 800],
      ],
    },
  ],
  4: [
    {
      quality: 3,
      text: '材料',
      entries: [
        [14, 10, 2000],
        [50, 5, 1500],
        [12, 20, 1520],
      ],
    },
    {
      quality: 4,
      text: '英雄碎片',
      entries: [
        [3300, 3, 1200],
        [3301, 3, 1100],
        [3302, 3, 1100],
        [3500, 2, 600],
        [3600, 1, 600],
      ],
    },
    {
      quality: 4,
      text: '史诗英雄',
      entries: [
        [301, 1, 150],
        [302, 1, 150],
      ],
    },
    { quality: 5, text: '传说英雄', entries: [[500, 1, 60]] },
    { quality: 6, text: '神话英雄', entries: [[600, 1, 20]] },
  ],
  5: [shards(3, 2, 1695), shards(4, 2, 350), shards(5, 1, 120), shards(6, 1, 50)],
  6: [
    {
      quality: 3,
      text: '核心精华、宝石粉',
      entries: [
        [17, 30, 2000],
        [16, 20, 1790],
      ],
    },
    shards(4, 3, 390),
    {
      quality: 4,
      text: '宠物、宠物饼干',
      entries: [
        [201, 1, 700],
        [202, 1, 450],
        [203, 1, 450],
        [204, 1, 150],
        [19, 1, 250],
      ],
    },
    shards(5, 2, 230),
    shards(6, 2, 100),
  ],
};

/**
 * One row for each weighted list of results.
 *
 * - a gem comes with an effect of its own; a hero owned already turns into his ReplaceItem
 */
export const Drop = table(
  'Drop',
  {
    Id: int,
    /** Triples [item id, count, weight]. */
    Reward: server(pairs('Item')),
  },
  Object.entries(prizes).map(([id, list]) => ({ Id: Number(id), Reward: list.flatMap(({ entries }) => entries) })),
);

must(
  Drop,
  'Reward',
  'weights that add up to 10000: players are told them as chances',
  ({ Reward }) => Reward.reduce((sum, [, , weight = 0]) => sum + weight, 0) === 10000,
);
