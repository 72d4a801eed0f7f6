import type { Row } from './tables';
import { find, rows, rowsWith } from './tables';

/** `UserFlag` of the `Stage` rows that this server uses. The client gets the same number. */
export const serverFlag = 1;

/** The row of a stage number. If there are two, the later one counts. */
export const stageRow = (stage: number): Row<'Stage'> | undefined =>
  rows('Stage').findLast((row) => row.Stage === stage && row.UserFlag === serverFlag);

/** Least seconds for a line of the field, which is 500 high, at double speed. */
const fastestLine = 0.5;
/** Most monsters that other monsters can summon in a battle, by the number placed on the lines. */
const summoned = (placed: number): number => placed + 100;

export const areasOf = (stage: number): Row<'Area'>[] => rowsWith('Area', 'Stage', stage).toSorted((a, b) => a.Area - b.Area);

/** Limits for a battle on the stage: the least seconds for a win, the most kills, the possible looks of monsters. */
export function limitsOf({ Id, MonsterGroupPool }: Row<'Stage'>): { seconds: number; kills: number; looks: Set<number> } {
  const areas = areasOf(Id);
  const placed = areas.map(({ MinorConfig, MinorNumConfig, MonsterGroupId, BossConfig }) => {
    const minors = MinorConfig.reduce((sum, [, n = 0]) => sum + n, MinorNumConfig);
    const groups = MonsterGroupId.map((id) => find('MonsterGroup', id)?.GroupList.length ?? 0);
    return minors + Math.max(0, ...groups) + (BossConfig.length ? 1 : 0);
  });
  const total = placed.reduce((sum, n) => sum + n, 0);
  const monsters = [...MonsterGroupPool, ...areas.flatMap(({ BossConfig }) => BossConfig.slice(0, 1))];
  return {
    seconds: areas.length * fastestLine,
    kills: total + summoned(total),
    looks: new Set(monsters.map((id) => find('Monster', id)?.Avatar ?? 0)),
  };
}
