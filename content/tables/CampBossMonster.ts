import { int, intRows, ints, ref, refs, table, texts } from './columns';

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
    ElementResistance: intRows,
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
  [],
);
