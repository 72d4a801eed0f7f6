import { startServer } from './server';

const { PORT = '9105', HOST, DATA } = process.env;
const testMode = process.argv.includes('--test');

try {
  const { port } = await startServer({ port: Number(PORT), host: HOST, data: DATA, testMode });
  console.log(`Play: http://localhost:${port}${testMode ? ' (test mode)' : ''}`);
} catch (error) {
  const { code, message } = error as NodeJS.ErrnoException;
  console.error(
    code === 'EADDRINUSE' ? `Port ${PORT} is in use. Set PORT to take another one.` : `The game server cannot start: ${message}`,
  );
  process.exitCode = 1;
}
