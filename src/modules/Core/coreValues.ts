import type { CoreBullet } from '../../auto/messages';
import { Cfg, type Row } from '../../framework';
import { AttrUtil } from '../Hero/AttrUtil';

/** One thing that a core does in battle, at two levels. */
export interface CoreValue {
  name: string;
  /** What is shown of the value: damage as a whole number. */
  shown: (value: number) => number;
  now: number;
  next: number;
}

/** Damage, range, cooldown: what the core's row lists, in its order. */
export const coreValues = ({ CoreShow }: Row<'CoreBase'>, now: CoreBullet, next: CoreBullet): CoreValue[] =>
  CoreShow.flatMap(([name = '', key = '', id]) => {
    const bullet = Cfg.get('CoreBullet', Number(id));
    if (!bullet) return [];
    const at = (level: CoreBullet): number => AttrUtil.getCoreValue(bullet, key, level);
    return { name, shown: key === 'SkillCF' ? Math.floor : (value) => value, now: at(now), next: at(next) };
  });

/** With one decimal place, where there is any. */
export const fixNum = (value: number): string => String(Math.round(value * 10) / 10);
