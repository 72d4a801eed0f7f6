import { SkillType } from '../../../data/enums';
import type { MonSkill } from '../MonSkill';
import { angleShoot } from './angleShoot';
import { cobWeb } from './cobWeb';
import { fire } from './fire';
import { fission, fission2 } from './fission';
import { ice } from './ice';
import { ele, floor, kick, venomFall } from './marks';
import { summon, summon2, summon3 } from './summon';
import { throwStone } from './throwStone';

/** What a cast does, by `SkillType`. Bullets only fly. */
export const kinds: Readonly<Record<number, (skill: MonSkill) => void>> = {
  [SkillType.Fire]: fire,
  [SkillType.Ele]: ele,
  [SkillType.Floor]: floor,
  [SkillType.Ice]: ice,
  [SkillType.AngleShoot]: angleShoot,
  [SkillType.VenomFall]: venomFall,
  [SkillType.Kick]: kick,
  [SkillType.Summon]: summon,
  [SkillType.ThrowStone]: throwStone,
  [SkillType.Fission]: fission,
  [SkillType.Summon2]: summon2,
  [SkillType.Summon3]: summon3,
  [SkillType.Fission2]: fission2,
  [SkillType.CobWeb]: cobWeb,
};
