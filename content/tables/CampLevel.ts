import { int, server, table } from './columns';

/**
 * One row for each guild level.
 */
export const CampLevel = table(
  'CampLevel',
  {
    Id: int,
    /** Experience of the next level, above 0; sent as MaxExp. */
    Exp: server(int),
    /** Most members; 50 everywhere, since one screen assumes it. */
    MemberMax: server(int),
  },
  [],
);
