import { fighterFields } from './core/attributes';
import type { Guild } from './core/Guild';
import type { Player } from './core/Player';
import { type Power, power } from './core/power';
import type { Push } from './core/pushes';
import type { World } from './core/World';
import type { Link } from './Link';
import { reds } from './rules';
import { mainTask } from './rules/tasks';

/** Last pushed values: power, main task, red dots. */
interface Shown {
  power: Power;
  task: { Stat: number; Value: number };
  reds: ReadonlyMap<number, number>;
}

/** An online character and the values last pushed to its client. */
export class Session {
  private shown?: Shown;
  /** True after an undone request: `shown.power` may be wrong and is calculated again. */
  private isUnsure = false;
  /** Whether the client has got all totals since login. */
  hasTotals = false;

  constructor(
    readonly userId: number,
    readonly link: Link,
  ) {}

  /** Pushes for values that differ from `shown`, which is updated. `changed` holds the changed fields of the record. */
  news(p: Player, changed: ReadonlyMap<string, unknown>, world: Readonly<World>, guild?: Readonly<Guild>): Push[] {
    const { Value, Status } = mainTask(p);
    const before = this.shown;
    const isAsStrong = before && !this.isUnsure && !fighterFields.some((name) => changed.has(name));
    const now: Shown = { power: isAsStrong ? before.power : power(p), task: { Stat: Status, Value }, reds: reds(p, world, guild) };
    this.shown = now;
    this.isUnsure = false;
    if (!before) return [];
    const pushes: Push[] = [];
    if (differ(now.power, before.power)) pushes.push({ route: 'power.push', body: now.power });
    if (differ(now.task, before.task)) pushes.push({ route: 'task.push', body: now.task });
    // The client turns a dot off when the player has looked, even if something is left. So each further thing has to turn it on again.
    const lit = [...now.reds].flatMap(([red, n]) => (n > (before.reds.get(red) ?? 0) ? red : []));
    if (lit.length) pushes.push({ route: 'red.push', body: { SystemId: lit, ActivityIdRedList: [] } });
    return pushes;
  }

  /** Called after a request that concerned the character was undone. */
  doubt(): void {
    this.isUnsure = true;
  }
}

const differ = <T extends object>(a: T, b: T): boolean => Object.keys(a).some((key) => a[key as keyof T] !== b[key as keyof T]);
