import { FASTEST_SPEED } from '../../content/limits';
import { WHOLE } from '../../content/units';
import { E_GlobalConfigKey } from '../../content/vocabulary';
import { Task } from './codes';
import { count } from './counters';
import type { Player } from './Player';
import { power } from './power';
import { int } from './Refusal';
import { find, type Row, rowsWith, setting } from './tables';

/** `UserFlag` of the `Stage` rows that this server uses. The client gets the same number. */
export const serverFlag = 1;

/** The row of a stage number. If there are two, the later one counts. */
export const stageRow = (stage: number): Row<'Stage'> | undefined =>
  rowsWith('Stage', 'Stage', stage).findLast((row) => row.UserFlag === serverFlag);

/** Least seconds for a line of the field at double speed. With sprints heroes are faster than the map scrolls. */
const fastestLine = (): number =>
  (0.35 * setting(E_GlobalConfigKey.MonAreaLine) * setting(E_GlobalConfigKey.MonLineSpace)) / setting(E_GlobalConfigKey.BgMoveSpeed);
/** Most monsters that other monsters can summon in a battle, by the number placed on the lines. */
const summoned = (placed: number): number => placed + 100;

export const areasOf = (stage: number): Row<'Area'>[] => rowsWith('Area', 'Stage', stage).toSorted((a, b) => a.Area - b.Area);

/**
 * The most damage that players together can do to bosses in this time. In a second of a battle, players with good cards do
 * about `power ** 1.28`; the limit is twice as high.
 */
export const mostDamage = (seconds: number, ...players: Readonly<Player>[]): number =>
  players.reduce((sum, p) => sum + 2 * power(p).Power ** 1.28, 0) * FASTEST_SPEED * seconds;

/** A line of the field in a stage or a challenge. */
type Line = Pick<Row<'Area'>, 'AreaMinorHpCF' | 'BossConfig'>;

/** Life of the boss on a line; 0 without one. */
function bossLife({ BossConfig: [id = 0, , factor = WHOLE], AreaMinorHpCF }: Line): number {
  return ((find('Monster', id)?.Hp ?? 0) * (AreaMinorHpCF || WHOLE) * (factor || WHOLE)) / WHOLE ** 2;
}

/**
 * The share of a way, 0 to 1, that players can have passed in this time: each line takes a moment, and each boss has to
 * fall. `lifeFactor` is that of the bosses, 1 = as in the table.
 */
export function passable(lines: readonly Line[], seconds: number, players: readonly Readonly<Player>[], lifeFactor = 1): number {
  let left = mostDamage(seconds, ...players);
  const held = lines.findIndex((line) => {
    left -= bossLife(line) * lifeFactor;
    return left < 0;
  });
  return Math.min(1, seconds / (lines.length * fastestLine()), held < 0 ? 1 : held / lines.length);
}

/** Small monsters that are placed on lines. */
export const minorsOn = (lines: readonly (Pick<Row<'Area'>, 'MinorConfig' | 'MonsterGroupId'> & { MinorNumConfig?: number })[]): number =>
  lines.reduce((sum, { MinorConfig, MinorNumConfig = 0, MonsterGroupId }) => {
    const groups = MonsterGroupId.map((id) => find('MonsterGroup', id)?.GroupList.length ?? 0);
    return sum + MinorConfig.reduce((minors, [, n = 0]) => minors + n, MinorNumConfig) + Math.max(0, ...groups);
  }, 0);

/** Counts kills for tasks, limited to what a battle with so many small monsters can contain. */
export function countKills(p: Player, kills: number, placed: number): void {
  count(p, Task.MonsterKill, Math.min(int(kills, 0, 100_000), placed + summoned(placed)));
}

/** Possible looks of the monsters of a stage. */
export function monsterLooks({ Id, MonsterGroupPool }: Row<'Stage'>): Set<number> {
  const monsters = [...MonsterGroupPool, ...areasOf(Id).flatMap(({ BossConfig }) => BossConfig.slice(0, 1))];
  return new Set(monsters.map((id) => find('Monster', id)?.Avatar ?? 0));
}
