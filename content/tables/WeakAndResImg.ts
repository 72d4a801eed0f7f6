import { int, picture, table } from './columns';

/**
 * One row for each weakness or resistance mark of the codex.
 */
export const WeakAndResImg = table(
  'WeakAndResImg',
  {
    Id: int,
    /** Picture name under /img/buffIcon/. */
    Path: picture('buffIcon/', true),
  },
  [],
);
