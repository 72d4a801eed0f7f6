import { Cfg } from '../../framework';
import { formatEntry } from '../shared/entryText';

/** What a pet's skill does at the star of its pet; without a star it reads as at the first level. */
export function petSkillText(skill: number, star: number): string {
  const row = Cfg.get('PetSkill', skill, true);
  return row ? formatEntry(row.Desc.replace(/\{=?0\}/g, `{=${row.DescParam[Math.max(0, star)] ?? ''}}`)) : '';
}
