import { E_PropType } from '../battleCodes';
import { code, int, picture, ref, table } from './columns';
import { belongs, fixed, must } from './rules';

/**
 * One row for each pick-up, trap or door placed on the map.
 */
export const Prop = table(
  'Prop',
  {
    Id: int,
    Type: code(E_PropType),
    /**
     * Value by Type: 1 large or 2 small spikes, 1/10000 of life or of the level bar, ms of sprint or frenzy, card or event id of a
     * door, attack of an equipment door.
     */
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
    { Id: 101, Type: 'Prick', CF1: 1, CF2: 800, Icon: 'spikes' },
    { Id: 102, Type: 'Prick', CF1: 2, CF2: 500, Icon: 'spikes_small' },
    { Id: 201, Type: 'Blood', CF1: 600, Icon: 'blood' },
    { Id: 202, Type: 'Blood', CF1: 1500, Icon: 'blood' },
    { Id: 301, Type: 'ExpBottle', CF1: 3000, Icon: 'bottle' },
    { Id: 401, Type: 'Exp', Icon: 'exp_1' },
    { Id: 402, Type: 'Exp', Icon: 'exp_2' },
    { Id: 403, Type: 'Exp', Icon: 'exp_3' },
    { Id: 501, Type: 'Coin', CF1: 10000, Icon: 'coin' },
    { Id: 601, Type: 'Skill', Icon: 'equipment' },
    { Id: 801, Type: 'Sprint', CF1: 1500, Icon: 'sprint' },
    { Id: 901, Type: 'Crazy', CF1: 5000, CF2: 10000, CF3: 420, Icon: 'speed' },
    { Id: 902, Type: 'Crazy', CF1: 6000, CF2: 6000, CF3: 320, Icon: 'frenzy' },
    { Id: 905, Type: 'Crazy', CF1: 8003011, CF2: 4000, Icon: 'trigram' },
    { Id: 1001, Type: 'SkillDoor', CF2: 150 },
    { Id: 1002, Type: 'SkillDoor', CF1: 1103, CF2: 150 },
    { Id: 1101, Type: 'BuffDoor', CF2: 150 },
    { Id: 1201, Type: 'TTOSkillDoor', CF2: 150 },
    { Id: 1301, Type: 'AngleDoor', CF1: 701, CF2: 420 },
    { Id: 1401, Type: 'DevilDoor', CF1: 901, CF2: 420 },
    { Id: 1501, Type: 'EquipDoor', CF1: 20, CF2: 150, Icon: 'equipment' },
    { Id: 1502, Type: 'EquipDoor', CF1: 90, CF2: 150, Icon: 'equipment' },
    { Id: 1503, Type: 'EquipDoor', CF1: 260, CF2: 150, Icon: 'equipment' },
    { Id: 1504, Type: 'EquipDoor', CF1: 560, CF2: 150, Icon: 'equipment' },
    { Id: 1505, Type: 'EquipDoor', CF1: 1000, CF2: 150, Icon: 'equipment' },
    { Id: 1506, Type: 'EquipDoor', CF1: 100, CF2: 150, CF3: 1, Icon: 'equipment' },
    { Id: 1601, Type: 'PropDoor', CF1: 201, CF2: 150 },
    { Id: 1701, Type: 'BuffDoor2', CF1: 401 },
  ],
);

fixed(Prop, [401, 402, 403, 901], 'the orbs of experience, and the speed door');
belongs(Prop, 'CF1', { Event: [E_PropType.AngleDoor, E_PropType.DevilDoor, E_PropType.PropDoor, E_PropType.BuffDoor2] });
must(Prop, 'Icon', 'a picture, or EffectId, for all but doors', ({ Type, Icon, EffectId }) => {
  return Icon || EffectId || E_PropType[Type]?.includes('Door');
});
