import { int, intRows, ints, pairs, ref, refs, table } from './columns';
import { Monster } from './Monster';

/**
 * One row for each monster of endless runs: those of the main road, without experience.
 */
export const EndlessMonster = table(
  'EndlessMonster',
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
    /** Step lists of MonsterTimeLine rows (bosses). */
    TimeLine: intRows,
    /** Critical chance, 1/10000. */
    Crit: int,
    /** Critical damage, 1/10000. */
    CritDmg: int,
  },
  Monster.rows
    .filter(({ Id }) => Id > 1000 && Id < 6000)
    .map(({ Name: _, FightExp: __, IsAngry: ___, GMTest: ____, ...monster }) => monster),
);
