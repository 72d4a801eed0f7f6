import { int, picture, ref, table } from './columns';
import { fixed } from './rules';

/**
 * One row for each pick-up, trap or door placed on the map.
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
    Icon: picture('gameItem/'),
  },
  [
    { Id: 101, Type: 1, CF1: 1, CF2: 800, Icon: 'spikes' },
    { Id: 102, Type: 1, CF1: 2, CF2: 500, Icon: 'spikes_small' },
    { Id: 201, Type: 2, CF1: 600, Icon: 'blood' },
    { Id: 202, Type: 2, CF1: 1500, Icon: 'blood' },
    { Id: 301, Type: 3, CF1: 3000, Icon: 'bottle' },
    { Id: 401, Type: 4, Icon: 'exp_1' },
    { Id: 402, Type: 4, Icon: 'exp_2' },
    { Id: 403, Type: 4, Icon: 'exp_3' },
    { Id: 501, Type: 5, CF1: 10000, Icon: 'coin' },
    { Id: 601, Type: 6, Icon: 'equipment' },
    { Id: 801, Type: 8, CF1: 1500, Icon: 'sprint' },
    { Id: 901, Type: 9, CF1: 5000, CF2: 10000, CF3: 420, Icon: 'speed' },
    { Id: 902, Type: 9, CF1: 6000, CF2: 6000, CF3: 320, Icon: 'frenzy' },
    { Id: 905, Type: 9, CF1: 8003011, CF2: 4000, Icon: 'trigram' },
    { Id: 1001, Type: 10, CF2: 150 },
    { Id: 1002, Type: 10, CF1: 1103, CF2: 150 },
    { Id: 1101, Type: 11, CF2: 150 },
    { Id: 1201, Type: 12, CF2: 150 },
    { Id: 1301, Type: 13, CF1: 701, CF2: 420 },
    { Id: 1401, Type: 14, CF1: 901, CF2: 420 },
    { Id: 1501, Type: 15, CF1: 20, CF2: 150, Icon: 'equipment' },
    { Id: 1502, Type: 15, CF1: 90, CF2: 150, Icon: 'equipment' },
    { Id: 1503, Type: 15, CF1: 260, CF2: 150, Icon: 'equipment' },
    { Id: 1504, Type: 15, CF1: 560, CF2: 150, Icon: 'equipment' },
    { Id: 1505, Type: 15, CF1: 1000, CF2: 150, Icon: 'equipment' },
    { Id: 1506, Type: 15, CF1: 300, CF2: 150, CF3: 1, Icon: 'equipment' },
    { Id: 1601, Type: 16, CF1: 201, CF2: 150 },
    { Id: 1701, Type: 17, CF1: 401 },
  ],
);

fixed(Prop, [401, 402, 403, 901], 'the orbs of experience, and the speed door');
