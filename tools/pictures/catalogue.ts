// npx tsx tools/pictures/catalogue.ts [NAME...]: writes sheets with all pictures to build/sheets/, and their list for designers.
import { mkdir, writeFile } from 'node:fs/promises';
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
    const place = Math.max(width, picture.name.length * 8) + 14;
    if (x + place > sheetWidth) [x, y, rowHeight] = [10, y + rowHeight + 28, 0];
    parts.push({ input: Buffer.from(files[i] as Uint8Array), left: x, top: y });
    labels.push(`<text x="${x}" y="${y + height + 14}">${picture.name}</text>`);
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

function list(): string {
  const line = ({ name, width, height, slice, tile }: Picture) => {
    const borders = tile ? ', tile' : slice ? `, slice ${slice.join(' ')}` : '';
    return `- ${name}: ${width} × ${height}${borders}`;
  };
  return Object.entries(uiPictures)
    .map(([name, pictures]) => `\n## ${name}\n\n${pictures.map(line).join('\n')}`)
    .join('\n');
}

await mkdir(join(project, 'build/sheets'), { recursive: true });
const wanted = process.argv.slice(2);
for (const [name, pictures] of Object.entries({ ...uiPictures, ...remotePictures }))
  if (!wanted.length || wanted.includes(name)) await sheet(name, pictures);

const readme = `# Pictures for screens

Use them by name in the sources of UI packages; those of another package as "Common/cell-3". \`npx tsx tools/pictures/catalogue.ts\`
draws them all on sheets in \`build/sheets/\` and writes this list.

- Outline and shadow belong to the picture. Buttons: 5 around the face and 11 below. Panels: 6 and 16. Cells: 4 and 9 around a frame of 104.
- A slice (left, top, right, bottom) tells what keeps its size when the picture is stretched. What has none is scaled as a whole.
- \`fill-…\` is uncovered from the left (a filled picture); \`fill-thin-…\` is stretched.
- \`panel\`, \`row\`, \`bubble\` and the like are cream: lay \`dots\` (tiled) on large ones.
`;
await writeFile(join(project, 'content/pictures/ui/README.md'), `${readme}${list()}\n`);
