import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { app, EventEmitter, fitScreen, hitTest, input, setFileReader, step } from '../../engine';
import { type ChildData, type ComponentData, KitComponent, type KitList, KitPackage, KitText, type PackageData, root } from '../../uikit';
import { pkgMgr } from '../assets/PkgMgr';
import { bindUI } from '../core/markers';
import { BaseRed } from '../red/BaseRed';
import { setup } from '../setup';
import { uiMgr } from './GUIMgr';
import { LayerType } from './LayerType';
import { ResizeHandler } from './ResizeHandler';
import { UI } from './UI';
import { type AnyView, View, type ViewClass } from './View';

type ByName = 'show' | 'showByParent' | 'showInLine' | 'showInLine2' | 'waitInLine' | 'waitInLine2' | 'hasOpened';
/** Without types, since the screens of the tests are not listed in `Screens`. */
const ui = uiMgr as unknown as Record<ByName, (...args: unknown[]) => unknown>;

const game = new EventEmitter();
let events: string[] = [];
let marks = 0;

/** Base of the tests' views. It records what happens to them. */
class TestView extends View {
  declare uiData: string | undefined;
  static getCLS_NAME = (): string => '';
  static getPKG = (): string => '';
  static getURL = (): string => '';
  static createInstance = (): View | null => null;

  get title(): string {
    return this.getConstructor().getCLS_NAME().slice(3);
  }

  override onCreate(): void {
    events.push(`${this.title} created ${this.uiData ?? ''}`.trim());
    this.onEmitter(game, 'news', () => events.push(`${this.title} news`));
    this.schedule(() => events.push(`${this.title} timer`), 1);
  }

  override dataChanged(): void {
    events.push(`${this.title} data ${this.uiData}`);
  }

  override onDispose(): void {
    events.push(`${this.title} gone`);
  }
}

function define(name: string, pkg: string, trayName?: LayerType, extra: Partial<AnyView> = {}): void {
  class Made extends TestView {
    static override getCLS_NAME = () => `UI_${name}`;
    static override getPKG = () => pkg;
    static override getURL = () => `ui://${pkg.padEnd(8, '0')}${name}`;
    static override createInstance = () => KitPackage.create(pkg, name) as View | null;
    override trayName = trayName;

    constructor() {
      super();
      Object.assign(this, extra);
    }
  }
  bindUI()(Made as unknown as ViewClass);
}

define('Page', 'Quick', LayerType.base);
define('Page2', 'Quick', LayerType.base);
define('Screen', 'Quick', LayerType.full);
define('Screen2', 'Slow', LayerType.full);
define('Dialog', 'Quick', LayerType.dlg);
define('Bubble', 'Quick', LayerType.tips, { isBubble: true });
define('Kept', 'Quick', LayerType.dlg, { uiCache: true });
define('Rows', 'Quick', LayerType.full, {
  pull_down_rows: () => events.push('earlier'),
  pull_up_rows: () => events.push('later'),
  render_rows: (index: number) => events.push(`row ${index}`),
  click_rows: () => events.push('click'),
} as Partial<AnyView>);
define('Bar', 'Quick', LayerType.full, { tap_default_bottom_close: () => events.push('back') } as Partial<AnyView>);
define('Broken', 'Broken', LayerType.full);
define('Lost', 'Quick', LayerType.full);
define('Nowhere', 'Quick');
define('Curtain', 'Quick', LayerType.trans);
define('Note', 'Quick', LayerType.msg);
define('Guest', 'Late', LayerType.full);

class Frame extends View {
  static getCLS_NAME = () => 'UI_Frame';
  static getURL = () => 'ui://Quick/Frame';
}
uiMgr.addBinders([Frame as unknown as ViewClass]);

const child = (name: string, kind: 'graph' | 'component' = 'graph', component = ''): ChildData =>
  ({ kind, name, component, x: 0, y: 0, width: 10, height: 10 }) as ChildData;
const item = (name: string, children: ChildData[] = []): ComponentData => ({
  id: name,
  name,
  base: 'component',
  width: 750,
  height: 1334,
  controllers: [],
  children,
  transitions: [],
});
const frame = child('com_frame', 'component', 'Quick/Frame');
const packages: Record<string, ComponentData[]> = {
  Quick: [
    item('Frame', [child('$btn_close')]),
    ...['Page', 'Page2', 'Bubble', 'Kept', 'Nowhere', 'Curtain', 'Note'].map((name) => item(name)),
    item('Screen', [child('btn_go'), child('btn_close')]),
    item('Dialog', [frame]),
    item('Bar', [frame]),
    item('Rows', [{ ...child('rows'), kind: 'list', layout: 'column', scroll: 'y' } as ChildData]),
  ],
  Slow: [item('Screen2', [frame])],
  Ring: [item('Stone', [child('gold', 'component', 'Ring2/Gold')])],
  Ring2: [item('Gold', [child('stone', 'component', 'Ring/Stone')])],
};
const delays: Record<string, number> = { Slow: 5, Broken: 2 };

const frames = (count: number): void => {
  for (let i = 0; i < count; i++) step(1 / 60);
};
const seen = (): string[] =>
  ['base', 'menu', 'full', 'tips', 'trans', 'msg'].flatMap((name) =>
    (uiMgr.getTray(LayerType[name as keyof typeof LayerType])?.views ?? [])
      .filter((view) => view.isShown)
      .map((view) => view.getConstructor().getCLS_NAME().slice(3)),
  );
const view = (name: string): AnyView => {
  const layers = Object.values(LayerType).map((type) => uiMgr.getTray(type)?.getLayer(`UI_${name}`));
  return layers.find((found) => found) as AnyView;
};

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: 1_000_000 });
  for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {});
  setup.remoteUtil = new Proxy(setup.remoteUtil, { get: () => (path: string) => path });
  setup.loadInc = () => {
    marks += 1;
  };
  setup.loadDec = () => {
    marks -= 1;
  };
  setFileReader(async (path) => {
    const name = path.slice('/ui/'.length);
    const wait = delays[name] ?? 0;
    for (let i = 0; i < wait; i++) await new Promise((resolve) => setImmediate(resolve));
    const components = packages[name];
    if (!components) throw new Error(`no file ${path}`);
    const data: PackageData = { id: name.padEnd(8, '0'), name, pages: [], pictures: {}, components };
    return new TextEncoder().encode(JSON.stringify(data));
  });
  marks = 0;
  uiMgr.init();
  events = [];
});

afterEach(() => {
  uiMgr.init();
  uiMgr.getTray(LayerType.trans)?.views[0]?.close();
  pkgMgr.reset();
  setFileReader();
  vi.restoreAllMocks();
  vi.useRealTimers();
});

/** Waits until everything that is being loaded has arrived. */
const settled = async (): Promise<void> => {
  for (let i = 0; i < 20; i++) await new Promise((resolve) => setImmediate(resolve));
};

test('views open in the order of the requests, and a view that cannot open does not block others', async () => {
  ui.show('UI_Screen2', 'a');
  ui.show('UI_Broken');
  ui.show('UI_Lost');
  ui.show('UI_Nobody');
  ui.show('UI_Nowhere');
  // The player has not asked for this one.
  uiMgr.quietly(() => ui.show('UI_Page'));
  ui.show('UI_Dialog', () => events.push('loaded'), 'b');
  expect(marks).toBe(6);
  await settled();
  expect(events).toEqual(['Screen2 created a', 'Screen2 data a', 'Nowhere gone', 'Dialog created b', 'loaded', 'Dialog data b']);
  expect(marks).toBe(0);
  expect(pkgMgr.getPkg('Slow')?.count).toBe(2);
});

test('after a failed download the player can retry, or give the view up', async () => {
  const answers = [true, true, false];
  const askRetry = vi.spyOn(setup, 'askRetry').mockImplementation(async () => {
    // The package can be loaded at the second attempt.
    if (answers.length === 2) packages.Late = [item('Guest')];
    return answers.shift() ?? false;
  });
  const shown = ui.show('UI_Guest');
  await settled();
  expect([await shown, seen(), marks]).toEqual([true, ['Guest'], 0]);
  expect(await ui.show('UI_Broken')).toBe(false);
  expect([askRetry.mock.calls.length, marks]).toEqual([3, 0]);
});

test('full screens hide the views below them, and dialogs do not', async () => {
  for (const name of ['Page', 'Screen', 'Dialog', 'Screen2']) ui.show(`UI_${name}`);
  await settled();
  expect(seen()).toEqual(['Screen2']);
  expect([ui.hasOpened('UI_Page'), uiMgr.isTop(view('Dialog')), uiMgr.isTop(view('Screen2'))]).toEqual([true, false, true]);
  // Messages and bubbles cover no dialog, and messages no screen.
  ui.show('UI_Note');
  expect(uiMgr.isTop(view('Screen2'))).toBe(true);
  view('Note').close();
  view('Screen2').close();
  ui.show('UI_Bubble');
  expect([uiMgr.isTop(view('Dialog')), uiMgr.isTop(view('Screen'))]).toEqual([true, false]);
  view('Bubble').close();
  expect(seen()).toEqual(['Screen', 'Dialog']);
  view('Screen').close();
  expect(seen()).toEqual(['Page', 'Dialog']);
  ui.show('UI_Page2');
  expect(seen()).toEqual(['Page2', 'Dialog']);
});

test('closing a view releases its package once, and ends its timers, tweens and subscriptions', async () => {
  ui.show('UI_Dialog');
  ui.show('UI_Kept');
  await settled();
  const dialog = view('Dialog');
  const ended = vi.fn();
  dialog.schedule(ended, 0.1);
  dialog.unschedule(ended);
  frames(70);
  expect(ended).not.toHaveBeenCalled();
  dialog.close();
  dialog.close();
  view('Kept').close();
  events = [];
  game.emit('news');
  frames(70);
  // A closed view that is kept stays active.
  expect(events).toEqual(['Kept news', 'Kept timer']);
  ui.show('UI_Kept', 'again');
  expect(events.at(-1)).toBe('Kept data again');
  expect(pkgMgr.getPkg('Quick')?.count).toBe(2);
  uiMgr.init();
  pkgMgr.remove('Quick');
  pkgMgr.onTickClearPkg(performance.now() + 10_001);
  expect([pkgMgr.size, KitPackage.get('Quick')]).toEqual([0, null]);
});

/** Opens a dialog with a dark background. */
async function openDark(): Promise<{ dialog: AnyView; dark: KitComponent }> {
  ui.show('UI_Dialog');
  await settled();
  const dialog = view('Dialog');
  const dark = dialog.addChildAt(new KitComponent(), 0);
  dark.setSize(dialog.width, dialog.height);
  return { dialog, dark };
}

test('a dialog that pops up ends in its full size, opaque, and takes taps', async () => {
  const { dialog, dark } = await openDark();
  dialog.PopUp();
  frames(3);
  // It grows from its middle, while the background covers the screen from the start.
  const middle = dialog.localToGlobal(dialog.width / 2, dialog.height / 2);
  expect([dialog.scaleX < 1, dialog.alpha < 1, Math.round(middle.x)]).toEqual([true, true, 375]);
  // A hasty second tap would close it at once.
  (dialog.gC('com_frame') as KitComponent).gC('$btn_close')?.fireClick();
  expect(dialog.parent).not.toBeNull();
  expect([dark.localToGlobal(0, 0), dark.localToGlobal(dark.width, 0)].map(({ x }) => Math.round(x))).toEqual([0, 750]);
  frames(60);
  expect([dialog.scaleX, dialog.alpha, dialog.arriving]).toEqual([1, 1, false]);
  dialog.close();
  // The background stays a moment, and lets taps through.
  expect([dark.isShown, hitTest(300, 600)]).toEqual([true, null]);
  frames(20);
  expect(dark.isDisposed).toBe(true);
});

test('a dialog with an entrance of its own darkens what is behind it, and only then can be closed', async () => {
  const { dialog, dark } = await openDark();
  dialog.arrive();
  const close = (): unknown => {
    (dialog.gC('com_frame') as KitComponent).gC('$btn_close')?.fireClick();
    return [dark.alpha, ui.hasOpened('UI_Dialog')];
  };
  expect(close()).toEqual([0, true]);
  frames(30);
  expect(close()).toEqual([1, false]);
});

test('cells slide and fade into their place, and buttons that ignore hasty taps soon take taps again', async () => {
  ui.show('UI_Screen');
  await settled();
  const [sliding, fading] = [new View(), new View()].map((cell) => view('Screen').addChild(cell)) as [View, View];
  const looks = (): unknown => [sliding, fading].map(({ node, alpha, touchable }) => [node.x, alpha, touchable]);
  for (let again = 0; again < 2; again++) {
    sliding.slideIn(1);
    fading.fadeIn(1);
    view('Screen').ignoreTaps([sliding]);
    expect(looks()).toEqual([
      [240, 0, false],
      [0, 0, true],
    ]);
    frames(60);
    expect(looks()).toEqual([
      [0, 1, true],
      [0, 1, true],
    ]);
  }
});

test('a tap on a close button closes the view, unless the view has a handler for the button', async () => {
  ui.show('UI_Dialog');
  ui.show('UI_Screen');
  await settled();
  const screen = view('Screen');
  screen.gC('btn_go')?.fireClick();
  expect(ui.hasOpened('UI_Screen')).toBe(true);
  screen.gC('btn_close')?.fireClick();
  expect(ui.hasOpened('UI_Screen')).toBe(false);
  (view('Dialog').gC('com_frame') as KitComponent).gC('$btn_close')?.fireClick();
  expect(ui.hasOpened('UI_Dialog')).toBe(false);
  ui.show('UI_Bar');
  await settled();
  (view('Bar').gC('com_frame') as KitComponent).gC('$btn_close')?.fireClick();
  expect([events.at(-1), ui.hasOpened('UI_Bar')]).toEqual(['back', true]);
});

/** Whether a tap would reach the view. */
function isPressed(name: string, x: number): boolean {
  let node = hitTest(x, 600);
  while (node && node !== view(name).node) node = node.parentNode;
  return node !== null;
}

test('a hasty second tap on an opening button does not press what has appeared there', async () => {
  input.start(0, 300, 600);
  input.end(0, 300, 600);
  ui.show('UI_Screen');
  await settled();
  expect([300, 320, 400].map((x) => isPressed('Screen', x))).toEqual([false, false, true]);
  // The buttons only come with the answer to the screen's request.
  setup.isLoading = () => true;
  frames(60);
  setup.isLoading = () => false;
  frames(20);
  expect(isPressed('Screen', 300)).toBe(false);
  frames(10);
  expect(isPressed('Screen', 300)).toBe(true);
});

test('a pop-up that comes by itself does not get the tap that was meant for what it covers', async () => {
  ui.waitInLine('UI_Screen2');
  await settled();
  uiMgr.checkShowInLine();
  frames(20);
  expect(isPressed('Screen2', 400)).toBe(false);
  frames(10);
  expect(isPressed('Screen2', 400)).toBe(true);
});

test('a hasty second tap on a closing button is ignored, except in battles, where no view is below', async () => {
  const isHeardBelow = async (): Promise<boolean> => {
    ui.show('UI_Dialog');
    await settled();
    frames(30);
    input.start(0, 300, 600);
    input.end(0, 300, 600);
    uiMgr.close(view('Dialog'));
    return hitTest(300, 600) === null;
  };
  expect(await isHeardBelow()).toBe(true);
  ui.show('UI_Page');
  expect(await isHeardBelow()).toBe(false);
  expect(isPressed('Page', 300)).toBe(false);
  frames(30);
  expect(isPressed('Page', 300)).toBe(true);
});

test('queued pop-ups open one at a time, and survive a change of scene like transitions', async () => {
  ui.waitInLine('UI_Screen2');
  ui.waitInLine('UI_Broken');
  ui.waitInLine('UI_Nowhere');
  ui.waitInLine('UI_Dialog');
  ui.show('UI_Curtain');
  ui.show('UI_Page');
  await settled();
  uiMgr.init();
  expect(seen()).toEqual(['Curtain']);
  uiMgr.checkShowInLine();
  uiMgr.checkShowInLine();
  expect(seen()).toEqual(['Screen2', 'Curtain']);
  ui.showInLine2('UI_Screen');
  expect(seen()).toEqual(['Screen', 'Curtain']);
  view('Screen2').close();
  expect(seen()).toEqual(['Screen', 'Dialog', 'Curtain']);
});

test('pop-ups that wait for one account do not open for the next', async () => {
  ui.waitInLine('UI_Dialog');
  await settled();
  uiMgr.clearShowInLine();
  uiMgr.checkShowInLine();
  expect(seen()).toEqual([]);
  ui.showInLine('UI_Screen');
  expect(seen()).toEqual(['Screen']);
});

test('methods of a view serve its lists by their names', async () => {
  ui.show('UI_Rows');
  await settled();
  const list = view('Rows').gC<KitList>('rows') as KitList;
  events = [];
  list.numItems = 1;
  list.children[0]?.fireClick();
  for (const way of [300, -300]) {
    list.scroller?.hold();
    list.scroller?.drag(0, way);
    list.scroller?.letGo();
    frames(20);
  }
  expect(events).toEqual(['row 0', 'click', 'earlier', 'later']);
});

test('a pop-up that is still loading when its turn comes opens when it is ready, unless everything was closed', async () => {
  ui.waitInLine('UI_Screen2');
  uiMgr.checkShowInLine();
  expect(seen()).toEqual([]);
  await settled();
  expect(seen()).toEqual(['Screen2']);
  uiMgr.init();
  ui.waitInLine('UI_Screen2');
  uiMgr.checkShowInLine();
  uiMgr.init();
  await settled();
  expect(seen()).toEqual([]);
});

test('views that are loading when everything is closed do not open, and do not block others', async () => {
  ui.show('UI_Screen2');
  uiMgr.init();
  ui.show('UI_Dialog');
  for (let i = 0; i < 3; i++) await new Promise((resolve) => setImmediate(resolve));
  expect(seen()).toEqual(['Dialog']);
  await settled();
  expect([seen(), marks]).toEqual([['Dialog'], 0]);
  expect(pkgMgr.getPkg('Slow')?.count).toBe(1);
});

test('views of the message layer open one after another', async () => {
  ui.show('UI_Note', '1');
  ui.show('UI_Note', '2');
  await settled();
  expect(events).toEqual(['Note created 1', 'Note data 1']);
  view('Note').close();
  expect(events.slice(2)).toEqual(['Note gone', 'Note created 2', 'Note data 2']);
});

test('a page inside another component belongs to the view that opened it', async () => {
  const [holder, closed] = [new KitComponent(), new KitComponent()];
  ui.show('UI_Page');
  ui.showByParent(holder, 'UI_Screen2', 'tab');
  ui.showByParent(closed, 'UI_Screen2');
  closed.dispose();
  pkgMgr.remove('Slow');
  await settled();
  expect([holder.children.length, pkgMgr.getPkg('Slow')?.count]).toEqual([1, 2]);
  view('Page').addChild(holder);
  expect(events.slice(-2)).toEqual(['Screen2 created tab', 'Screen2 data tab']);
  holder.dispose();
  expect(events.at(-1)).toBe('Screen2 gone');
});

test('after a turn of the device, views and the pages inside them have the new height, and bubbles are closed', async () => {
  ui.show('UI_Page');
  ui.show('UI_Bubble');
  await settled();
  const page = view('Page');
  expect(page.height).toBe(1304);
  ui.showByParent(page, 'UI_Screen');
  await settled();
  const inner = page.children.at(-1) as View;
  ResizeHandler.registerResizeHandler();
  frames(1);
  // On a wide screen the views stand in the middle.
  fitScreen(1600, 800);
  app.events.emit('resize');
  frames(1);
  expect(root.x).toBe(959);
  const heights: unknown[] = [];
  inner.fit = () => heights.push({ page: inner.height, screen: root.node.parentNode?.y });
  for (const height of [2000, 1334]) {
    fitScreen(750, height);
    app.events.emit('resize');
    frames(1);
  }
  expect([heights, seen()]).toEqual([
    [
      { page: 1900, screen: 2000 },
      { page: 1304, screen: 1334 },
    ],
    ['Page'],
  ]);
});

test('packages that use components of each other can both be loaded, and leave the memory one after the other', async () => {
  const answers: boolean[] = [];
  pkgMgr.loadPkg('Ring', (failed) => answers.push(failed));
  await settled();
  expect(answers).toEqual([false]);
  pkgMgr.remove('Ring');
  const sizes = [1, 2].map(() => {
    pkgMgr.onTickClearPkg(performance.now() + 10_001);
    return pkgMgr.size;
  });
  expect(sizes.at(-1)).toBe(0);
});

test.each([
  ['component', { kind: 'component', component: 'Other/item' }],
  ['picture', { kind: 'image', picture: 'Other/item' }],
  ['row', { kind: 'list', cell: 'Other/item' }],
  ['icon', { kind: 'loader', icon: 'ui://Other/item' }],
  ['icon of another page', { kind: 'loader', rules: [{ property: 'icon', values: ['', 'ui://Other/item'] }] }],
])('with a package comes the one whose %s it shows', async (_, part) => {
  packages.Other = [item('item')];
  packages.User = [item('shelf', [{ ...child('part'), ...part } as ChildData])];
  pkgMgr.loadPkg('User', () => events.push(String(KitPackage.get('Other') !== null)));
  await settled();
  expect(events).toEqual(['true']);
});

test('views fill the variables of a text one by one, or all together', () => {
  const text = new KitText();
  text.isTemplate = true;
  text.setProperty('text', '{v}/{v1=?}');
  UI.setVar1(text, 3);
  UI.setVar1(text, 10, 'v1');
  expect(text.text).toBe('3/10');
  UI.setVars(text, { v: 5 });
  expect(text.text).toBe('5/?');
});

test('bound objects show the state of their red dot at once, even before the dot exists', () => {
  const page = new View();
  const [dot, button] = [new KitComponent(), new KitComponent()];
  page.onRedVisible('unborn', dot);
  page.onRedGray('unborn', button);
  expect([dot.visible, button.grayed]).toEqual([false, true]);
  const changes = vi.fn();
  page.onRed(changes);
  const node = new BaseRed('unborn');
  node.setRed(true);
  expect(changes.mock.calls).toEqual([['unborn', true]]);
  expect([dot.visible, button.grayed]).toEqual([true, false]);
  page.dispose();
  node.setRed(false);
  expect(dot.visible).toBe(true);
  BaseRed.reset();
});
