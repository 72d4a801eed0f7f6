// A thread that draws pictures. Plain JavaScript, because threads do not take over the loader for TypeScript.
import { parentPort } from 'node:worker_threads';
import { register } from 'tsx/esm/api';

register();
const { draw } = await import('./draw.ts');

parentPort.on('message', async (drawing) => parentPort.postMessage(await draw(drawing)));
