import { E_SkillAttributeType } from '../../../content/enums';
import { GameData } from '../../battle/data/GameData';
import { Cfg } from '../../framework';
import { sourceOf } from './source';

export type SkillRow = GameData['coreBulletData'][number];

const attributes = Object.values(E_SkillAttributeType).filter((name) => typeof name === 'string');

/** The skill rows that battles copy theirs from. Changes last until the client restarts. */
export function skillRecords(): SkillRow[] {
  GameData.I.initAllCfg();
  return GameData.I.coreBulletData;
}

/** The fields that differ from the table, and the id. */
export function changesOf(row: SkillRow): object {
  const before = new Map<string, unknown>(Object.entries(Cfg.get('CoreBullet', row.Id) ?? {}));
  const changed = Object.entries(row).filter(([name, value]) => sourceOf(value) !== sourceOf(before.get(name)));
  return { Id: row.Id, ...Object.fromEntries(changed) };
}

export const skillKeys = (row: SkillRow | undefined) => attributes.filter((name) => row && name in row) as (keyof SkillRow & string)[];
