import { int, table } from './columns';
import { fighter } from './fighter';
import { Monster } from './Monster';

const { IsAngry: _, ...columns } = fighter;

/**
 * One row for each monster of endless runs: those of the main road, without experience.
 */
export const EndlessMonster = table(
  'EndlessMonster',
  {
    Id: int,
    ...columns,
    /** Critical chance, 1/10000. */
    Crit: int,
    /** Critical damage, 1/10000. */
    CritDmg: int,
  },
  Monster.rows
    .filter(({ Id }) => Id > 1000 && Id < 6000)
    .map(({ Name: _, FightExp: __, IsAngry: ___, GMTest: ____, ...monster }) => monster),
);
