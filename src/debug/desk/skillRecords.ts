import { E_SkillAttributeType } from '../../../content/enums';
import { GameData } from '../../battle/data/GameData';

export type SkillRow = GameData['coreBulletData'][number];

const attributes = Object.values(E_SkillAttributeType).filter((name) => typeof name === 'string');

/** The rows of skills that battles copy theirs from. What is changed in them holds until the client starts anew. */
export function skillRecords(): SkillRow[] {
  GameData.I.initAllCfg();
  return GameData.I.coreBulletData;
}

export const skillKeys = (row: SkillRow | undefined) => attributes.filter((name) => row && name in row) as (keyof SkillRow & string)[];
