import type { CoreBullet } from '../../auto/messages';
import { Cfg, type Row } from '../../framework';
import { AttrUtil } from '../Hero/AttrUtil';

/** A battle value of a core at its level and at the next one. */
export interface CoreValue {
  name: string;
  now: number;
  next: number;
}

/** Values such as damage, range and cooldown, in the order of the core's `CoreShow`. Damage is rounded down. */
export const coreValues = ({ CoreShow }: Row<'CoreBase'>, now: CoreBullet, next: CoreBullet): CoreValue[] =>
  CoreShow.flatMap(([name = '', key = '', id]) => {
    const bullet = Cfg.get('CoreBullet', Number(id));
    if (!bullet) return [];
    const at = (level: CoreBullet): number => {
      const value = AttrUtil.getCoreValue(bullet, key, level);
      return key === 'SkillCF' ? Math.floor(value) : value;
    };
    return { name, now: at(now), next: at(next) };
  });

/** Rounds to one decimal place and drops ".0". */
export const fixNum = (value: number): string => String(Math.round(value * 10) / 10);
