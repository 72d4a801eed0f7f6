import { int, ref, table, text } from './columns';

/**
 * One row for each look of a hero projectile.
 *
 * - named by the code: 307, 308, 501, 507 to 510, 512, 602, 603, 608 to 615, 618, 619, 633, 714
 */
export const HeroBullet = table(
  'HeroBullet',
  {
    Id: int,
    /** Name in texts. */
    Name: text,
    /** Effect row of the projectile. */
    PreFab: ref('Effect'),
    /** Effect row of the hit; 0 or less = none. */
    HitPreFab: ref('Effect'),
    /** Sound key of the shot. */
    ShootVolume: text,
    /** Sound key of the hit. */
    HitVolume: text,
  },
  [],
);
