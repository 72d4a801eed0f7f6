import { E_EventType as Kind } from '../battleCodes';
import { int, intRows, pairs, table } from './columns';
import { find, must } from './rules';

/** One door with this event. */
const single = (Id: number, event: number) => ({ Id, OptionWeight: [[1, 1]], EventWeight: [[event, 1]] });
/** Two doors, one for each event. */
const both = (Id: number, left: number, right: number) => ({
  Id,
  OptionWeight: [
    [1, 0],
    [2, 1],
  ],
  EventWeight: [
    [left, 1],
    [right, 1],
  ],
});
/** Two doors whose events are drawn by weight. */
const drawn = (Id: number, ...events: [event: number, weight: number][]) => ({ Id, OptionWeight: [[2, 1]], EventWeight: events });

/**
 * One row for each set of doors that a line may offer.
 */
export const EventPool = table(
  'EventPool',
  {
    Id: int,
    /** Pairs [number of doors, weight]. */
    OptionWeight: intRows,
    /** Pairs [Event row, weight]. */
    EventWeight: pairs('Event'),
  },
  [
    {
      ...drawn(2001, [411, 10], [412, 10], [413, 10], [414, 10], [415, 10], [416, 10], [401, 20], [402, 10], [405, 10]),
      OptionWeight: [[1, 1]],
    },
    drawn(3001, [301, 70], [302, 30]),
    drawn(3002, [401, 30], [402, 20], [403, 30], [404, 20]),
    both(3003, 201, 202),
    drawn(3004, [301, 50], [403, 25], [1001, 25]),
    single(3005, 501),
    single(3006, 701),
    both(3007, 901, 201),
    single(3008, 902),
    single(3009, 800),
    drawn(3016, [1001, 50], [1002, 50]),
    single(3017, 1301),
    single(3018, 601),
    both(3019, 1201, 1202),
    both(3020, 1402, 203),
    single(3021, 1401),
    both(3022, 1403, 303),
    single(3023, 1404),
    // The pet's doors, one pool for each star.
    ...[0, 1, 2, 3, 4, 5].map((star) => both(3010 + star, 421 + star, 431 + star)),
  ],
);

const events = ({ EventWeight }: { EventWeight: readonly number[][] }) => EventWeight.map(([id]) => find('Event', id));

/** Whether a door can stand beside another: most types appear only once on a line. */
function fits(first: ReturnType<typeof events>[number], other: ReturnType<typeof events>[number]): boolean {
  if (!first || !other) return false;
  if (first.Type === Kind.Skill) return true;
  if (first.Type === Kind.ThreeSkill) return other.Type !== Kind.Skill && other.Type !== first.Type;
  if (other.Type !== first.Type) return true;
  if (first.Type === Kind.PropItem) return first.EventValue1[0] !== other.EventValue1[0];
  return (first.Type === Kind.Attribute || first.Type === Kind.BulletAttr) && first.Id !== other.Id;
}

must(EventPool, 'EventWeight', 'attributes only in pool 2001: it feeds their doors', (pool) => {
  return pool.Id !== 2001 || events(pool).every((event) => event?.Type === Kind.Attribute);
});
must(EventPool, 'EventWeight', 'a second door beside each that may come first', (pool) => {
  const [one = [], two = []] = pool.OptionWeight;
  const both = one[1] === 0 && two[1] === 1 && pool.EventWeight.length === 2;
  const several = pool.OptionWeight.some(([doors = 0, weight = 0]) => doors > 1 && weight > 0);
  return both || !several || events(pool).every((first) => events(pool).some((other) => fits(first, other)));
});
must(EventPool, 'EventWeight', 'the wheel and the bundle of cards by themselves', (pool) => {
  const alone = events(pool).some((event) => event?.Type === Kind.Wheel || event?.Type === Kind.MoreSkill);
  return !alone || pool.EventWeight.length === 1;
});
