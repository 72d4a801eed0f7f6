// Starts the battle of a stage without login: /dev/battle.html?stage=1&seed=7&speed=2&after=20
// `after` skips the first seconds, in which the hero walks and chooses cards by himself; with `&boss`, it stops at the first
// boss. Keys: space pauses, "." shows one frame, "c" shows the colliders.
// The console has `battle.game`.
import '../src/script';
import '../src/scenes';
import { E_ItemId } from '../content/vocabulary';
import { GameConfig } from '../src/battle/data/GameConfig';
import { openStage, playOffline, useTables } from '../src/battle/offline.fixture';
import { grow } from '../src/battle/player.fixture';
import { Game } from '../src/battle/scene/Game';
import { Global } from '../src/boot/Global';
import { app, currentScene, DEFAULT_FONT, loop, phases, registerFont, seeded, setSources, showColliders, step } from '../src/engine';
import { fm, game_bundle, ResizeHandler, setup, uiMgr } from '../src/framework';
import { T_GameMode } from '../src/modules/shared/E_Game';
import { RemoteUtil } from '../src/modules/shared/RemoteUtil';
import { parseSchema } from '../src/network';

const query = new URLSearchParams(location.search);
const number = (name: string, usual: number): number => Number(query.get(name) ?? usual);

setup.remoteUtil = RemoteUtil;
setSources({ random: seeded(number('seed', 1)) });
await app.start(document.querySelector('canvas') as HTMLCanvasElement);
loop.stop();
ResizeHandler.registerResizeHandler();
uiMgr.init();
Global.protoRoot = parseSchema(await (await fetch('/bundle/protos/Proto.txt')).text());
useTables(await (await fetch('/build/tables.json')).json());
await new Promise<void>((done) =>
  game_bundle.load('font/default_font', 'font', (font) => void registerFont(DEFAULT_FONT, font).then(done)),
);

let paused = false;
let outlines = query.has('colliders');
showColliders(outlines);
const keys: Record<string, () => void> = {
  ' ': () => {
    paused = !paused;
  },
  '.': () => step(1 / 60),
  c: () => {
    outlines = !outlines;
    showColliders(outlines);
  },
};
addEventListener('keydown', ({ key }) => keys[key]?.());

let last = performance.now();
function run(now: number): void {
  requestAnimationFrame(run);
  const passed = Math.min(0.1, (now - last) / 1000);
  last = now;
  // A higher speed runs more frames, not longer ones, so that a battle is the same at every speed.
  for (let i = 0; i < number('speed', 1) && !paused; i++) step(passed);
}
requestAnimationFrame(run);

/** Runs the battle without drawing it, for so many seconds or until `isThere`. */
async function skip(seconds: number, isThere: () => boolean): Promise<void> {
  paused = true;
  const drawing = phases.draw.splice(0);
  const byItself = (OpenAutoChooseSkill: boolean): void =>
    void Object.assign(GameConfig.instance, { OpenAutoChooseSkill, OpenAutoHeroMove: OpenAutoChooseSkill });
  byItself(seconds > 0);
  for (let i = 0; i < seconds * 60 && !isThere(); i++) {
    step(1 / 60);
    // Gives pictures and skeletons time to load.
    if (i % 10 === 0) await new Promise((done) => setTimeout(done));
  }
  byItself(false);
  phases.draw.push(...drawing);
  paused = false;
}

const stage = number('stage', 1);
const server = playOffline(stage);
grow(server.solo.me, stage);
// Tickets for the modes that cost one.
for (const ticket of [E_ItemId.EndlessTicket, E_ItemId.DragonTicket, E_ItemId.PvpTicket, E_ItemId.TeamTicket])
  server.solo.me.items[ticket] = 2;
fm.userCtrl.CS_MainScene(() => {});
openStage(
  () => {
    const game = currentScene()?.getChild('Canvas')?.getComponent(Game);
    Object.assign(globalThis, { battle: { game, server } });
    void skip(number('after', 0), () => query.has('boss') && game?.bosses.BarBossHpActive === true).then(() => {
      document.body.dataset.ready = 'true';
    });
  },
  number('mode', T_GameMode.Normal),
);
