import { E_EventType } from '../battleCodes';
import { code, int, ints, signed, table } from './columns';
import { doorDamage } from './PetSkill';
import { belongs, fixed, must } from './rules';

const skills = [
  [1011, 1001011],
  [1012, 2001011],
  [1013, 2002011],
  [1014, 2003011],
  [1015, 3001011],
  [1016, 3002011],
  [1018, 4001011],
  [1019, 4003011],
  [1020, 4002014],
  [1022, 5001011],
  [1023, 5002011],
  [1024, 5003011],
  [1025, 6001011],
  [1026, 7001011],
  [1027, 7002011],
  [1028, 7003012],
  [1029, 8001012],
  [1030, 8002011],
  [1031, 8003011],
] as const;

/**
 * One row for each door event.
 *
 * - types 1 and 11 give an empty door
 */
export const Event = table(
  'Event',
  {
    Id: int,
    Type: code(E_EventType),
    /** By Type: kind 1 life, 2 experience, 3 energy (2); bonus in 1/10000 (4, 10); kind of choice (5); wheel counts (7); TryPlay row (8); [price kind, price] (9); speed (12); card ids (13); Prop row (14). */
    EventValue1: signed(ints),
    /** By Type: amount in 1/10000 (2); attribute ids, empty = a learnt system, [-1] = one of the line-up (4); skill ids likewise (10); wheel weights (7); trial kind (8); [gain kind, gain] (9); attack speed (12). */
    EventValue2: signed(ints),
    /** By Type: 'Story' = redrawn from the same core (3); kind of bonus, empty = 2 (10); number of gains (9). */
    EventValue3: ints,
  },
  [
    { Id: 201, Type: 'PropItem', EventValue1: [1], EventValue2: [2000] },
    { Id: 202, Type: 'PropItem', EventValue1: [2], EventValue2: [6000] },
    { Id: 203, Type: 'PropItem', EventValue1: [3], EventValue2: [5000] },
    { Id: 301, Type: 'Skill' },
    { Id: 302, Type: 'Skill', EventValue2: [1], EventValue3: [1] },
    { Id: 303, Type: 'Skill', EventValue1: [1103], EventValue3: [1] },
    { Id: 401, Type: 'Attribute', EventValue1: [800, 1200], EventValue2: [7] },
    { Id: 402, Type: 'Attribute', EventValue1: [500, 800], EventValue2: [3] },
    { Id: 403, Type: 'Attribute', EventValue1: [1800, 2400] },
    { Id: 404, Type: 'Attribute', EventValue1: [1800, 2400], EventValue2: [-1] },
    { Id: 405, Type: 'Attribute', EventValue1: [500], EventValue2: [21] },
    // One for each element.
    ...[8, 9, 10, 11, 12, 13].map((attribute, index) => ({
      Id: 411 + index,
      Type: E_EventType.Attribute,
      EventValue1: [1500, 2200],
      EventValue2: [attribute],
    })),
    // The door of a pet at the start of a battle: damage or critical chance, more with each star.
    ...doorDamage.flatMap((rate, star) => [
      { Id: 421 + star, Type: E_EventType.Attribute, EventValue1: [100 * rate], EventValue2: [7] },
      { Id: 431 + star, Type: E_EventType.Attribute, EventValue1: [50 * rate], EventValue2: [3] },
    ]),
    { Id: 501, Type: 'ThreeSkill', EventValue1: [2] },
    { Id: 601, Type: 'Sprint' },
    { Id: 701, Type: 'Wheel', EventValue1: [1, 2, 3], EventValue2: [55, 32, 13] },
    { Id: 800, Type: 'Demo', EventValue1: [1], EventValue2: [4] },
    { Id: 801, Type: 'Demo', EventValue1: [2], EventValue2: [3] },
    { Id: 802, Type: 'Demo', EventValue1: [3], EventValue2: [3] },
    { Id: 803, Type: 'Demo', EventValue1: [4], EventValue2: [1] },
    { Id: 901, Type: 'Devil', EventValue1: [2, 2500], EventValue2: [1, 0], EventValue3: [1] },
    { Id: 902, Type: 'Devil', EventValue1: [1, 1500], EventValue2: [1, 0], EventValue3: [2] },
    { Id: 1001, Type: 'BulletAttr', EventValue1: [2500], EventValue3: [2] },
    { Id: 1002, Type: 'BulletAttr', EventValue1: [2500], EventValue2: [-1], EventValue3: [2] },
    // One for each skill.
    ...skills.map(([Id, skill]) => ({ Id, Type: E_EventType.BulletAttr, EventValue1: [2500], EventValue2: [skill], EventValue3: [2] })),
    { Id: 1201, Type: 'SpeedUp', EventValue1: [40] },
    { Id: 1202, Type: 'SpeedUp', EventValue1: [-40] },
    { Id: 1301, Type: 'MoreSkill', EventValue1: [1103, 1106, 1107] },
    { Id: 1401, Type: 'GameProp', EventValue1: [901] },
    { Id: 1402, Type: 'GameProp', EventValue1: [902] },
    { Id: 1403, Type: 'GameProp', EventValue1: [801] },
    { Id: 1404, Type: 'GameProp', EventValue1: [1506] },
  ],
);

// They replace a trial when 30001, 40001 or 50001 is the core with the most cards.
fixed(Event, [801, 802, 803], 'trials that follow from the strongest core');
belongs(Event, 'EventValue1', {
  CoreSkill: [E_EventType.Skill, E_EventType.MoreSkill],
  Prop: [E_EventType.GameProp],
  TryPlay: [E_EventType.Demo],
});
belongs(Event, 'EventValue2', { CoreBullet: [E_EventType.BulletAttr] });
must(Event, 'EventValue1', '1 life, 2 experience or 3 energy', ({ Type, EventValue1: [kind = 0] }) => {
  return Type !== E_EventType.PropItem || [1, 2, 3].includes(kind);
});
