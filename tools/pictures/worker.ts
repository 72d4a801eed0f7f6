import { parentPort } from 'node:worker_threads';
import { type Drawing, draw } from './draw';

parentPort?.on('message', async (drawing: Drawing) => {
  parentPort?.postMessage(await draw(drawing));
});
