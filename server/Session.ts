import { fighterFields } from './core/attributes';
import { Red } from './core/codes';
import type { Player } from './core/Player';
import { type Power, power } from './core/power';
import type { Push } from './core/pushes';
import type { Around } from './core/routes';
import type { Link } from './Link';
import { reds } from './rules';
import { mainTask } from './rules/tasks';

/** Values that are pushed when they change: power, main task, red dots. */
export interface Shown {
  power: Power;
  task: { Stat: number; Value: number };
  reds: ReadonlyMap<number, number>;
}

/** Red dots that another player can put out: another officer answers the application, or a friend takes his request back. */
const shared: number[] = [Red.GuildApplication, Red.FriendAdd, Red.FriendGiveEnergy];

/** An online character. */
export class Session {
  /** The values that the client has got; undefined during the login. */
  shown?: Shown;
  /**
   * The second in which `due` last ran. Nothing more falls due in the same second, unless a record has changed: that sets it
   * to 0.
   */
  checkedAt = 0;
  /** Whether the client has got all totals since login. */
  hasTotals = false;

  constructor(
    readonly userId: number,
    readonly link: Link,
  ) {}

  /** The present values, and pushes for those that differ from `shown`. `changed` holds the changed fields of the record. */
  news(p: Player, changed: ReadonlyMap<string, unknown>, around: Around): { shown: Shown; pushes: Push[] } {
    const { Value, Status } = mainTask(p);
    const before = this.shown;
    const isAsStrong = before && !fighterFields.some((name) => changed.has(name));
    const now: Shown = { power: isAsStrong ? before.power : power(p), task: { Stat: Status, Value }, reds: reds(p, around) };
    const pushes: Push[] = [];
    if (!before) return { shown: now, pushes };
    if (differ(now.power, before.power)) pushes.push({ route: 'power.push', body: now.power });
    if (differ(now.task, before.task)) pushes.push({ route: 'task.push', body: now.task });
    // The client turns a dot off when the player has looked, even if something is left. So each further thing has to turn it on again.
    const lit = [...now.reds].flatMap(([red, n]) => (n > (before.reds.get(red) ?? 0) ? red : []));
    const out = shared.filter((red) => before.reds.has(red) && !now.reds.has(red));
    if (lit.length + out.length) pushes.push({ route: 'red.push', body: { SystemId: lit, ActivityIdRedList: [], OffSystemId: out } });
    return { shown: now, pushes };
  }
}

const differ = <T extends object>(a: T, b: T): boolean => Object.keys(a).some((key) => a[key as keyof T] !== b[key as keyof T]);
