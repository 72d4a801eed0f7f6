import { int, intRows, ints, ref, refs, table, text } from './columns';

/**
 * One row for each monster: stats and skills.
 *
 * - row 99 holds the stats of a dragon segment
 * - 1100001 and 1102001 are spawned by debug buttons
 * - the second battle mode reads the Pokedex row with the same id as the Monster row, not its Avatar
 */
export const Monster = table(
  'Monster',
  {
    Id: int,
    /** Name in the boss test. */
    Name: text,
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
    /** Critical chance, 1/10000. */
    Crit: int,
    /** Critical damage, 1/10000. */
    CritDmg: int,
    /** Experience for the hero when it dies. */
    FightExp: int,
    /** BossBuff rows; read only in the boss trial. */
    Buff: refs('BossBuff'),
    /** 1 = listed in the boss test of the GM dialog. */
    GMTest: int,
  },
  [],
);
