import { type Atlas, SpriteFrame } from '../../engine';
import { Texture } from '../../engine/core/pixi';
import { mcMgr } from '../../framework';

type Frames = Map<string, SpriteFrame>;

/** Clips whose frames are found by name. `gameDoor`: pictures of doors, slots and trails; `battle`: all others. */
const clips = { gameDoor: new Map() as Frames, battle: new Map() as Frames };
let white: SpriteFrame | undefined;

/** Loads the pictures of battle nodes, and keeps them as long as the client runs. */
export async function loadPictures(): Promise<void> {
  await Promise.all(Object.entries(clips).map(([key, frames]) => load(key, frames)));
}

const load = (key: string, frames: Frames): Promise<void> =>
  new Promise((resolve, reject) => {
    const loaded = (): void => {
      if (!frames.size) list(mcMgr.getRes(key)?.atlas as Atlas, frames);
      resolve();
    };
    mcMgr.loadMc(key, loaded, () => reject(new Error(`the clip "${key}" could not be loaded`)));
  });

/** Registers frames by their name up to the first dot. Of equal names the first one counts. */
function list(atlas: Atlas, frames: Frames): void {
  for (const frame of atlas.getSpriteFrames()) {
    const name = frame.name.split('.', 1)[0] as string;
    if (!frames.has(name)) frames.set(name, frame);
  }
}

export const doorPicture = (name: string): SpriteFrame | null => clips.gameDoor.get(name) ?? null;

export function pictureOf(name: string): SpriteFrame | null {
  const frame = clips.battle.get(name) ?? doorPicture(name);
  if (!frame) console.warn(`the battle has no picture "${name}"`);
  return frame;
}

/** White picture for plain areas, which get the colour of their node. */
export function plainPicture(): SpriteFrame {
  white ??= new SpriteFrame(Texture.WHITE);
  return white;
}
