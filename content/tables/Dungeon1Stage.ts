import { grounds, int, pairs, refs, table, text } from './columns';
import { goods } from './goods';
import { challengeFloors, challengeRegion } from './growth';
import { slimeOf } from './Monster';
import { Stage } from './Stage';

/**
 * One row for each stage of the talent challenge.
 */
export const Dungeon1Stage = table(
  'Dungeon1Stage',
  {
    Id: int,
    /** Equal to Id. */
    Stage: int,
    Name: text,
    /** Background names. */
    Map: grounds,
    /** Monster rows of the level. */
    MonsterGroupPool: refs('Monster'),
    /** First clear, pairs [item id, count]. */
    Reward1: pairs('Item'),
    /** Later clears and sweeps, pairs [item id, count]. */
    Reward2: pairs('Item'),
  },
  challengeFloors.map((floor) => {
    const region = challengeRegion(floor);
    const last = Stage.rows[12 * region - 1];
    return {
      Id: floor,
      Stage: floor,
      Name: `第${floor}关`,
      Map: last?.Map,
      MonsterGroupPool: last?.MonsterGroupPool?.map(slimeOf),
      Reward1: goods({ TalentBook: 2 + 2 * floor, Diamond: 15 }),
      Reward2: goods({ TalentBook: 1 + Math.floor(floor / 2), Gold: 300 * floor }),
    };
  }),
);
