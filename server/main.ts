import { networkInterfaces } from 'node:os';
import { startServer } from './server';

/** A setting from the environment. An empty one counts as missing. */
const setting = (name: string): string | undefined => process.env[name] || undefined;
const port = setting('PORT') ?? '9105';
const host = setting('HOST');
const domain = setting('DOMAIN');
const testMode = process.argv.includes('--test');

/** Milliseconds in which signals count as one, because npm and `tools/run.mjs` pass on a Ctrl+C that the server gets anyway. */
const sameSignal = 500;
const signals = ['SIGINT', 'SIGTERM'] as const;

/** Closes the server at the first signal, so that its database is one whole file. A later signal ends the process at once. */
function closeOnSignal(close: () => Promise<void>): void {
  let isClosing = false;
  const end = async (): Promise<void> => {
    if (isClosing) return;
    isClosing = true;
    setTimeout(() => {
      for (const signal of signals) process.off(signal, end);
    }, sameSignal);
    await close();
    process.exit();
  };
  for (const signal of signals) process.on(signal, end);
}

// The records hold the open ids, which alone log in. Only the system user who runs the server may read them.
process.umask(0o077);

try {
  // The setting may also hold the whole address of the proxy.
  const proxy = domain && (domain.includes('://') ? domain : `http://${domain}`);
  if (proxy && !URL.canParse(proxy)) throw new Error(`DOMAIN is not the name of a proxy: ${domain}`);
  const server = await startServer({
    port: Number(port),
    host,
    data: setting('DATA'),
    testMode,
    domain: proxy && new URL(proxy).hostname,
    onWait: () => console.log(`Ready. Port ${port} is in use: end the server there, and this one takes its place. To run both, set PORT.`),
  });
  closeOnSignal(server.close);
  const isOpen = host === '0.0.0.0' || host === '::';
  // A server on a single address of this machine does not answer as localhost.
  const name = host && !isOpen && !host.includes(':') ? host : 'localhost';
  console.log(`Play: http://${name}:${server.port}${testMode ? ' (test mode)' : ''}`);
  const others = isOpen ? Object.values(networkInterfaces()).flatMap((list = []) => list) : [];
  for (const { address, family, internal } of others) {
    if (family === 'IPv4' && !internal) console.log(`On a phone in the same network: http://${address}:${server.port}`);
  }
} catch (error) {
  const { syscall, code, message } = error as NodeJS.ErrnoException;
  // Windows keeps some ports for itself, others on each machine.
  const isKept = syscall === 'listen' && code === 'EACCES';
  console.error(isKept ? `Port ${port} is kept by the system. Set PORT to take another one.` : `The game server cannot start: ${message}`);
  process.exitCode = 1;
}
