import { Global } from '../../boot/Global';
import { DEFAULT_FONT, registerFont } from '../../engine';
import { fm, game_bundle } from '../../framework';

const loading = new Map<string, Promise<boolean>>();

/** Loads the game's own font; texts change to it by themselves. Without it the device's font serves. */
export async function loadDefaultFont(): Promise<void> {
  if (await load('default_font')) Global.default_font = DEFAULT_FONT;
  fm.uiCtrl.needLoadFont = Global.default_font === null;
}

/** The same font's characters that only players write. */
export const loadRareLetters = (): Promise<boolean> => load('rare_font');

function load(name: string): Promise<boolean> {
  const known = loading.get(name) ?? register(name);
  loading.set(name, known);
  return known;
}

async function register(name: string): Promise<boolean> {
  try {
    const file = await new Promise<Uint8Array>((resolve, reject) =>
      game_bundle.load(`font/${name}`, 'font', resolve, () => reject('no font')),
    );
    await registerFont(DEFAULT_FONT, file);
    return true;
  } catch (error) {
    console.warn('the font is not to be had:', error);
    loading.delete(name);
    return false;
  }
}
