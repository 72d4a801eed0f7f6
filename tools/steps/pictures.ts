import { remotePictures } from '../../content/pictures/remote';
import { first } from '../../content/pictures/ui/login';
import { renderPictures } from '../pictures/render';
import { keepOnly, publicPath, write } from './step';

/** Writes the pictures that the game loads one by one. */
export async function run(): Promise<void> {
  const all = Object.entries(remotePictures).flatMap(([folder, list]) =>
    list.map((picture) => ({ path: `zh_cn/${folder}/${picture.name}`, picture })),
  );
  all.push(...first.map((picture) => ({ path: `bundle/first/${picture.name}`, picture })));
  const doubled = all.find(({ path }, i) => all.findIndex((other) => other.path === path) < i);
  if (doubled) throw new Error(`two pictures are named ${doubled.path}`);
  const files = await renderPictures(all.map(({ picture }) => picture));
  await Promise.all(all.map(({ path }, i) => write(publicPath(`${path}.png`), files[i] as Uint8Array)));
  for (const folder of ['zh_cn/img', 'zh_cn/nopack', 'bundle/first']) {
    const names = all.flatMap(({ path }) => (path.startsWith(`${folder}/`) ? `${path.slice(folder.length + 1)}.png` : []));
    await keepOnly(folder, names);
  }
}
