import type { ServerInfo } from '../../auto/messages';
import { DATE, TimeConst } from '../../framework';
import { E_ServerTag } from '../shared/UserCtrl';

const GROUP_SIZE = 10;
const CLOSED = 2;

/** Splits the list of servers into groups of ten. */
export function groupServers(servers: readonly ServerInfo[]): ServerInfo[][] {
  const groups: ServerInfo[][] = [];
  for (let i = 0; i < servers.length; i += GROUP_SIZE) groups.push(servers.slice(i, i + GROUP_SIZE));
  return groups;
}

/** Badge of a server, and its opening time if it opens later today. */
export function serverState({ ServerTag, MainTainStatus, OpenTime }: ServerInfo): { badge: number; opens: string } {
  if (OpenTime < DATE.sec) return { badge: MainTainStatus === CLOSED ? E_ServerTag.Maintenance : ServerTag, opens: '' };
  const time = OpenTime * TimeConst.Second;
  const opening = new Date(time);
  const today = time <= DATE.todayZero + TimeConst.Day;
  return { badge: E_ServerTag.Maintenance, opens: today ? `${opening.getHours()}:${opening.getMinutes()}` : '' };
}
