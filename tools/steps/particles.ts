import { particles as looks, particlePictures } from '../../content/particles';
import { renderPictures } from '../pictures/render';
import { keepOnly, publicPath, write } from './step';

/** Writes the particle systems and their pictures. */
export async function run(): Promise<void> {
  const folder = 'bundle/particle';
  for (const [name, { picture }] of Object.entries(looks))
    if (!particlePictures.some((drawn) => drawn.name === picture)) throw new Error(`particles ${name}: there is no picture ${picture}`);
  const files = await renderPictures(particlePictures);
  await Promise.all(particlePictures.map(({ name }, i) => write(publicPath(`${folder}/${name}.png`), files[i] as Uint8Array)));
  await Promise.all(Object.entries(looks).map(([name, look]) => write(publicPath(`${folder}/${name}.json`), JSON.stringify(look))));
  await keepOnly(folder, [...particlePictures.map(({ name }) => `${name}.png`), ...Object.keys(looks).map((name) => `${name}.json`)]);
}
