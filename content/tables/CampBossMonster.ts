import { int, intRows, ints, pairs, ref, refs, table, texts } from './columns';
import { elderLine, timeLine } from './MonsterTimeLine';
import { Stage } from './Stage';

/**
 * One row for each guild boss.
 */
export const CampBossMonster = table(
  'CampBossMonster',
  {
    Id: int,
    /** Pokedex row: look and kind. */
    Avatar: ref('Pokedex'),
    /** Attack. */
    Atk: int,
    /** Life. */
    Hp: int,
    /** Attack interval, 1/10000 s. */
    CD: int,
    /** Pairs [ElementResistance row, value in 1/10000]. */
    ElementResistance: pairs('ElementResistance'),
    /** Attribute ids 52 to 57. */
    ElementImmune: ints,
    /** Buff rows without effect on it. */
    BuffImmune: refs('Buff'),
    /** MonsterSkill rows. */
    Skill: refs('MonsterSkill'),
    /** 1 = uses the angry poses. */
    IsAngry: int,
    /** Step lists of MonsterTimeLine rows (bosses). */
    TimeLine: intRows,
    /** Background names. */
    Map: texts,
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
