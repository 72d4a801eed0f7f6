import { E_SkillAttributeType } from '../../../content/enums';
import { GameData } from '../../battle/data/GameData';
import { Cfg } from '../../framework';
import { sourceOf } from './source';

export type SkillRow = GameData['coreBulletData'][number];

const attributes = Object.values(E_SkillAttributeType).filter((name) => typeof name === 'string');

/** The rows of skills that battles copy theirs from. What is changed in them holds until the client starts anew. */
export function skillRecords(): SkillRow[] {
  GameData.I.initAllCfg();
  return GameData.I.coreBulletData;
}

/** What is no longer as the table has it. */
export function changesOf(row: SkillRow): object {
  const before = new Map<string, unknown>(Object.entries(Cfg.get('CoreBullet', row.Id) ?? {}));
  const changed = Object.entries(row).filter(([name, value]) => sourceOf(value) !== sourceOf(before.get(name)));
  return { Id: row.Id, ...Object.fromEntries(changed) };
}

export const skillKeys = (row: SkillRow | undefined) => attributes.filter((name) => row && name in row) as (keyof SkillRow & string)[];
