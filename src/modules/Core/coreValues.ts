import type { CoreBullet } from '../../auto/messages';
import { Cfg, type Row } from '../../framework';
import { AttrUtil } from '../Hero/AttrUtil';

/** One thing that a core does in battle, at two levels. */
export interface CoreValue {
  name: string;
  now: number;
  next: number;
}

/** Damage, range, cooldown: what the core's row lists, in its order. */
export const coreValues = ({ CoreShow }: Row<'CoreBase'>, now: CoreBullet, next: CoreBullet): CoreValue[] =>
  CoreShow.flatMap(([name = '', key = '', id]) => {
    const bullet = Cfg.get('CoreBullet', Number(id));
    if (!bullet) return [];
    const at = (level: CoreBullet): number => {
      const value = AttrUtil.getCoreValue(bullet, key, level);
      // Damage is a whole number, here and over the monsters.
      return key === 'SkillCF' ? Math.floor(value) : value;
    };
    return { name, now: at(now), next: at(next) };
  });

/** With one decimal place, where there is any. */
export const fixNum = (value: number): string => String(Math.round(value * 10) / 10);
