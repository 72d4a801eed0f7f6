import { grounds, int, refs, table } from './columns';
import { fighter } from './fighter';
import { elderLine, timeLine } from './MonsterTimeLine';
import { fixed } from './rules';
import { Stage } from './Stage';

/** Each boss casts like the boss or an elder of a region. */
const bosses = [
  { avatar: 900, region: 1, line: elderLine(1, 0) },
  { avatar: 300, region: 1 },
  { avatar: 301, region: 2 },
  { avatar: 302, region: 3 },
  { avatar: 303, region: 4 },
  { avatar: 304, region: 5 },
  { avatar: 305, region: 4, line: elderLine(4, 0) },
];

/**
 * One row for each boss and difficulty of the boss trial.
 */
export const BossTrialMonster = table(
  'BossTrialMonster',
  {
    Id: int,
    /** 1 to 4. */
    Difficulty: int,
    ...fighter,
    /** BossBuff rows. */
    Buff: refs('BossBuff'),
    /** Background names. */
    Map: grounds,
  },
  bosses.flatMap(({ avatar, region, line = region }, index) =>
    [1, 2, 3, 4].map((difficulty) => ({
      Id: 10 * avatar + difficulty,
      Difficulty: difficulty,
      Avatar: avatar,
      Atk: 80,
      // Some 35 seconds of a usual hero's damage.
      Hp: 20000,
      CD: 15000,
      TimeLine: [timeLine(line)],
      // One more buff for each difficulty. The last difficulty adds immunity to an element, except the hero's own.
      Buff: [1 + (index % 6), 1 + ((index + 2) % 6), 8 + ((index + 3) % 5)].slice(0, difficulty - 1),
      Map: Stage.rows[12 * region - 1]?.Map,
    })),
  ),
);

fixed(BossTrialMonster, [9001], 'the first boss');
