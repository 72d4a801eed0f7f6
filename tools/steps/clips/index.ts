import { clips as sources } from '../../../content/clips';
import type { PictureData } from '../../../src/uikit/format';
import { writeSheets } from '../../pictures/sheets';
import { keepOnly, publicPath, write } from '../step';
import { type Trimmed, trim } from './trim';

/** Writes each clip as a PNG file with a list of its frames, which are played in order or found by name. */
export async function run(): Promise<void> {
  const all = Object.entries(sources).map(([key, frames]) => ({ path: `zh_cn/mc/${key}`, frames: frames.map(trim) }));
  const places = await writeSheets(
    all.map(({ path, frames }) => ({
      path: `${path}/out.png`,
      pictures: frames.filter((frame) => firstLike(frame, frames) === frame).map((frame) => frame.picture),
    })),
  );
  await Promise.all(
    all.map(({ path, frames }, i) =>
      write(publicPath(`${path}/out.plist`), propertyList(frames, places[i] as Record<string, PictureData>)),
    ),
  );
  const files = Object.keys(sources).flatMap((key) => [`${key}/out.png`, `${key}/out.plist`]);
  await keepOnly('zh_cn/mc', files);
}

/** Frames that look the same lie on the sheet once. */
const firstLike = ({ picture }: Trimmed, frames: Trimmed[]): Trimmed =>
  frames.find((other) => other.picture.svg === picture.svg) as Trimmed;

/** The list of frames. "textureRotated" must be the last key of a frame, because readers stop there. */
function propertyList(frames: Trimmed[], places: Record<string, PictureData>): string {
  const entries = frames.map((frame) => {
    const { picture, left, top, width, height } = frame;
    const { x, y, width: w, height: h } = places[firstLike(frame, frames).picture.name] as PictureData;
    const offset = [left + w / 2 - width / 2, height / 2 - top - h / 2];
    return `<key>${picture.name}.png</key><dict>
<key>spriteOffset</key><string>{${offset}}</string>
<key>spriteSourceSize</key><string>{${width},${height}}</string>
<key>textureRect</key><string>{{${x},${y}},{${w},${h}}}</string>
<key>textureRotated</key><false/>
</dict>`;
  });
  return `<?xml version="1.0" encoding="UTF-8"?>\n<plist version="1.0"><dict><key>frames</key><dict>\n${entries.join('\n')}\n</dict></dict></plist>\n`;
}
