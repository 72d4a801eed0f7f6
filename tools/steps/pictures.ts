import { remotePictures } from '../../content/pictures/remote';
import { renderPictures } from '../pictures/render';
import { publicPath, type Step, write } from './step';

/** The pictures that are loaded one by one. */
export const pictures: Step = {
  name: 'pictures',
  inputs: ['content/pictures', 'tools/pictures'],
  async run() {
    const all = Object.entries(remotePictures).flatMap(([folder, list]) =>
      list.map((picture) => ({ path: `${folder}/${picture.name}`, picture })),
    );
    const files = await renderPictures(all.map(({ picture }) => picture));
    await Promise.all(all.map(({ path }, i) => write(publicPath(`zh_cn/img/${path}.png`), files[i] as Uint8Array)));
  },
};
