import { clips } from '../../../content/clips';
import { remotePictures } from '../../../content/pictures/remote';
import { uiPictures } from '../../../content/pictures/ui';
import { skeletons } from '../../../content/skeletons';
import { effects } from '../../../content/sounds/effects';
import { songs } from '../../../content/sounds/songs';

/** Paths of all pictures, clips, skeletons and sounds that rows can name. */
export function assets(): ReadonlySet<string> {
  const under = (folder: string, names: readonly string[]) => names.map((name) => `${folder}/${name}`);
  return new Set([
    ...Object.entries(remotePictures).flatMap(([folder, list]) =>
      under(
        folder,
        list.map(({ name }) => name),
      ),
    ),
    ...under('ui/Common', uiPictures.Common?.map(({ name }) => name) ?? []),
    ...under('frame', clips.gameDoor?.map(({ name }) => name) ?? []),
    ...under('mc', Object.keys(clips)),
    ...under('spine', Object.keys(skeletons)),
    ...under('sound', [...Object.keys(effects), ...Object.keys(songs)]),
  ]);
}
