import { int, ref, table } from './columns';
import { must } from './rules';

/**
 * One row for each trial that a door event lends.
 *
 * - for a hero trial the server answers a full attribute record
 */
export const TryPlay = table(
  'TryPlay',
  {
    Id: int,
    /** HeroBase row of a hero trial. */
    HeroId: ref('HeroBase'),
    /** Pet row of a pet trial. */
    PetId: ref('Pet'),
    /** UmbrixCore row of a weapon trial. */
    WeaponId: ref('UmbrixCore'),
    /** CoreBase row of a core trial. */
    SkillId: ref('CoreBase'),
    /** Level of the lent core. */
    SkillLv: int,
  },
  [
    { Id: 1, SkillId: 30001, SkillLv: 10 },
    { Id: 2, WeaponId: 2 },
    { Id: 3, WeaponId: 3 },
    { Id: 4, HeroId: 500 },
  ],
);

must(TryPlay, 'Id', 'a hero, a pet, a weapon or a core', (trial) => trial.HeroId || trial.PetId || trial.WeaponId || trial.SkillId);
