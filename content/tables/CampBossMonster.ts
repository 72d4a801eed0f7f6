import { grounds, int, table } from './columns';
import { fighter } from './fighter';
import { elderLine, timeLine } from './MonsterTimeLine';
import { Stage } from './Stage';

/**
 * One row for each guild boss.
 */
export const CampBossMonster = table(
  'CampBossMonster',
  {
    Id: int,
    ...fighter,
    /** Background names. */
    Map: grounds,
    /** Seconds of the fight. */
    TimeLimit: int,
  },
  [
    { avatar: 301, region: 2 },
    { avatar: 302, region: 3 },
    { avatar: 303, region: 4 },
    { avatar: 304, region: 5 },
    { avatar: 305, region: 4, line: elderLine(4, 0) },
  ].map(({ avatar, region, line = region }) => ({
    Id: avatar,
    Avatar: avatar,
    Atk: 120,
    Hp: 100000,
    CD: 15000,
    TimeLine: [timeLine(line)],
    Map: Stage.rows[12 * region - 1]?.Map,
    TimeLimit: 90,
  })),
);
