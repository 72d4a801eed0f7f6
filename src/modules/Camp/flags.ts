import type { E_GlobalConfigKey } from '../../../content/vocabulary';
import { Cfg } from '../../framework';
import { RemoteUtil } from '../shared/RemoteUtil';

/** How many there are to choose from. */
export const flagCount = (key: E_GlobalConfigKey): number => Cfg.get('GlobalConfig', key)?.IntValue ?? 0;

/** Address of a flag's emblem or ground. A newer server may know more of them than this client: the last one stands for those. */
export const flagPicture = (name: string, id: number, count: E_GlobalConfigKey): string =>
  RemoteUtil.getPng(`/img/flag/${name}${Math.min(id, flagCount(count))}`);
