import { Cfg } from '../../framework';

/** Description of a pet's skill at a star. −1 (not owned) reads like star 0. */
export function petSkillText(skill: number, star: number): string {
  const row = Cfg.get('PetSkill', skill, true);
  return row?.Desc.replace('{0}', row.DescParam[Math.max(0, star)] ?? '') ?? '';
}
