import type { Row } from './tables';
import { find, rows, rowsWith } from './tables';

/** Which rows of the main road hold here; the client is told the same number. */
export const serverFlag = 1;

/** The row of a stage number; of two the later one. */
export const stageRow = (stage: number): Row<'Stage'> | undefined =>
  rows('Stage').findLast((row) => row.Stage === stage && row.UserFlag === serverFlag);

/** A line of the field is 500 high; at double speed the hero takes longer for it. */
const fastestLine = 0.5;
/** Beside the monsters on the lines there are those that others summon. */
const summoned = (placed: number): number => placed + 100;

export const areasOf = (stage: number): Row<'Area'>[] => rowsWith('Area', 'Stage', stage).toSorted((a, b) => a.Area - b.Area);

/** What a battle on the stage can bring at most. */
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
