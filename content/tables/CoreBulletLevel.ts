import { int, ref, table } from './columns';

/**
 * One row for each hero skill and core level.
 *
 * - a row with Level 1 for every skill, else its damage is the 5 % floor
 * - the server answers core details from the same rows; it sends 0 for BoundaryReboundAdd and AtkScopeAdd, which battles do not take from rows
 */
export const CoreBulletLevel = table(
  'CoreBulletLevel',
  {
    Id: int,
    /** CoreBullet row. */
    CoreBulletId: ref('CoreBullet'),
    /** Core level from which the row holds. */
    Level: int,
    /** Damage, 1/10000 of the attack. */
    SkillCF: int,
    /** Cool-down change, 1/10000. */
    CDCF: int,
    /** Size bonus, 1/10000. */
    RngCF: int,
    /** Added to PenNum. */
    PenNumAdd: int,
    /** Added to BounceCount. */
    BounceCountAdd: int,
    /** Added to LaunchNum. */
    LaunchNumAdd: int,
  },
  [],
);
