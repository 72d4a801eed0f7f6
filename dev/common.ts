// Shows the shared cells, bars and dialogs with real data, and the script time of their frames:
// npm run dev, then /dev/common.html#bag. With ?bare=1 there is no side bar.
import { binders } from '../src/auto/binders';
import '../src/battle/control/GameCtrl';
import { app, DEFAULT_FONT, loop, registerFont, step, waitFrames } from '../src/engine';
import { Cfg, game_bundle, LayerType, pkgMgr, ResizeHandler, setup, uiMgr } from '../src/framework';
import { RemoteUtil } from '../src/modules/shared/RemoteUtil';
import { cases, prepare } from './commonCases';

import.meta.glob(['../src/modules/*/*.ts', '../src/modules/{Common,Main,Island}/view/*.ts', '!../src/modules/**/*.test.ts'], {
  eager: true,
});

const measure = document.getElementById('measure') as HTMLElement;
/** Script time of the last frames in milliseconds. */
let frames: number[] = [];

/** Time of the last frame in milliseconds. */
let last = performance.now();
function run(now = last): void {
  requestAnimationFrame(run);
  const began = performance.now();
  step(Math.min(0.1, (now - last) / 1000));
  last = now;
  frames.push(performance.now() - began);
  if (frames.length % 30) return;
  const sorted = [...frames].sort((a, b) => a - b);
  const at = (share: number): string => (sorted[Math.floor(share * (sorted.length - 1))] as number).toFixed(2);
  measure.textContent = `script ms a frame: median ${at(0.5)}, 95 % ${at(0.95)}, worst ${at(1)} (${frames.length})`;
}

/** For the bench: script times of this many frames in milliseconds, sorted ascending. */
async function scriptTimes(count: number): Promise<number[]> {
  // By now everything is loaded and animated.
  await waitFrames(120);
  frames = [];
  while (frames.length < count) await waitFrames(1);
  return frames.sort((a, b) => a - b);
}

function choose(): void {
  for (const layer of [LayerType.base, LayerType.full]) for (const view of uiMgr.getTray(layer)?.views.toReversed() ?? []) view.close();
  frames = [];
  const name = decodeURIComponent(location.hash.slice(1));
  cases[name]?.();
  document.body.dataset.ready = name;
}

const nav = document.querySelector('nav') as HTMLElement;
for (const name of Object.keys(cases)) {
  const link = document.createElement('a');
  link.href = `#${name}`;
  link.textContent = name;
  nav.append(link);
}
document.body.classList.toggle('bare', new URLSearchParams(location.search).has('bare'));

await app.start(document.getElementById('canvas') as HTMLCanvasElement);
loop.stop();
setup.showLog = false;
setup.remoteUtil = RemoteUtil;
ResizeHandler.registerResizeHandler();
uiMgr.addBinders(binders);
uiMgr.init();
const loaded = (start: (done: () => void) => void): Promise<void> => new Promise(start);
await Promise.all([
  loaded((done) =>
    Cfg.loadProto('/config/config.proto', () => {
      void fetch('/config/config.bin')
        .then((file) => file.arrayBuffer())
        .then((file) => Cfg.loadCfg(new Uint8Array(file), 'Cfg'))
        .then(done);
    }),
  ),
  loaded((done) => pkgMgr.loadPkg('Common', () => done())),
  loaded((done) => game_bundle.load('font/default_font', 'font', (font) => void registerFont(DEFAULT_FONT, font).then(done))),
]);
prepare();
run();
window.addEventListener('hashchange', choose);
choose();
Object.assign(globalThis, { measure: scriptTimes });
