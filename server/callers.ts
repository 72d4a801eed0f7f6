import type { IncomingMessage } from 'node:http';
import { isIP } from 'node:net';
import { hostname } from 'node:os';

/** Port of the page of `npm run dev`. */
const devPort = '5173';

/** Whether the address of a connection belongs to this machine. */
export const isLocal = (address = ''): boolean => /^(::ffff:)?127\.|^::1$/.test(address);

/**
 * Name and port by which the player's browser calls the server. Many proxies pass on others, but the browser also tells the
 * address of its page. `domain` is the name of the proxy.
 */
export function hostOf({ headers: { host, origin } }: IncomingMessage, domain?: string): string | undefined {
  const page = parse(origin ?? '');
  return page && page.hostname === domain?.toLowerCase() ? page.host : host;
}

/**
 * Whether a request comes from the game's page, or from a program that is no browser. Other pages that the player has
 * open can reach this machine, too, and could sign in as the player.
 */
export function isOwnPage(request: IncomingMessage, domain?: string, inDevelopment = false): boolean {
  const { origin } = request.headers;
  const called = parse(`http://${hostOf(request, domain)}`);
  // A foreign page can give its own name the address of this machine, but it cannot take over an address or these names.
  const names = ['localhost', hostname().toLowerCase(), `${hostname().toLowerCase()}.local`, domain?.toLowerCase()];
  if (!called || !(isIP(called.hostname.replace(/[[\]]/g, '')) || names.includes(called.hostname))) return false;
  if (!origin) return true;
  const page = parse(origin);
  return page?.host === called.host || (inDevelopment && page?.hostname === called.hostname && page.port === devPort);
}

const parse = (url: string): URL | undefined => (URL.canParse(url) ? new URL(url) : undefined);
