import type { Account } from './World';

interface GameServer {
  id: number;
  name: string;
  /** Badge: 1 normal, 3 full, 4 recommended, 5 maintenance. */
  tag: number;
  closed?: 'maintenance' | 'newcomers';
}

/** The game servers; each holds characters of its own. */
export const servers: readonly GameServer[] = [
  { id: 1, name: '橡果森林', tag: 4 },
  { id: 2, name: '月光湖畔', tag: 1 },
  { id: 3, name: '风息峡谷', tag: 5, closed: 'maintenance' },
  { id: 4, name: '星落平原', tag: 3, closed: 'newcomers' },
];

export enum Entry {
  Open = 1,
  Maintenance = 2,
  Full = 3,
}

/** Whether the account may enter. A full server still takes accounts that have a character there. */
export function entryOf(account: Account, serverId: number): Entry | undefined {
  const server = servers.find(({ id }) => id === serverId);
  if (!server) return undefined;
  if (server.closed === 'maintenance') return Entry.Maintenance;
  return server.closed === 'newcomers' && !account.characters[serverId] ? Entry.Full : Entry.Open;
}
