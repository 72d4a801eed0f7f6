// Worker thread that draws pictures. Plain JavaScript, because worker threads do not inherit the loader for TypeScript.
import { parentPort } from 'node:worker_threads';
import { register } from 'tsx/esm/api';

register();
const { draw } = await import('./draw.ts');

parentPort.on('message', async (drawing) => parentPort.postMessage(await draw(drawing)));
