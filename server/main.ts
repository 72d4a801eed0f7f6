import { startServer } from './server';

/** A setting from the environment. An empty one counts as missing. */
const setting = (name: string): string | undefined => process.env[name] || undefined;
const port = setting('PORT') ?? '9105';
const testMode = process.argv.includes('--test');

// The records hold the open ids, which alone log in. Only the system user who runs the server may read them.
process.umask(0o077);

try {
  const server = await startServer({
    port: Number(port),
    host: setting('HOST'),
    data: setting('DATA'),
    testMode,
    domain: setting('DOMAIN'),
  });
  console.log(`Play: http://localhost:${server.port}${testMode ? ' (test mode)' : ''}`);
} catch (error) {
  const { code, message } = error as NodeJS.ErrnoException;
  console.error(
    code === 'EADDRINUSE' ? `Port ${port} is in use. Set PORT to take another one.` : `The game server cannot start: ${message}`,
  );
  process.exitCode = 1;
}
