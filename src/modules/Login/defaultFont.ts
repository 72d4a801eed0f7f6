import { Global } from '../../boot/Global';
import { DEFAULT_FONT, registerFont } from '../../engine';
import { fm, game_bundle } from '../../framework';

let loading: Promise<void> | undefined;

/** Loads the game's own font; texts change to it by themselves. Without it the device's font serves. */
export async function loadDefaultFont(): Promise<void> {
  loading ??= load();
  await loading;
  fm.uiCtrl.needLoadFont = Global.default_font === null;
}

async function load(): Promise<void> {
  try {
    const file = await new Promise<Uint8Array>((resolve, reject) =>
      game_bundle.load('font/default_font', 'font', resolve, () => reject('no font')),
    );
    await registerFont(DEFAULT_FONT, file);
    Global.default_font = DEFAULT_FONT;
  } catch (error) {
    console.warn('the font is not to be had:', error);
    loading = undefined;
  }
}
