import { mkdtemp } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { type Browser, type BrowserContext, chromium, type Page } from 'playwright-core';
import { build } from 'vite';
import { TestServer } from '../server/tests/TestServer';
import type * as Game from './page';

/** How often a run looks for something before it gives up. On a busy computer each look takes longer, as everything does. */
const LOOKS = 3000;
/** Draws without a graphics card, and leaves out what would only be drawn a second time. */
const DRAWING = ['--use-gl=angle', '--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--disable-gpu-compositing'];
/** `npm test` looks for it; a single run goes by Debian's place. */
const CHROMIUM = process.env.CHROMIUM || '/usr/bin/chromium';

/** Lets browser runs look into the game: `peek()` is the module `page.ts`. */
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

/** Builds the page with a peephole, and answers its folder. */
export async function buildPage({ minify = false } = {}): Promise<string> {
  const folder = await mkdtemp(path.join(tmpdir(), 'page-'));
  // Else the test runner would have it built for the development server.
  const { NODE_ENV } = process.env;
  process.env.NODE_ENV = 'production';
  await build({ logLevel: 'warn', build: { outDir: folder, emptyOutDir: true, minify }, plugins: [peephole] });
  if (NODE_ENV === undefined) delete process.env.NODE_ENV;
  else process.env.NODE_ENV = NODE_ENV;
  return folder;
}

const launch = (): Promise<Browser> => chromium.launch({ executablePath: CHROMIUM, args: DRAWING, timeout: 0 });
/** Test files that run one after another in the same process use the same browser. */
let shared: Promise<Browser> | undefined;

/** The built page, a game server of its own with fresh records, and a browser. */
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

  /** A device with storage of its own. Pictures to look at want a `sharpness` of 2, which takes four times as long to draw. */
  async device(size = { width: 375, height: 667 }, sharpness = 1): Promise<Device> {
    const context = await this.browser.newContext({ viewport: size, deviceScaleFactor: sharpness, hasTouch: true });
    context.setDefaultTimeout(300_000);
    const page = await context.newPage();
    return new Device(page, context, `http://localhost:${this.server.port}`);
  }
}

/** A player's device. What it shows is found by path: "UI_LoginPage/btn_enter". */
export class Device {
  /** Errors of the page and of the game. */
  readonly errors: string[] = [];
  /** What the game has logged. */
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

  /** Loads the page anew and goes as far as the home page. */
  async logIn(openId: string): Promise<void> {
    await this.open(`?openId=${openId}`);
    for (let looks = 0; looks < LOOKS && !(await this.look('UI_DebugOpenIdDlg')); looks++, await wait(30)) {
      // On a new device he is asked for his consent first.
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

  /** What stands at a path, or null. */
  look(path: string): Promise<Game.Seen | null> {
    return this.page.evaluate(async (at) => (await globalThis.peek?.())?.look(at) ?? null, path);
  }

  /** Names of the views on screen, from the bottom. */
  views(): Promise<string[]> {
    return this.page.evaluate(async () => (await globalThis.peek?.())?.views() ?? []);
  }

  /** Waits until something stands there, and is as `test` wants it. */
  async see(path: string, test: (seen: Game.Seen) => boolean = () => true): Promise<Game.Seen> {
    let seen: Game.Seen | null = null;
    for (let looks = 0; looks < LOOKS; looks++, await wait(30)) {
      seen = await this.look(path);
      if (seen && test(seen)) return seen;
    }
    const state = [`Open: ${await this.views()}`, ...this.log.slice(-30).map((line) => line.slice(0, 200)), ...this.errors].join('\n');
    throw new Error(`"${path}" is not to be seen as expected: ${JSON.stringify(seen)}\n${state}`);
  }

  /** Waits until a finger can reach the object at rest, then taps it. */
  async tap(path: string): Promise<void> {
    let last = { x: 0, y: 0, frame: 0 };
    const seen = await this.see(path, ({ x, y, frame, coveredBy }) => {
      if (x !== last.x || y !== last.y) last = { x, y, frame };
      return !coveredBy && frame > last.frame + 1;
    });
    await this.page.mouse.click(seen.x, seen.y, { delay: 20 });
  }

  /** Waits until a view has gone. */
  async gone(view: string): Promise<void> {
    for (let looks = 0; looks < LOOKS; looks++, await wait(30)) if (!(await this.views()).includes(view)) return;
    throw new Error(`${view} is still open. Open: ${await this.views()}`);
  }

  /** Waits until a battle has begun: the curtain has gone up, and the hero has walked in. */
  async enterBattle(): Promise<void> {
    await this.see('UI_TransitionView');
    await this.gone('UI_TransitionView');
    await this.page.waitForFunction(async () => (await peek()).fm.GameCtrl.GameMgr.game.heroIn);
  }

  /** The short messages for the player from now on. */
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

  /** Keeps a picture of the screen in `build/shots/`. */
  async shot(name: string): Promise<void> {
    await this.page.evaluate(async () => (await globalThis.peek?.())?.draw());
    await this.page.screenshot({ path: `build/shots/${name}.png` });
  }
}
