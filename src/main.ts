import './boot/olderBrowsers';
import { AndroidChannel } from './boot/AndroidChannel';
import { registerBootScene } from './boot/bootScene';
import { installedChannel } from './boot/Channel';
import { DevelopmentChannel } from './boot/DevelopmentChannel';
import { nativeHost } from './boot/NativeHost';
import { trouble } from './boot/trouble';
import { app, loadScene, preloadScene } from './engine';

const canvas = document.createElement('canvas');
document.getElementById('game')?.prepend(canvas);
const splash = document.getElementById('splash');

if (!installedChannel()) {
  const host = nativeHost();
  Object.assign(globalThis, { chnl: host ? new AndroidChannel(host) : new DevelopmentChannel() });
}

// A browser needs no update check, so the game and its first pictures load while the renderer starts.
if (!nativeHost()) {
  void import('./script').catch(() => {});
  void import('./scenes').then(() => preloadScene('MainScene')).catch(() => {});
}

registerBootScene({
  loadScript: () => import('./script'),
  loadScenes: () => import('./scenes'),
  onFailed: () => trouble.stop('网络连接失败，请稍后再试！'),
  onEntered: () => {
    trouble.end();
    splash?.classList.add('leaving');
    setTimeout(() => splash?.remove(), 300);
  },
});

// A lost graphics context mostly returns at once. Some phones keep it until the page is loaded again.
canvas.addEventListener('webglcontextlost', function wait() {
  setTimeout(() => {
    if (!app.renderer?.context.isLost) return;
    if (document.hidden) wait();
    else trouble.stop('画面无法显示，请重新加载', '重新加载');
  }, 5000);
});

// Without a top-level `await`, which the browsers inside messengers could not read in 2022.
app
  .start(canvas)
  .then(() => loadScene('LoadScene2'))
  .catch((error) => {
    console.error('the game cannot start:', error);
    trouble.stop(obstacle());
  });

/** Tells the player what keeps the game from starting. */
function obstacle(): string {
  if (app.renderer) return '游戏无法启动，请更新浏览器';
  try {
    // The libraries that draw and read messages generate code. A Content-Security-Policy may forbid it.
    Function('return 0')();
  } catch {
    return '网站的安全策略阻止了游戏运行，请联系管理员';
  }
  return '浏览器无法显示游戏画面，请开启硬件加速，或换一个浏览器';
}
