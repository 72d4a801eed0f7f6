import { type SkillKind, SkillType } from '../../../../../content/monsterSkills';
import type { MonsterSkillRecord } from '../../../contracts';
import type { MonSkill } from '../MonSkill';
import { angleShoot } from './angleShoot';
import { cobWeb } from './cobWeb';
import { fire } from './fire';
import { fission, fission2 } from './fission';
import { ice } from './ice';
import { ele, floor, kick, venomFall } from './marks';
import { summon, summon2, summon3 } from './summon';
import { throwStone } from './throwStone';

type Cast<K extends SkillKind = SkillKind> = (skill: MonSkill, record: MonsterSkillRecord<K>) => void;

/** What a cast does. Bullets only fly. */
const kinds: { readonly [K in SkillKind]?: Cast<K> } = {
  Fire: fire,
  Ele: ele,
  Floor: floor,
  Ice: ice,
  AngleShoot: angleShoot,
  VenomFall: venomFall,
  Kick: kick,
  Summon: summon,
  ThrowStone: throwStone,
  Fission: fission,
  Summon2: summon2,
  Summon3: summon3,
  Fission2: fission2,
  CobWeb: cobWeb,
};

export const cast: Cast = (skill, record) => (kinds[SkillType[record.type] as SkillKind] as Cast | undefined)?.(skill, record);
