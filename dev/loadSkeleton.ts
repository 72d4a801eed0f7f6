import { loadRemote, SkeletonData, type Texture } from '../src/engine';

export const fetchFile = <T extends object | string>(url: string): Promise<T> =>
  new Promise((done, fail) => loadRemote<T>(url, (error, asset) => (error ? fail(error) : done(asset))));

/** `key` as the game names it: "hero/300". */
export async function loadSkeleton(key: string): Promise<SkeletonData> {
  const path = `/zh_cn/spine/${key}`;
  const [page, atlas, file] = await Promise.all([
    fetchFile<Texture>(`${path}.png`),
    fetchFile<string>(`${path}.atlas`),
    fetchFile<Uint8Array>(`${path}.skel`),
  ]);
  return new SkeletonData(file, atlas, page);
}
