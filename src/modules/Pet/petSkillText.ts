import { Cfg } from '../../framework';

/** What a pet's skill does at the star of its pet; without a star it reads as at the first level. */
export function petSkillText(skill: number, star: number): string {
  const row = Cfg.get('PetSkill', skill, true);
  return row?.Desc.replace('{0}', row.DescParam[Math.max(0, star)] ?? '') ?? '';
}
