import { MILLIS, WHOLE } from '../../../content/units';
import type { CoreBullet } from '../../auto/messages';
import { fm, type Row } from '../../framework';
import { attributeNames } from './attributeNames';
import { entryTexts } from './entryTexts';
import { sumAttr } from './sumAttr';
import { calcTotalAttributes } from './totalAttributes';

type Bullet = Row<'CoreBullet'>;

const coreValues: { readonly [key: string]: ((row: Bullet, level: CoreBullet) => number) | undefined } = {
  SkillCF: (_, level) => ((fm.userCtrl.Atk ?? 0) * level.SkillCF) / WHOLE,
  // In seconds. A negative `CDCF` shortens the cooldown.
  CDCF: (row, level) => (row.CD / MILLIS) * (1 + level.CDCF / WHOLE),
  RngCF: (row, level) => (row.Rng[0] ?? 0) * (1 + level.RngCF / WHOLE),
  PenNumAdd: (row, level) => row.PenNum + level.PenNumAdd,
  BounceCountAdd: (row, level) => row.BounceCount + level.BounceCountAdd,
  LaunchNumAdd: (row, level) => row.LaunchNum + level.LaunchNumAdd,
  Duration: (row) => row.Duration / MILLIS,
  BoundaryReboundAdd: (row, level) => row.BoundaryRebound + level.BoundaryReboundAdd,
  AtkScopeAdd: (row, level) => row.AtkScopeTypeValue + level.AtkScopeAdd,
};

/** Attributes and skill entries: their names, texts and sums. */
export const AttrUtil = {
  ...attributeNames,
  ...entryTexts,
  sumAttr,
  calcTotalAttributes,

  /** The value of a core's bullet that its page shows for this key. */
  getCoreValue: (coreBullet: Bullet, key: string, bulletData: CoreBullet): number => coreValues[key]?.(coreBullet, bulletData) ?? 0,

  /** Interpolates between `min` and `max` by `CF` (1/10000), rounded down. */
  getExtraAttrValue: ([min, max]: readonly [number, number], CF: number): number => Math.floor(min + ((max - min) * CF) / WHOLE),
};
