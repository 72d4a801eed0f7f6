import type { E_GlobalConfigKey } from '../../../content/vocabulary';
import { Cfg } from '../../framework';

/** A number from the table `GlobalConfig`; 0 if the row is missing or the tables are not loaded. */
export const setting = (key: E_GlobalConfigKey): number => Cfg.get('GlobalConfig', key, true)?.IntValue ?? 0;
/** A list of numbers from the table `GlobalConfig`. */
export const settings = (key: E_GlobalConfigKey): readonly number[] => Cfg.get('GlobalConfig', key, true)?.IntArrayValue ?? [];
