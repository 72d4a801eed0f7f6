import type { E_GlobalConfigKey } from '../../../content/vocabulary';
import { RemoteUtil } from '../shared/RemoteUtil';
import { setting } from '../shared/settings';

/** Address of a flag's emblem or background. Ids that this client does not know yet show the last one it knows. */
export const flagPicture = (name: string, id: number, count: E_GlobalConfigKey): string =>
  RemoteUtil.getPng(`/img/flag/${name}${Math.min(id, setting(count))}`);
