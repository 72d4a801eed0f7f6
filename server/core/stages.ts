import { WHOLE } from '../../content/units';
import type { Player } from './Player';
import { power } from './power';
import type { Row } from './tables';
import { find, rowsWith } from './tables';

/** `UserFlag` of the `Stage` rows that this server uses. The client gets the same number. */
export const serverFlag = 1;

/** The row of a stage number. If there are two, the later one counts. */
export const stageRow = (stage: number): Row<'Stage'> | undefined =>
  rowsWith('Stage', 'Stage', stage).findLast((row) => row.UserFlag === serverFlag);

/** Least seconds for a line of the field, which is 500 high, at double speed. */
const fastestLine = 0.7;
/** Most monsters that other monsters can summon in a battle, by the number placed on the lines. */
const summoned = (placed: number): number => placed + 100;

export const areasOf = (stage: number): Row<'Area'>[] => rowsWith('Area', 'Stage', stage).toSorted((a, b) => a.Area - b.Area);

/** Highest speed of battles that players can choose. */
export const fastestSpeed = 2;

/**
 * The most damage that players together can do to bosses in this time. In a second of a battle, usual players do a fifth of
 * `power ** 1.28`; the limit is ten times as high.
 */
export const mostDamage = (seconds: number, ...players: Readonly<Player>[]): number =>
  players.reduce((sum, p) => sum + 2 * power(p).Power ** 1.28, 0) * fastestSpeed * seconds;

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
  return Math.min(1, seconds / (lines.length * fastestLine), held < 0 ? 1 : held / lines.length);
}

/** Limits for a battle on the stage: the most kills, and the possible looks of monsters. */
export function limitsOf({ Id, MonsterGroupPool }: Row<'Stage'>): { kills: number; looks: Set<number> } {
  const areas = areasOf(Id);
  const placed = areas.map(({ MinorConfig, MinorNumConfig, MonsterGroupId, BossConfig }) => {
    const minors = MinorConfig.reduce((sum, [, n = 0]) => sum + n, MinorNumConfig);
    const groups = MonsterGroupId.map((id) => find('MonsterGroup', id)?.GroupList.length ?? 0);
    return minors + Math.max(0, ...groups) + (BossConfig.length ? 1 : 0);
  });
  const total = placed.reduce((sum, n) => sum + n, 0);
  const monsters = [...MonsterGroupPool, ...areas.flatMap(({ BossConfig }) => BossConfig.slice(0, 1))];
  return {
    kills: total + summoned(total),
    looks: new Set(monsters.map((id) => find('Monster', id)?.Avatar ?? 0)),
  };
}
