import { startServer } from './server';

const { PORT = '9105', HOST, DATA, DOMAIN } = process.env;
const testMode = process.argv.includes('--test');

// The records hold the open ids, which alone log in. Only the system user who runs the server may read them.
process.umask(0o077);

try {
  const { port } = await startServer({ port: Number(PORT), host: HOST, data: DATA, testMode, domain: DOMAIN });
  console.log(`Play: http://localhost:${port}${testMode ? ' (test mode)' : ''}`);
} catch (error) {
  const { code, message } = error as NodeJS.ErrnoException;
  console.error(
    code === 'EADDRINUSE' ? `Port ${PORT} is in use. Set PORT to take another one.` : `The game server cannot start: ${message}`,
  );
  process.exitCode = 1;
}
