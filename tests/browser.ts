import { mkdtemp } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { type Browser, type BrowserContext, chromium, type Page } from 'playwright-core';
import { build } from 'vite';
import { TestServer } from '../server/tests/TestServer';
import '../tools/browser.mjs';
import type * as Game from './page';

/** Number of attempts before a search fails. Attempts take longer on a busy computer, as everything does. */
const LOOKS = 3000;
/** Renders in software, and skips compositing, which would draw everything a second time. */
const DRAWING = ['--use-gl=angle', '--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--disable-gpu-compositing'];

/** Adds `peek()` to the page, which gives browser runs access to the game: it returns the module `page.ts`. */
const peephole = {
  name: 'peephole',
  transformIndexHtml: {
    order: 'pre' as const,
    handler: (html: string) =>
      html.replace('</body>', `<script type="module">globalThis.peek = () => import('/tests/page.ts')</script></body>`),
  },
};

declare global {
  var peek: () => Promise<typeof Game>;
}

/** Builds the page with `peek()`. Returns its folder. */
export async function buildPage({ minify = false } = {}): Promise<string> {
  const folder = await mkdtemp(path.join(tmpdir(), 'page-'));
  // Otherwise the test runner's NODE_ENV would lead to a development build.
  const { NODE_ENV } = process.env;
  process.env.NODE_ENV = 'production';
  // Not in the mode "production", in which the page logs nothing.
  await build({ mode: 'test', logLevel: 'warn', build: { outDir: folder, emptyOutDir: true, minify }, plugins: [peephole] });
  if (NODE_ENV === undefined) delete process.env.NODE_ENV;
  else process.env.NODE_ENV = NODE_ENV;
  return folder;
}

const launch = (): Promise<Browser> => chromium.launch({ executablePath: process.env.CHROMIUM, args: DRAWING, timeout: 0 });
/** The browser that all test files of the same process share. */
let shared: Promise<Browser> | undefined;

/** The built page, a game server with fresh records, and a browser. */
export class Play {
  private constructor(
    readonly server: TestServer,
    private readonly browser: Browser,
  ) {}

  static async start(page?: string): Promise<Play> {
    // All browser runs of a test run share one page (`pageOnce.ts`).
    if (!page) process.env.PAGE ??= await buildPage();
    const server = await TestServer.start(page ?? process.env.PAGE);
    if (process.env.VITEST && !(await shared)?.isConnected()) shared = launch();
    return new Play(server, await (shared ?? launch()));
  }

  async stop(): Promise<void> {
    await Promise.all(this.browser.contexts().map((context) => context.close()));
    if (!shared) await this.browser.close();
    await this.server.stop();
  }

  /** A device with its own storage. For screenshots use a `sharpness` of 2, which takes four times as long to draw. */
  async device(size = { width: 375, height: 667 }, sharpness = 1): Promise<Device> {
    const context = await this.browser.newContext({ viewport: size, deviceScaleFactor: sharpness, hasTouch: true });
    context.setDefaultTimeout(300_000);
    const page = await context.newPage();
    return new Device(page, context, `http://localhost:${this.server.port}`);
  }
}

/** A player's device. Objects on the screen are found by path: "UI_LoginPage/btn_enter". */
export class Device {
  /** Errors of the page and of the game. */
  readonly errors: string[] = [];
  /** Messages that the game has logged. */
  readonly log: string[] = [];

  constructor(
    readonly page: Page,
    private readonly context: BrowserContext,
    private readonly address: string,
  ) {
    page.on('pageerror', (error) => this.errors.push(String(error.stack ?? error)));
    page.on('console', (message) => {
      (message.type() === 'error' ? this.errors : this.log).push(message.text());
    });
  }

  async open(query = ''): Promise<void> {
    await this.page.goto(`${this.address}/${query}`, { waitUntil: 'commit' });
  }

  /** Reloads the page and logs in up to the home page. */
  async logIn(openId: string): Promise<void> {
    await this.open(`?openId=${openId}`);
    for (let looks = 0; looks < LOOKS && !(await this.look('UI_DebugOpenIdDlg')); looks++, await wait(30)) {
      // On a new device the game asks for consent first.
      if (!(await this.look('UI_PrivateDlg'))) continue;
      await this.tap('UI_PrivateDlg/btn_agree');
      await this.gone('UI_PrivateDlg');
    }
    await this.see('UI_DebugOpenIdDlg');
    await this.page.evaluate(async () => (await peek()).skipOffers());
    await this.tap('UI_DebugOpenIdDlg/btn_login');
    await this.see('UI_MainPage');
    await this.gone('UI_LoginPage');
  }

  close(): Promise<void> {
    return this.context.close();
  }

  /** The visible object at a path, or null. */
  look(path: string): Promise<Game.Seen | null> {
    return this.page.evaluate(async (at) => (await globalThis.peek?.())?.look(at) ?? null, path);
  }

  /** Names of the open views, from the lowest to the highest. */
  views(): Promise<string[]> {
    return this.page.evaluate(async () => (await globalThis.peek?.())?.views() ?? []);
  }

  /** Waits until the object at a path is visible and `test` accepts it. */
  async see(path: string, test: (seen: Game.Seen) => boolean = () => true): Promise<Game.Seen> {
    let seen: Game.Seen | null = null;
    for (let looks = 0; looks < LOOKS; looks++, await wait(30)) {
      seen = await this.look(path);
      if (seen && test(seen)) return seen;
    }
    const state = [`Open: ${await this.views()}`, ...this.log.slice(-30).map((line) => line.slice(0, 200)), ...this.errors].join('\n');
    throw new Error(`"${path}" is not to be seen as expected: ${JSON.stringify(seen)}\n${state}`);
  }

  /** Waits until the object stands still and nothing covers it, then taps it. */
  async tap(path: string): Promise<void> {
    let last = { x: 0, y: 0, frame: 0 };
    const seen = await this.see(path, ({ x, y, frame, coveredBy }) => {
      if (x !== last.x || y !== last.y) last = { x, y, frame };
      return !coveredBy && frame > last.frame + 1;
    });
    await this.page.mouse.click(seen.x, seen.y, { delay: 20 });
  }

  /** Waits until a view has closed. */
  async gone(view: string): Promise<void> {
    for (let looks = 0; looks < LOOKS; looks++, await wait(30)) if (!(await this.views()).includes(view)) return;
    throw new Error(`${view} is still open. Open: ${await this.views()}`);
  }

  /** Waits until a battle has begun: the curtain is open and the hero has walked in. */
  async enterBattle(): Promise<void> {
    await this.see('UI_TransitionView');
    await this.gone('UI_TransitionView');
    await this.page.waitForFunction(async () => (await peek()).fm.GameCtrl.GameMgr.game.heroIn);
  }

  /** Collects the short messages to the player from now on. */
  async listen(): Promise<() => Promise<string[]>> {
    const messages = await this.page.evaluateHandle(async () => {
      const heard: string[] = [];
      const { uiCtrl } = (await peek()).fm;
      const { showMsgTxt } = uiCtrl;
      uiCtrl.showMsgTxt = (text) => {
        heard.push(text);
        showMsgTxt.call(uiCtrl, text);
      };
      return heard;
    });
    return () => messages.jsonValue();
  }

  /** Saves a screenshot in `build/shots/`. */
  async shot(name: string): Promise<void> {
    await this.page.evaluate(async () => (await globalThis.peek?.())?.draw());
    await this.page.screenshot({ path: `build/shots/${name}.png` });
  }
}
