import type { E_GlobalConfigKey } from '../../../content/vocabulary';
import { Cfg } from '../../framework';

/** A number of the table GlobalConfig; 0 without its row, as before the tables are there. */
export const setting = (key: E_GlobalConfigKey): number => Cfg.get('GlobalConfig', key, true)?.IntValue ?? 0;
/** A list of that table. */
export const settings = (key: E_GlobalConfigKey): readonly number[] => Cfg.get('GlobalConfig', key, true)?.IntArrayValue ?? [];
