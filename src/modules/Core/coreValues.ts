import type { CoreBullet } from '../../auto/messages';
import { Cfg, type Row } from '../../framework';
import { AttrUtil } from '../Hero/AttrUtil';

/** A battle value of a core at its level and at the next one. */
export interface CoreValue {
  name: string;
  now: number;
  next: number;
  isDamage: boolean;
}

/** Values such as damage, range and cooldown, in the order of the core's `CoreShow`. */
export const coreValues = ({ CoreShow }: Row<'CoreBase'>, now: CoreBullet, next: CoreBullet): CoreValue[] =>
  CoreShow.flatMap(([name = '', key = '', id]) => {
    const bullet = Cfg.get('CoreBullet', Number(id));
    if (!bullet) return [];
    const at = (level: CoreBullet): number => AttrUtil.getCoreValue(bullet, key, level);
    return { name, now: at(now), next: at(next), isDamage: key === 'SkillCF' };
  });

/** Rounds to one decimal place and drops ".0". */
export const fixNum = (value: number): string => String(Math.round(value * 10) / 10);
