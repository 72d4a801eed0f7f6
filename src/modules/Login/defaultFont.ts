import { Global } from '../../boot/Global';
import { DEFAULT_FONT, registerFont } from '../../engine';
import { fm, game_bundle } from '../../framework';

const loading = new Map<string, Promise<boolean>>();

/** Loads the game's font. Texts switch to it automatically; until then they use the device's font. */
export async function loadDefaultFont(): Promise<void> {
  if (await load('default_font')) Global.default_font = DEFAULT_FONT;
  fm.uiCtrl.needLoadFont = Global.default_font === null;
}

/** Loads rare characters of the font, which only texts by players contain. */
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
