import { createHash } from 'node:crypto';
import { readdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { Worker } from 'node:worker_threads';
import { effects } from '../../../content/sounds/effects';
import { songs } from '../../../content/sounds/songs';
import { E_AudioKey } from '../../../src/modules/shared/E_Common';
import { keepOnly, project, publicPath, write } from '../step';
import { wav } from './files';
import { mixEffect } from './mix';
import type { Song } from './sound';

/** Writes music and sound effects from their notes. */
export async function run(): Promise<void> {
  const silent = Object.values(E_AudioKey).find((key) => !(key in effects) && !(key in songs));
  if (silent) throw new Error(`there is no sound ${silent}, which the game plays`);
  const music = Promise.all(
    Object.entries(songs).map(async ([key, song]) => write(publicPath(`zh_cn/sound/${key}.mp3`), await record(song))),
  );
  for (const [key, effect] of Object.entries(effects)) {
    if (!(effect.volume > 0 && effect.volume <= 1)) throw new Error(`sound ${key}: the volume ${effect.volume} is not above 0 and up to 1`);
    const [samples = new Float32Array()] = mixEffect(effect);
    await write(publicPath(`zh_cn/sound/${key}.wav`), wav(samples));
  }
  await music;
  const files = [...Object.keys(songs).map((key) => `${key}.mp3`), ...Object.keys(effects).map((key) => `${key}.wav`)];
  await keepOnly('zh_cn/sound', files);
}

/** Renders a song, which takes seconds. Unchanged songs come from the cache. */
async function record(song: Song): Promise<Uint8Array> {
  const hash = createHash('sha1').update(JSON.stringify(song));
  hash.update(await readFile(join(project, 'content/sounds/instruments.ts')));
  for (const name of (await readdir(import.meta.dirname)).sort()) hash.update(await readFile(join(import.meta.dirname, name)));
  const path = join(project, 'build/cache/sounds', hash.digest('hex'));
  const known = await readFile(path).catch(() => undefined);
  if (known) return known;
  const worker = new Worker(new URL('./worker.mjs', import.meta.url));
  try {
    const file = await new Promise<Uint8Array>((done, fail) => {
      worker.on('message', done);
      worker.on('error', fail);
      worker.postMessage(song);
    });
    await write(path, file);
    return file;
  } finally {
    await worker.terminate();
  }
}
