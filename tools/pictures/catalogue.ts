// npx tsx tools/pictures/catalogue.ts [NAME...]: writes sheets with all pictures, their names and sizes to build/sheets/.
import { mkdir } from 'node:fs/promises';
import { join } from 'node:path';
import sharp, { type OverlayOptions } from 'sharp';
import { remotePictures } from '../../content/pictures/remote';
import { uiPictures } from '../../content/pictures/ui';
import { project } from '../steps/step';
import type { Picture } from './picture';
import { renderPictures } from './render';

const sheetWidth = 1500;

async function sheet(name: string, pictures: readonly Picture[]): Promise<void> {
  const files = await renderPictures(pictures);
  const labels: string[] = [];
  const parts: OverlayOptions[] = [];
  let [x, y, rowHeight] = [10, 10, 0];
  for (const [i, picture] of pictures.entries()) {
    const [width, height] = [picture.width * (picture.scale ?? 1), picture.height * (picture.scale ?? 1)];
    const label = `${picture.name} ${picture.width} × ${picture.height}`;
    const place = Math.max(width, label.length * 8) + 14;
    if (x + place > sheetWidth) [x, y, rowHeight] = [10, y + rowHeight + 28, 0];
    parts.push({ input: Buffer.from(files[i] as Uint8Array), left: x, top: y });
    labels.push(`<text x="${x}" y="${y + height + 14}">${label}</text>`);
    x += Math.ceil(place);
    rowHeight = Math.max(rowHeight, Math.ceil(height));
  }
  const size = `width="${sheetWidth}" height="${y + rowHeight + 30}"`;
  const texts = `<svg xmlns="http://www.w3.org/2000/svg" ${size} font-family="sans-serif" font-size="13" fill="#1B2250">${labels.join('')}</svg>`;
  const target = join(project, `build/sheets/${name.replaceAll('/', '-')}.png`);
  await sharp({ create: { width: sheetWidth, height: y + rowHeight + 30, channels: 4, background: '#A9D6C8' } })
    .composite([...parts, { input: Buffer.from(texts), left: 0, top: 0 }])
    .png()
    .toFile(target);
  console.log(`${target}: ${pictures.length} pictures`);
}

await mkdir(join(project, 'build/sheets'), { recursive: true });
const wanted = process.argv.slice(2);
for (const [name, pictures] of Object.entries({ ...uiPictures, ...remotePictures }))
  if (!wanted.length || wanted.includes(name)) await sheet(name, pictures);
