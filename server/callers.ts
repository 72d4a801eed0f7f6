import type { IncomingMessage } from 'node:http';
import { isIP } from 'node:net';
import { hostname } from 'node:os';

/** Port of the page of `npm run dev`. */
const devPort = '5173';

/** Whether the address of a connection belongs to this machine. */
export const isLocal = (address = ''): boolean => /^(::ffff:)?127\.|^::1$/.test(address);

/**
 * Whether a request comes from the game's page, or from a program that is no browser. Other pages that the player has
 * open can reach this machine, too, and could sign in as the player. `domain` is the name that a proxy passes on.
 */
export function isOwnPage({ headers: { host, origin } }: IncomingMessage, domain?: string, inDevelopment = false): boolean {
  const called = parse(`http://${host}`);
  // A foreign page can give its own name the address of this machine, but it cannot take over an address or these names.
  const names = ['localhost', hostname().toLowerCase(), `${hostname().toLowerCase()}.local`, domain?.toLowerCase()];
  if (!called || !(isIP(called.hostname.replace(/[[\]]/g, '')) || names.includes(called.hostname))) return false;
  if (!origin) return true;
  const page = parse(origin);
  return page?.host === called.host || (inDevelopment && page?.hostname === called.hostname && page.port === devPort);
}

const parse = (url: string): URL | undefined => (URL.canParse(url) ? new URL(url) : undefined);
