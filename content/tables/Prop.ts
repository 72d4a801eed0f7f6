import { int, ref, table, text } from './columns';

/**
 * One row for each pick-up, trap or door placed on the map.
 *
 * - 401 to 403 are the experience orbs; 901 is the speed door
 */
export const Prop = table(
  'Prop',
  {
    Id: int,
    /** E_ItemType of the battle (1 spikes to 17), not that of Item. */
    Type: int,
    /** Value by Type: 1/10000 of life or of the level bar, ms of sprint or frenzy, card or event id of a door. */
    CF1: int,
    /** Value by Type: door width (0 = default), spike damage, cool-down factor of the frenzy. */
    CF2: int,
    /** Value by Type: speed bonus of the frenzy, label of an equipment door. */
    CF3: int,
    /** Effect row. */
    EffectId: ref('Effect'),
    /** Picture name under /img/gameItem/. */
    Icon: text,
  },
  [],
);
