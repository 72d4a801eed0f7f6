// A thread that plays a song. Plain JavaScript, because threads do not take over the loader for TypeScript.
import { parentPort } from 'node:worker_threads';
import { register } from 'tsx/esm/api';

register();
const { mixSong } = await import('./mix.ts');
const { mp3 } = await import('./files.ts');

parentPort.on('message', async (song) => parentPort.postMessage(await mp3(mixSong(song))));
