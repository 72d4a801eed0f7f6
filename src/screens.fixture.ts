import { afterEach, beforeAll, beforeEach, vi } from 'vitest';
import { binders } from './auto/binders';
import { loadTables, serveBuilt } from './content.fixture';
import { step } from './engine';
import {
  type AnyView,
  BaseRed,
  Cfg,
  DATE,
  facade,
  fm,
  LayerType,
  type Opening,
  pkgMgr,
  type Screens,
  setup,
  soundMgr,
  uiMgr,
} from './framework';
import { RemoteUtil } from './modules/shared/RemoteUtil';
import { E_UICtrl } from './modules/shared/UICtrl';
import { Server } from './network';
import type { KitComponent, KitInput, KitObject } from './uikit';

import.meta.glob(
  [
    './modules/**/*Ctrl.ts',
    './modules/**/*Reds.ts',
    './modules/**/jumps.ts',
    './modules/Common/view/*.ts',
    './debug/*.ts',
    './battle/control/*Ctrl.ts',
  ],
  {
    eager: true,
  },
);

/** The server's time at the start of each test, in seconds. */
export const NOW = 1_700_000_000;

/** Sent requests, as route and body. */
export const sent: [route: string, body: unknown][] = [];
/** Answers to requests, by route. Other requests get no answer. */
export const answers: Record<string, object> = {};
/** Short messages that were shown to the player. */
export const told: string[] = [];

/**
 * Prepares tests of screens: each test begins with a new login, the game's tables and the given package. The test file
 * itself must import the views of its feature.
 */
export function useScreens(packageName: string): void {
  let tables: unknown;

  beforeAll(() => {
    setup.showLog = false;
    setup.remoteUtil = RemoteUtil;
    serveBuilt();
    uiMgr.addBinders(binders);
  });

  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'], now: NOW * 1000 });
    DATE.setServerSec(NOW);
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    vi.spyOn(soundMgr, 'playEffect').mockImplementation(() => {});
    vi.spyOn(Server, 'request').mockImplementation((entry, body, done) => {
      sent.push([entry.Req, body]);
      const answer = answers[entry.Req];
      if (answer) done?.(answer as never);
    });
    // Only loaded again if a test has replaced them, because loading takes longer than most tests.
    if (Cfg.cfg !== tables) loadTables();
    tables = Cfg.cfg;
    facade.reset();
    BaseRed.reset();
    uiMgr.init();
    sent.length = told.length = 0;
    for (const route of Object.keys(answers)) delete answers[route];
    fm.uiCtrl.on(E_UICtrl.ShowMsgTxt, (text) => told.push(text));
    pkgMgr.loadPkg(packageName, () => {});
    frames(6);
  });

  afterEach(() => {
    uiMgr.init();
    for (const child of [...(uiMgr.getTray(LayerType.base)?.children ?? [])]) child.dispose();
    vi.restoreAllMocks();
    vi.useRealTimers();
  });
}

/** Runs `count` frames of `dt` seconds. */
export function frames(count: number, dt = 1 / 60): void {
  for (let i = 0; i < count; i++) {
    vi.advanceTimersByTime(dt * 1000);
    step(dt);
  }
}

/** Runs `seconds` in ten steps, and lets requests, timers and promises go on. */
export async function settle(seconds = 1): Promise<void> {
  for (let i = 0; i < 10; i++) {
    frames(1, seconds / 10);
    for (let turn = 0; turn < 20; turn++) await Promise.resolve();
  }
}

/** The open view with this name, in any layer. */
export function opened<N extends keyof Screens>(name: N): Screens[N] | undefined {
  for (const layer of Object.values(LayerType)) {
    const view = uiMgr.getTray(layer)?.getLayer(name);
    if (view) return view as Screens[N];
  }
  return undefined;
}

/** Opens a screen as the game does. */
export function open<N extends keyof Screens>(name: N, ...args: Opening<N>): Screens[N] {
  uiMgr.show(name, ...args);
  frames(2);
  const view = opened(name);
  if (!view) throw new Error(`${name} has not opened`);
  return view;
}

/** Adds a cell or a part of a screen to the empty base layer. */
export function put<T extends AnyView>(view: AnyView, data: T['uiData']): T {
  (uiMgr.getTray(LayerType.base) as KitComponent).addChild(view);
  view.setUIData(data as never);
  return view as T;
}

/** Taps a child. `path`: names from the view down to the child. */
export function tap(view: KitComponent, ...path: string[]): void {
  let object: KitObject | null = view;
  for (const name of path) object = (object as KitComponent).gC(name);
  if (!object?.touchable) throw new Error(`nothing to tap at ${path.join(' ')}`);
  object.fireClick();
  frames(2);
}

/** Writes into a field of a view, as far as there is room. */
export function write(input: KitInput, text: string): void {
  const field = Object.assign(new EventTarget(), { value: '', maxLength: text.length, style: {}, focus() {}, remove() {} });
  vi.stubGlobal('document', { createElement: () => field, body: { append() {} } });
  input.focus();
  field.value = text.slice(0, field.maxLength);
  input.blur();
  vi.unstubAllGlobals();
}
