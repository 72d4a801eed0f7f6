import { E_BaseAttributeType } from '../enums';
import { codes, int, pairs, ref, refRows, refs, signed } from './columns';

/** Columns of all monsters: those of stages and endless runs, and the bosses of the boss trial and of the guild. */
export const fighter = {
  /** Pokedex row: look and kind. */
  Avatar: ref('Pokedex'),
  /** Attack. */
  Atk: int,
  /** Life. */
  Hp: int,
  /** Attack interval, 1/10000 s. */
  CD: int,
  /** Pairs [ElementResistance row, value in 1/10000]. */
  ElementResistance: signed(pairs('ElementResistance')),
  /** Attribute ids 52 to 57. */
  ElementImmune: codes(E_BaseAttributeType),
  /** Buff rows without effect on it. */
  BuffImmune: refs('Buff'),
  /** MonsterSkill rows. */
  Skill: refs('MonsterSkill'),
  /** 1 = uses the angry poses. */
  IsAngry: int,
  /** Step lists of MonsterTimeLine rows (bosses). */
  TimeLine: refRows('MonsterTimeLine'),
};
