// Opens, stacks, queues, keeps and closes real views, twenty times in a row, then shows what is left in the caches:
// npm run dev, then /dev/views.html. With ?rounds=0 the views of one round stay open.
import { binders } from '../src/auto/binders';
import { UI_HeroListView } from '../src/auto/Hero/UI_HeroListView';
import { UI_MainPage } from '../src/auto/Main/UI_MainPage';
import { UI_PatrolDlg } from '../src/auto/Main/UI_PatrolDlg';
import { UI_RankView } from '../src/auto/Rank/UI_RankView';
import { UI_ShopPage } from '../src/auto/Shop/UI_ShopPage';
import { UI_SettingDlg } from '../src/auto/System/UI_SettingDlg';
import { app, DEFAULT_FONT, registerFont, waitFrames } from '../src/engine';
import {
  assetMgr,
  bindUI,
  game_bundle,
  LayerType,
  mcMgr,
  pkgMgr,
  ResizeHandler,
  type ScreenFor,
  setup,
  soundMgr,
  spineMgr,
  textureMgr,
  uiMgr,
  type View,
  type ViewClass,
} from '../src/framework';
import { RemoteUtil } from '../src/modules/shared/RemoteUtil';

const rounds = Number(new URLSearchParams(location.search).get('rounds') ?? 20);
const SKELETON = 'hero/300';
const SCREENS: readonly ScreenFor[] = ['UI_MainPage', 'UI_HeroListView', 'UI_PatrolDlg', 'UI_RankView', 'UI_SettingDlg', 'UI_ShopPage'];

/** Registers a binder as a view in the given layer. */
function define(binder: new () => View, trayName: LayerType, uiCache = false): void {
  bindUI()(
    class extends binder {
      override trayName = trayName;
      override uiCache = uiCache;

      override onCreate(): void {
        if (trayName === LayerType.dlg) this.PopUp();
      }
    } as unknown as ViewClass,
  );
}

define(UI_MainPage, LayerType.base);
define(UI_ShopPage, LayerType.base);
define(UI_HeroListView, LayerType.full);
define(UI_RankView, LayerType.full);
define(UI_PatrolDlg, LayerType.dlg);
define(UI_SettingDlg, LayerType.dlg, true);
uiMgr.addBinders(binders);

setup.remoteUtil = RemoteUtil;

const caches = { mcMgr, pkgMgr, soundMgr, spineMgr, textureMgr };
const tell = (text: string): void => {
  (document.querySelector('output') as HTMLElement).textContent = text;
  console.info(text);
};

async function until(condition: () => boolean, what: string): Promise<void> {
  for (let i = 0; i < 600; i++) {
    if (condition()) return;
    await waitFrames(1);
  }
  throw new Error(`never came: ${what}`);
}

async function round(): Promise<void> {
  for (const name of SCREENS) uiMgr.show(name);
  uiMgr.waitInLine('UI_PatrolDlg');
  spineMgr.loadSpine(SKELETON, () => {
    spineMgr.getSpine(SKELETON)?.getSkelData();
    spineMgr.remove(SKELETON);
  });
  await until(() => uiMgr.hasOpened('UI_ShopPage'), 'the last view');
}

async function closeAll(): Promise<void> {
  uiMgr.checkShowInLine();
  await until(() => uiMgr.getTray(LayerType.dlg)?.views.length === 5, 'the pop-up');
  await waitFrames(10);
  for (const layer of [LayerType.full, LayerType.base]) for (const view of uiMgr.getTray(layer)?.views.toReversed() ?? []) view.close();
}

await app.start(document.getElementById('canvas') as HTMLCanvasElement);
ResizeHandler.registerResizeHandler();
uiMgr.init();
game_bundle.load('/font/default_font', 'font', (font) => void registerFont(DEFAULT_FONT, font));
try {
  for (let i = 0; i < rounds; i++) {
    await round();
    await closeAll();
  }
  if (rounds) {
    // Clears the view that was kept in the cache.
    uiMgr.init();
    const sweep = setInterval(() => assetMgr.onTickClearPkg(), 1000);
    setTimeout(() => {
      clearInterval(sweep);
      const left = Object.entries(caches).filter(([, cache]) => cache.size);
      tell(left.length ? `left: ${left.map(([name, cache]) => `${name} ${cache.size}`).join(', ')}` : 'caches are empty');
    }, 25_000);
  } else await round();
  tell('rounds done');
} catch (error) {
  tell(`failed: ${String(error)}`);
}
document.body.dataset.ready = 'true';
