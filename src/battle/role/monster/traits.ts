import type { MonsterSkillRow } from '../../../auto/tables';
import { SkillType } from '../../data/enums';
import type { Slime } from './Slime';

/** Applies a skill row that changes the monster. "only": the row adds nothing to cast. */
type Trait = (monster: Slime, row: MonsterSkillRow) => 'only' | 'also';

const defends: Trait = ({ defence }, row) => {
  defence.learn(row);
  return 'only';
};

const moves: Trait = ({ moves }, row) => {
  moves.learn(row);
  return 'only';
};

/** Traits by `SkillType`. */
export const traits: Readonly<Record<number, Trait>> = {
  [SkillType.Shield]: defends,
  [SkillType.Dodge]: defends,
  [SkillType.ReturnHp]: defends,
  [SkillType.AbsorbHarm]: defends,
  [SkillType.LowBlood]: (monster, row) => {
    defends(monster, row);
    return 'also';
  },
  [SkillType.Move]: moves,
  [SkillType.Jump]: moves,
  [SkillType.LoopMove]: moves,
  [SkillType.ToAndFroMove]: moves,
  [SkillType.Teleport]: (monster, row) => {
    moves(monster, row);
    return 'also';
  },
  [SkillType.Ghost]: ({ pursuit }, row) => {
    pursuit.learn(row);
    return 'also';
  },
};
