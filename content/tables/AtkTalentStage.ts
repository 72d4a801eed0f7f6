import { int, ref, server, table } from './columns';
import { find, fixed, must } from './rules';

/**
 * One row for each stage of the attack talents: won stages of the main road open them.
 */
export const AtkTalentStage = table(
  'AtkTalentStage',
  {
    Id: int,
    /** Attack added to each element, shown beside that of the talent itself. */
    Value: int,
    /** Main stage that unlocks it. */
    Stage: server(ref('Stage')),
    /** Highest level of the talents. */
    MaxLv: server(int),
  },
  [
    { Id: 1, MaxLv: 10 },
    { Id: 2, Value: 40, Stage: 24, MaxLv: 20 },
    { Id: 3, Value: 100, Stage: 36, MaxLv: 30 },
    { Id: 4, Value: 200, Stage: 48, MaxLv: 40 },
    { Id: 5, Value: 320, Stage: 60, MaxLv: 50 },
  ],
);

fixed(AtkTalentStage, [1], 'where everybody begins');
must(AtkTalentStage, 'MaxLv', 'a level of the attack talents', ({ MaxLv }) => find('AtkTalent', MaxLv));
must(
  AtkTalentStage,
  'Stage',
  'above that of the row before',
  ({ Id, Stage }) => Id === 1 || Stage > (find('AtkTalentStage', Id - 1)?.Stage ?? 0),
);
