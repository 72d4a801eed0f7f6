import type { Row } from './tables';
import { rows } from './tables';

/** Which rows of the main road hold here; the client is told the same number. */
export const serverFlag = 1;

/** The row of a stage number; of two the later one. */
export const stageRow = (stage: number): Row<'Stage'> | undefined =>
  rows('Stage').findLast((row) => row.Stage === stage && row.UserFlag === serverFlag);
