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
    /** Maximum number of members; 50 in every row, because a screen assumes it. */
    MemberMax: server(int),
  },
  Array.from({ length: 10 }, (_, index) => ({ Id: index + 1, Exp: 3000 * (index + 1), MemberMax: 50 })),
);
