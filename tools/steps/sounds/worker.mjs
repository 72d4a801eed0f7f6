// Worker thread that renders a song. Plain JavaScript, because worker threads do not inherit the loader for TypeScript.
import { parentPort } from 'node:worker_threads';
import { register } from 'tsx/esm/api';

register();
const { mixSong } = await import('./mix.ts');
const { mp3 } = await import('./files.ts');

parentPort.on('message', async (song) => parentPort.postMessage(await mp3(mixSong(song))));
