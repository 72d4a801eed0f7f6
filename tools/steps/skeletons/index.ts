import { skeletons as sources } from '../../../content/skeletons';
import { type BoneFile, type RegionFile, type SkeletonFile, writeAtlas } from '../../../src/engine/skeleton/format';
import type { PictureData } from '../../../src/uikit/format';
import { writeSheets } from '../../pictures/sheets';
import { keepOnly, publicPath, write } from '../step';
import { animationFile } from './movement';
import { cut, type Piece } from './pieces';
import type { SkeletonSource } from './skeleton';

/** Writes the skeletons of figures and effects: pictures on animated bones. */
export async function run(): Promise<void> {
  const all = Object.entries(sources).map(([key, source]) => ({ path: `zh_cn/spine/${key}`, source, pieces: cut(key, source) }));
  const sheets = all.map(({ path, pieces }) => ({ path: `${path}.png`, pictures: pieces.map((piece) => piece.picture) }));
  const places = await writeSheets(sheets);
  const files = all.map(({ path, source, pieces }) => {
    try {
      return skeletonFile(source, pieces);
    } catch (error) {
      throw new Error(`skeleton ${path.replace('zh_cn/spine/', '')}: ${(error as Error).message}`);
    }
  });
  await Promise.all(
    all.map(async ({ path, source, pieces }, i) => {
      await write(publicPath(`${path}.atlas`), atlasText(path, source, pieces, places[i] as Record<string, PictureData>));
      await write(publicPath(`${path}.skel`), JSON.stringify(files[i]));
    }),
  );
  const names = Object.keys(sources).flatMap((key) => [`${key}.png`, `${key}.atlas`, `${key}.skel`]);
  await keepOnly('zh_cn/spine', names);
}

function atlasText(path: string, source: SkeletonSource, pieces: Piece[], places: Record<string, PictureData>): string {
  const regions = pieces.map(({ picture, bone, left, top }): RegionFile => {
    const { x, y, width, height } = places[picture.name] as PictureData;
    const density = picture.scale ?? 1;
    const [boneX, boneY] = source.bones[bone] as readonly [number, number];
    return {
      name: picture.name,
      ...{ x, y, width, height },
      left: (left - boneX) * density,
      top: (top - boneY) * density,
      scale: density / source.size,
    };
  });
  return writeAtlas(`${path.slice(path.lastIndexOf('/') + 1)}.png`, regions);
}

function skeletonFile(source: SkeletonSource, pieces: Piece[]): SkeletonFile {
  const names = Object.keys(source.bones);
  const bones = Object.entries(source.bones).map(([name, [x, y, carrier]]): BoneFile => {
    if (!carrier) return { x: x * source.size, y: y * source.size };
    const parent = names.indexOf(carrier);
    const place = source.bones[carrier];
    if (!place || parent >= names.indexOf(name)) throw new Error(`bone "${name}" hangs on "${carrier}", which does not stand before it`);
    return { parent, x: (x - place[0]) * source.size, y: (y - place[1]) * source.size };
  });
  return {
    bones,
    slots: pieces.map(({ picture, bone, additive }) => ({ name: picture.name, bone: names.indexOf(bone), ...(additive && { additive }) })),
    skins: { default: Object.fromEntries(pieces.map(({ picture }) => [picture.name, picture.name])) },
    animations: Object.fromEntries(Object.keys(source.animations).map((name) => [name, animationFile(name, source, pieces)])),
  };
}
