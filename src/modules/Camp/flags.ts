import type { E_GlobalConfigKey } from '../../../content/vocabulary';
import { RemoteUtil } from '../shared/RemoteUtil';
import { setting } from '../shared/settings';

/** Address of a flag's emblem or ground. A newer server may know more of them than this client: the last one stands for those. */
export const flagPicture = (name: string, id: number, count: E_GlobalConfigKey): string =>
  RemoteUtil.getPng(`/img/flag/${name}${Math.min(id, setting(count))}`);
