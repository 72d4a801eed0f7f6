import { E_BaseAttributeType } from '../enums';
import { codes, int, pairs, signed, table, text } from './columns';

/** Name of each element and the attribute for immunity to it, in the order of `ElementResistance`. */
const elements = [
  ['物理系', E_BaseAttributeType.PhyDmgImmune],
  ['火系', E_BaseAttributeType.FireDmgImmune],
  ['冰系', E_BaseAttributeType.IceDmgImmune],
  ['电系', E_BaseAttributeType.LightDmgImmune],
  ['风系', E_BaseAttributeType.WindDmgImmune],
  ['暗系', E_BaseAttributeType.DarkDmgImmune],
] as const;

/** In 1/10000. */
const resistance = 5000;

/**
 * One row for each strength of a trial boss.
 */
export const BossBuff = table(
  'BossBuff',
  {
    Id: int,
    Desc: text,
    /** Pairs [ElementResistance row, value in 1/10000]; replaces the boss's own value. */
    ElementResistance: signed(pairs('ElementResistance')),
    /** Attribute ids 52 to 57. */
    ElementImmune: codes(E_BaseAttributeType),
  },
  elements.flatMap(([name, immunity], index) => [
    { Id: index + 1, Desc: `受到的${name}伤害减少${resistance / 100}%`, ElementResistance: [[index + 1, resistance]] },
    { Id: index + 7, Desc: `不受${name}伤害`, ElementImmune: [immunity] },
  ]),
);
