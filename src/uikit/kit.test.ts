import { beforeEach, expect, test, vi } from 'vitest';
import { grayOf, input, screen, step } from '../engine';
import type { Graphics } from '../engine/core/pixi';
import type { ChildData, PageRule, Properties, Relation } from './format';
import {
  type ClickEvent,
  clicks,
  type KitButton,
  type KitCombo,
  KitComponent,
  KitGraph,
  KitList,
  KitLoader,
  type KitObject,
  KitPackage,
  type KitProgress,
  KitRichText,
  type KitSlider,
  KitText,
  root,
  type Scroller,
} from './index';
import { child, component, load } from './kit.fixture';

const frame = (): void => step(1 / 60);
const make = (name: string): KitComponent => KitPackage.create('Test', name) as KitComponent;

/** A tap at a point of the screen, counted from the top left corner. */
function tap(x: number, y: number): void {
  input.start(0, x, screen.height - y);
  input.end(0, x, screen.height - y);
}

function drag(x: number, y: number, byX: number, byY: number): void {
  input.start(0, x, screen.height - y);
  for (let i = 1; i <= 10; i++) {
    input.move(0, x + (byX * i) / 10, screen.height - y - (byY * i) / 10);
    frame();
  }
  input.end(0, x + byX, screen.height - y - byY);
}

beforeEach(() => {
  root.removeChildren(true);
  clicks.feedback = null;
});

test('hooks run in order, parents before their children', () => {
  const log: string[] = [];
  class Logged extends KitComponent {
    readonly as: string = 'inner';
    override onConstruct(): void {
      log.push(`${this.as} built with ${this.children.length}`);
    }
    override onCreate(): void {
      log.push(`${this.as} created`);
    }
    override onEnable(): void {
      log.push(`${this.as} on`);
    }
    override onUpdate(): void {
      log.push(`${this.as} updated`);
    }
    override onDisable(): void {
      log.push(`${this.as} off`);
    }
    override onDestroy(): void {
      log.push(`${this.as} gone`);
    }
  }
  class Outer extends Logged {
    override readonly as = 'outer';
  }
  load(
    component({ name: 'Inner' }),
    component({ name: 'Outer', children: [child('component', { name: 'inner', component: 'Test/Inner' })] }),
  );
  KitPackage.registerClass('ui://Test/Inner', Logged);
  KitPackage.registerClass('ui://testtestOuter', Outer);
  const take = (): string[] => log.splice(0);

  const outer = make('Outer');
  expect(take()).toEqual(['inner built with 0', 'outer built with 1']);
  root.addChild(outer);
  expect(take()).toEqual(['outer created', 'outer on', 'inner created', 'inner on']);
  frame();
  expect(take()).toEqual(['outer updated', 'inner updated']);
  outer.visible = false;
  outer.visible = true;
  expect(take()).toEqual(['outer off', 'inner off', 'outer on', 'inner on']);
  outer.dispose();
  frame();
  expect(take().sort()).toEqual(['inner gone', 'inner off', 'outer gone', 'outer off']);
});

test.each([
  ['goes up to the root', '', ['sound', 'icon', 'cell', 'item 1', 'list', 'page']],
  ['is stopped by a button in the cell', 'icon', ['sound', 'icon']],
  ['is stopped by the list', 'list', ['sound', 'icon', 'cell', 'item 1', 'list']],
])('a tap %s, even if code has caused it', (_, stopper, expected) => {
  load(
    component({ name: 'Icon', base: 'button', width: 40, height: 40 }),
    component({ name: 'Cell', children: [child('component', { name: 'icon', component: 'Test/Icon', width: 40, height: 40 })] }),
    component({ name: 'Page', width: 300, height: 300, children: [child('list', { name: 'list', cell: 'Test/Cell', layout: 'column' })] }),
  );
  const log: string[] = [];
  const hear =
    (name: string) =>
    (event: ClickEvent): void => {
      log.push(name);
      if (name === stopper) event.stopPropagation();
    };
  clicks.feedback = () => log.push('sound');
  const page = root.addChild(make('Page'));
  const list = page.gC<KitList>('list') as KitList;
  list.onClickItem((cell) => log.push(`item ${list.getItemIndex(cell)}`));
  list.numItems = 3;
  const cell = list.children[1] as KitComponent;
  const icon = cell.gC('icon') as KitButton;
  icon.grayed = true;
  for (const [name, object] of Object.entries({ icon, cell, list, page })) object.onClick(hear(name));

  tap(20, 70);
  expect(log.splice(0)).toEqual(expected);
  icon.fireClick();
  expect(log.splice(0)).toEqual(expected);
  expect(list.selectedIndex).toBe(stopper === 'icon' ? -1 : 1);
  page.fireClick();
  expect(log).toEqual(['sound', 'page']);
});

test('two receivers can have the same handler, each once, and one can leave', () => {
  const object = root.addChild(new KitComponent());
  const heard: string[] = [];
  function hear(this: string): void {
    heard.push(this);
  }
  for (const receiver of ['a', 'b', 'a']) object.onClick(hear, receiver);
  object.fireClick();
  object.offClick(hear, 'a');
  object.fireClick();
  expect(heard).toEqual(['a', 'b', 'b']);
});

test('a finger that scrolls taps nothing, and a list that cannot scroll moves the list around it', () => {
  load(
    component({ name: 'Cell', height: 100 }),
    component({
      name: 'Row',
      height: 100,
      children: [child('list', { name: 'list', height: 100, cell: 'Test/Cell', layout: 'column', scroll: 'y' })],
    }),
  );
  const list = new KitList();
  list.setSize(100, 300);
  list.cell = 'Test/Row';
  list.makeScrollable('y');
  root.addChild(list);
  list.itemRenderer = (_, row) => {
    ((row as KitComponent).gC('list') as KitList).numItems = 1;
  };
  list.numItems = 10;
  let taps = 0;
  list.onClick(() => taps++);
  drag(50, 250, 0, -150);
  expect(list.scroller?.y).toBeGreaterThan(100);
  expect(taps).toBe(0);
  for (let i = 0; i < 300; i++) frame();
  const rest = list.scroller?.y;
  frame();
  expect(list.scroller?.y).toBe(rest);
  // A touch stops a list that is still moving, and taps nothing.
  drag(50, 250, 0, -50);
  const held = list.scroller?.y;
  tap(50, 50);
  for (let i = 0; i < 5; i++) frame();
  expect([list.scroller?.y, held === rest]).toEqual([held, false]);
  list.scroller?.moveTo(0, rest ?? 0);
  tap(50, 50);
  expect(taps).toBe(1);
  input.onWheel({ x: 50, y: screen.height - 50 }, 0, -40);
  expect(list.scroller?.y).toBe((rest ?? 0) - 40);
});

test('objects cover each other in the order of their component, also after one has moved in it', () => {
  const page = root.addChild(new KitComponent());
  const cards = [0, 1, 2, 3].map(() => page.addChild(new KitComponent()));
  const order = (): number[] => page.node.childNodes.map((node) => cards.findIndex((card) => card.node === node));
  for (const [card, place, expected] of [
    [0, 2, [1, 2, 0, 3]],
    [3, 0, [3, 1, 2, 0]],
    [1, 3, [3, 2, 0, 1]],
  ] as const) {
    page.addChildAt(cards[card] as KitComponent, place);
    expect(order()).toEqual(expected);
  }
});

test('a list shows nothing beyond its edges, and tells when it was pulled past one of them', () => {
  const list = root.addChild(new KitList());
  list.setSize(100, 300);
  const pulled: string[] = [];
  const scroller = list.makeScrollable('y');
  scroller.onPulledDown(() => pulled.push('down'));
  scroller.onPulledUp(() => pulled.push('up'));
  const window = list.node.childNodes[0]?.mask as Graphics;
  list.x = 200;
  const isSeen = (): boolean[] => [50, 250, 350].map((y) => window.containsPoint(window.toLocal({ x: 250, y })));
  expect(isSeen()).toEqual([true, true, false]);
  list.height = 400;
  expect(isSeen()).toEqual([true, true, true]);
  list.x = 0;
  list.height = 300;
  for (const way of [-80, -200, 80, 200]) {
    drag(50, 150 - way / 2, 0, way);
    for (let i = 0; i < 60; i++) frame();
    // It has sprung back.
    expect(scroller.y).toBe(0);
  }
  expect(pulled).toEqual(['up', 'down']);
});

test.each(['y', 'x'] as const)('a list goes along %s where code or a finger has sent it last, and never beyond its end', (axis) => {
  const list = root.addChild(new KitList());
  list.setSize(300, 300);
  const scroller = list.makeScrollable(axis);
  // The cells are a little wider than the list.
  const setLength = (length: number): void => (axis === 'y' ? scroller.setContentSize(320, length) : scroller.setContentSize(length, 320));
  const go = (place: number, animated?: boolean): void =>
    axis === 'y' ? scroller.moveTo(0, place, animated) : scroller.moveTo(place, 0, animated);
  const pull = (way: number): void => (axis === 'y' ? drag(50, 250, 0, way) : drag(250, 50, way, 0));
  const rest = (): number => {
    for (let i = 0; i < 120; i++) frame();
    return Math.round(scroller[axis]);
  };
  setLength(5000);
  expect(axis === 'y' ? scroller.endX : scroller.endY).toBe(0);
  pull(-150);
  // It glides on.
  expect(rest()).toBeGreaterThan(250);
  go(3000);
  expect(rest()).toBe(3000);
  pull(-50);
  expect(rest()).toBeLessThan(3500);
  go(0, true);
  frame();
  pull(-50);
  expect(rest()).toBeGreaterThan(1000);
  go(0, true);
  frame();
  go(2000);
  expect(rest()).toBe(2000);
  // The phone has taken the finger away, for instance for a call.
  input.start(0, 50, screen.height - 250);
  input.move(0, 50, screen.height - 200);
  input.cancel(0);
  go(2000);
  pull(-150);
  expect(rest()).toBeGreaterThan(2100);
  go(2000, true);
  expect(rest()).toBe(2000);
  scroller.touchable = false;
  pull(-150);
  expect(rest()).toBe(2000);
  const moved = vi.fn();
  scroller.onMoved(moved);
  setLength(800);
  expect([scroller[axis], Math.abs(list.node.childNodes[0]?.[axis] ?? 0), moved.mock.calls.length]).toEqual([500, 500, 1]);
});

test.each([60, 30])('a list that the finger has stopped stays where it is, at %i frames a second', (rate) => {
  const list = root.addChild(new KitList());
  list.setSize(100, 300);
  const scroller = list.makeScrollable('y');
  scroller.setContentSize(100, 5000);
  scroller.hold();
  for (const speed of [1500, 0])
    for (let i = 0; i < rate / 10; i++) {
      scroller.drag(0, -speed / rate);
      step(1 / rate);
    }
  scroller.letGo();
  for (let i = 0; i < rate; i++) step(1 / rate);
  expect(scroller.y).toBeLessThan(160);
});

test.each([
  ['list', child('list', { name: 'view', height: 300, cell: 'Test/Cell', layout: 'column', scroll: 'y', rows: [{}, {}, {}, {}, {}] })],
  ['page', child('component', { name: 'view', component: 'Test/Long', height: 300 })],
])('a %s that a package describes as scrollable can be scrolled', (_, view) => {
  load(
    component({ name: 'Cell', height: 100 }),
    component({
      name: 'Long',
      scroll: 'y',
      children: [child('graph', { name: 'hidden', height: 2000, visible: false }), child('graph', { name: 'picture', height: 500 })],
    }),
    component({ name: 'Page', height: 300, children: [view] }),
  );
  const shown = root.addChild(make('Page')).gC('view') as KitComponent;
  const { scroller, children } = shown;
  drag(50, 250, 0, -100);
  expect(scroller?.y).toBeGreaterThan(60);
  const last = children.at(-1) as KitObject;
  last.height += 400;
  expect(scroller?.endY).toBe(600);
  shown.height = 400;
  expect(scroller?.endY).toBe(500);
  shown.height = 300;
  // What lies below the edge cannot be tapped.
  const taps = vi.fn();
  last.onClick(taps);
  for (let i = 0; i < 60; i++) frame();
  scroller?.moveTo(0, 300);
  tap(50, 400);
  expect(taps).not.toHaveBeenCalled();
  tap(50, 200);
  expect(taps).toHaveBeenCalledOnce();
});

test('only rich texts of a package have markup', () => {
  const words = { fontSize: 20, color: 0, text: '[b]橡果[/b]' };
  load(component({ name: 'Note', children: [child('text', { name: 'plain', ...words }), child('richtext', { name: 'rich', ...words })] }));
  expect(make('Note').children.map((text) => (text as KitText).text)).toEqual(['[b]橡果[/b]', '橡果']);
});

test('a page gives its components titles and pictures', () => {
  const look = { title: '橡果', icon: 'ui://Test/Sign' };
  const rules: PageRule[] = [
    { controller: 0, property: 'text', values: [null, '松鼠'] },
    { controller: 0, property: 'x', values: [null, 30] },
  ];
  load(
    component({ name: 'Sign' }),
    component({ name: 'Cell', base: 'button', children: [child('text', { name: 'title' }), child('loader', { name: 'icon' })] }),
    component({
      name: 'Page',
      controllers: [{ name: 'page', pages: 2 }],
      children: [
        child('component', { name: 'cell', component: 'Test/Cell', x: 10, rules, ...look }),
        child('list', { name: 'list', layout: 'column', cell: 'Test/Cell', rows: [look] }),
      ],
    }),
  );
  const page = make('Page');
  const [cell, list] = page.children as [KitButton, KitList];
  for (const { children } of [cell, list.children[0] as KitComponent])
    expect([(children[0] as KitText).text, (children[1] as KitLoader).url]).toEqual(['橡果', 'ui://Test/Sign']);
  const pictures = ['', 'ui://Test/Sign'].map((icon) => {
    cell.icon = icon;
    return cell.gCA<KitLoader>(1).url;
  });
  expect(pictures).toEqual(['', 'ui://Test/Sign']);
  const titles = [1, 0].map((shown) => {
    page.gClA(0).selectedIndex = shown;
    return [cell.gCA<KitText>(0).text, cell.x];
  });
  expect(titles).toEqual([
    ['松鼠', 30],
    ['橡果', 10],
  ]);
});

test.each([false, true])('an object stays where it is when it gets a pivot, and grows about it (anchored: %s)', (anchored) => {
  const card = root.addChild(new KitComponent());
  card.setSize(100, 50);
  card.setPosition(30, 40);
  card.setPivot(0.25, 0.5, anchored);
  const corner = (): number[] => Object.values(card.localToGlobal(0, 0)).map(Math.round);
  expect([corner(), card.x, card.y]).toEqual([[30, 40], ...(anchored ? [55, 65] : [30, 40])]);
  card.scaleY = 2;
  card.scaleX = 2;
  expect(corner()).toEqual([5, 15]);
});

test('the look that a package gives to an object is drawn', () => {
  const look = { shape: 'rect', scaleX: 0.5, scaleY: 2, rotation: 30, alpha: 0.4 };
  load(component({ name: 'Card', children: [child('graph', { name: 'mark', ...look })] }));
  const { node } = root.addChild(make('Card')).gCA(0);
  frame();
  expect([node.scaleX, node.scaleY, Math.round(node.angle), node.opacity]).toEqual([0.5, 2, -30, 102]);
  expect(node.children).toHaveLength(1);
});

test.each<[ChildData['kind'], object]>([
  ['list', { layout: 'wrap', perLine: 3, rowGap: 1, columnGap: 2, align: 'center', valign: 'middle', margin: [1, 2, 3, 4] }],
  ['list', { layout: 'row', selection: 'none', fitContent: true }],
  ['loader', { align: 'left', valign: 'bottom', fit: 'cover', fillMethod: 'radial' }],
  ['image', { fillMethod: 'vertical' }],
  ['input', { maxLength: 5, password: true, multiline: true, prompt: '名字', fontSize: 30, color: 0x112233 }],
])('a %s is as its package describes it: %j', (kind, look) => {
  load(component({ name: 'Page', children: [child(kind, { name: 'it', fontSize: 20, color: 0, picture: '', ...look })] }));
  expect(make('Page').gCA(0)).toMatchObject(look);
});

test('a placed component has its own size and pivot, cuts off what sticks out, and lets touches through', () => {
  load(
    component({ name: 'Glass', through: true, clip: true }),
    component({ name: 'Page', children: [child('component', { name: 'glass', component: 'Test/Glass', width: 300, pivot: [0.5, 1] })] }),
  );
  const glass = root.addChild(make('Page')).gCA<KitComponent>(0);
  expect(glass).toMatchObject({ width: 300, through: true, clipped: true });
  glass.setScale(2);
  expect(glass.localToGlobal(0, 0)).toEqual({ x: -150, y: -50 });
});

test('a component grows about the pivot of its package', () => {
  load(component({ name: 'Card', width: 100, height: 50, pivot: [0.5, 0.5] }));
  const card = root.addChild(make('Card'));
  card.setScale(2);
  expect(card.localToGlobal(0, 0)).toEqual({ x: -50, y: -25 });
});

test('a package can hide, fade and grey a whole group', () => {
  const text = child('text', { name: 'text', fontSize: 20, color: 0xff0000, text: '橡果', group: 1 });
  load(component({ name: 'Card', children: [text, child('group', { name: 'all', visible: false, alpha: 0.4, grayed: true })] }));
  const { node } = make('Card').gCA(0);
  expect([node.active, node.opacity, node.color]).toEqual([false, 102, grayOf(0xff0000)]);
});

test('of several fingers on a list one scrolls, the next takes over, and none of them taps', () => {
  load(component({ name: 'Cell', height: 100 }));
  const list = new KitList();
  list.setSize(100, 300);
  list.cell = 'Test/Cell';
  list.makeScrollable('y');
  root.addChild(list);
  list.numItems = 50;
  const taps = vi.fn();
  list.onClick(taps);
  const place = (): number => Math.round(list.scroller?.y ?? 0);
  const move = (finger: number, up: number): void => input.move(finger, 50, screen.height - 250 + up);
  const rest = (): void => {
    for (let i = 0; i < 30; i++) frame();
  };
  input.start(0, 50, screen.height - 250);
  for (let up = 50; up <= 200; up += 50) {
    move(0, up);
    frame();
  }
  const before = place();
  input.start(1, 50, screen.height - 250);
  move(1, 100);
  expect(place()).toBe(before);
  input.end(0, 50, screen.height - 50);
  rest();
  expect(place()).toBe(before);
  move(1, 130);
  expect(place()).toBe(before + 30);
  rest();
  input.start(0, 50, screen.height - 100);
  input.end(0, 50, screen.height - 100);
  input.end(1, 50, screen.height - 120);
  expect(taps).not.toHaveBeenCalled();
});

test('touches go through a group that takes none, and between the cells of a list', () => {
  const card = [
    child('graph', { name: 'ground', shape: 'rect', group: 1 }),
    child('group', { name: 'card', touchable: false }),
    child('list', { name: 'empty', layout: 'column' }),
  ];
  load(component({ name: 'Page', children: card }));
  const page = make('Page');
  page.through = true;
  const below = root.addChild(new KitComponent());
  below.setSize(100, 50);
  root.addChild(page);
  const taps = vi.fn();
  below.onClick(taps);
  tap(50, 25);
  expect(taps).toHaveBeenCalledOnce();
  // With a handler of its own, the page takes them.
  const own = vi.fn();
  page.onClick(own);
  tap(50, 25);
  expect([taps.mock.calls.length, own.mock.calls.length]).toEqual([1, 1]);
});

test.each([
  ['shape', KitGraph],
  ['text', KitText],
  ['text with links', KitRichText],
  ['picture', KitLoader],
])('a %s takes no taps beside it', (_, Type) => {
  const object = new Type();
  const page = root.addChild(new KitComponent());
  page.setSize(400, 400);
  page.addChild(object).setSize(100, 50);
  if (object instanceof KitRichText) object.onLink(() => {});
  const taps: unknown[] = [];
  object.onClick(({ target }) => taps.push(target));
  page.onClick(({ target }) => taps.push(target));
  tap(50, 25);
  tap(50, 75);
  expect(taps).toEqual([object, object, page]);
});

test('a combo box opens its list, from which one text is chosen', () => {
  const cell = component({ name: 'Line', base: 'button', height: 40, children: [child('text', { name: 'title' })] });
  const list = child('list', { name: 'list', height: 200, cell: 'Test/Line', layout: 'column' });
  load(
    cell,
    component({ name: 'Lines', height: 200, children: [list] }),
    component({ name: 'Choice', base: 'combo', dropdown: 'Test/Lines', children: [child('text', { name: 'title' })] }),
  );
  const combo = root.addChild(make('Choice') as KitCombo);
  const chosen: number[] = [];
  combo.onChanged(({ selectedIndex }) => chosen.push(selectedIndex));
  combo.items = ['first', 'second', 'third'];
  expect(combo.title).toBe('first');
  tap(50, 25);
  frame();
  const [panel] = (root.children[1] as KitComponent).children as [KitComponent];
  expect(panel.gC<KitList>('list')?.children.map((line) => (line as KitButton).title)).toEqual(['first', 'second', 'third']);
  tap(50, 50 + 40 + 20);
  expect([chosen, combo.title, root.children.length]).toEqual([[1], 'second', 1]);
  // A tap beside the list only closes it.
  tap(50, 25);
  frame();
  tap(400, 600);
  expect([chosen, root.children.length]).toEqual([[1], 1]);
});

test('a slider follows the finger, although the page around it could scroll', () => {
  const bar = child('graph', { name: 'bar', x: 10, width: 180 });
  load(component({ name: 'Volume', base: 'slider', width: 200, children: [bar, child('graph', { name: 'grip', width: 20 })] }));
  const page = root.addChild(new KitComponent());
  page.setSize(200, 100);
  page.makeScrollable('x').setContentSize(1000, 100);
  const slider = page.addChild(make('Volume') as KitSlider);
  const heard: number[] = [];
  slider.onChanged(({ value }) => heard.push(value));
  // Values are whole numbers.
  tap(56, 25);
  drag(55, 25, 90, 0);
  expect([heard[0], heard.at(-1), slider.gC('grip')?.x, page.scroller?.x]).toEqual([26, 75, 135, 0]);
  // The finger may lie a little beside it.
  tap(190, 65);
  expect(slider.value).toBe(100);
  tap(3, 25);
  expect(slider.value).toBe(0);
});

test('a tab sounds and shrinks under the finger, and has another title while it is chosen', () => {
  const tab = (name: string, page: number) =>
    child('component', {
      name,
      component: 'Test/Tab',
      x: page * 100,
      link: { controller: 0, page },
      title: name,
      selectedTitle: `${name}!`,
    });
  load(
    component({
      name: 'Tab',
      base: 'button',
      mode: 'radio',
      press: 0.9,
      controllers: [{ name: 'button', pages: 4 }],
      children: [child('text', { name: 'title' })],
    }),
    component({ name: 'Tabs', width: 200, controllers: [{ name: 'page', pages: 2 }], children: [tab('left', 0), tab('right', 1)] }),
  );
  const tabs = root.addChild(make('Tabs'));
  const [left, right] = tabs.children as [KitButton, KitButton];
  const sounds = vi.fn();
  clicks.feedback = sounds;
  const looks = (): unknown[] => [left, right].map((one) => [one.title, one.gClA(0).selectedIndex]);
  expect(looks()).toEqual([
    ['left!', 1],
    ['right', 0],
  ]);
  // The mouse becomes a hand over what it can press.
  expect([150, 350].map((x) => input.canPress({ x, y: screen.height - 25 }))).toEqual([true, false]);
  input.start(0, 150, screen.height - 25);
  for (let i = 0; i < 10; i++) frame();
  expect([right.node.scaleX, right.node.scaleY]).toEqual([expect.closeTo(0.9), expect.closeTo(0.9)]);
  const { x, y } = right.localToGlobal(50, 25);
  expect([Math.round(x), Math.round(y)]).toEqual([150, 25]);
  input.end(0, 150, screen.height - 25);
  for (let i = 0; i < 20; i++) frame();
  expect([right.node.scaleX, tabs.gClA(0).selectedIndex]).toEqual([1, 1]);
  expect(looks()).toEqual([
    ['left', 0],
    ['right!', 1],
  ]);
  expect(sounds).toHaveBeenCalledOnce();
  input.start(0, 150, screen.height - 25);
  expect(looks()[1]).toEqual(['right!', 3]);
  input.move(0, 150, screen.height - 400);
  expect(looks()[1]).toEqual(['right!', 1]);
  input.move(0, 190, screen.height - 25);
  expect(looks()[1]).toEqual(['right!', 3]);
  input.cancel(0);
  expect(looks()[1]).toEqual(['right!', 1]);
});

test('a shape grows with its object, and appears with it', () => {
  const shape = root.addChild(new KitGraph());
  shape.setShape('rect');
  const drawnWidth = (width: number): number | undefined => {
    shape.setSize(width, 50);
    frame();
    return shape.node.children[0]?.getBounds().width;
  };
  shape.alpha = 0;
  expect(drawnWidth(100)).toBeUndefined();
  shape.alpha = 0.5;
  frame();
  expect(shape.node.children).toHaveLength(1);
  expect([drawnWidth(100), drawnWidth(200)]).toEqual([100, 200]);
});

test.each([
  // Whether the shape of 100 × 100 covers its corner, a point near it, and its middle
  ['rect', 0, [true, true, true]],
  ['rect', 30, [false, true, true]],
  ['ellipse', 0, [false, false, true]],
] as const)('the shape "%s" with corners of %i is drawn', (shape, radius, covered) => {
  const graph = root.addChild(new KitGraph());
  graph.setShape(shape, radius);
  graph.setSize(100, 100);
  frame();
  const drawing = graph.node.children[0] as Graphics;
  expect([3, 12, 50].map((at) => drawing.containsPoint({ x: at, y: at }))).toEqual(covered);
});

test('everything in a greyed component is grey, also what is added later', () => {
  const card = root.addChild(new KitComponent());
  const text = (added: KitText): KitText => {
    card.addChild(added);
    added.color = 0xff0000;
    added.strokeColor = 0x0000ff;
    return added;
  };
  const first = text(new KitRichText());
  card.grayed = true;
  const look = ({ node, label }: KitText): number[] => [node.color, label.style.strokeColor];
  for (const part of [first, text(new KitText())]) expect(look(part)).toEqual([grayOf(0xff0000), grayOf(0x0000ff)]);
  first.color = 0x00ff00;
  card.grayed = false;
  expect([...look(first), first.color, first.strokeColor]).toEqual([0x00ff00, 0x0000ff, 0x00ff00, 0x0000ff]);
});

test('a slider follows a lower maximum, and an unknown page is logged and ignored', () => {
  load(component({ name: 'Slider', base: 'slider', controllers: [{ name: 'ctrl', pages: 2, selected: 1 }] }));
  const slider = make('Slider') as KitSlider;
  slider.value = 8;
  slider.max = 4;
  expect(slider.value).toBe(4);
  const told = vi.spyOn(console, 'error').mockImplementation(() => {});
  slider.gClA(0).selectedIndex = 2;
  expect([slider.gClA(0).selectedIndex, told.mock.calls.length]).toEqual([1, 1]);
  told.mockRestore();
});

test('a virtual list has few cells, and knows which items they show', () => {
  load(component({ name: 'Cell', height: 50 }));
  const list = new KitList();
  list.setSize(100, 220);
  list.cell = 'Test/Cell';
  list.makeScrollable('y');
  root.addChild(list);
  const rendered: number[] = [];
  list.itemRenderer = (index) => rendered.push(index);
  list.setVirtual();
  list.numItems = 1000;
  expect(rendered.splice(0)).toEqual([0, 1, 2, 3, 4]);
  list.numItems = 1000;
  expect(rendered.splice(0)).toEqual([0, 1, 2, 3, 4]);

  list.scrollToItem(500, false, true);
  expect(rendered.splice(0)).toEqual([500, 501, 502, 503, 504]);
  expect(list.children.map((_, i) => list.childIndexToItemIndex(i))).toEqual([500, 501, 502, 503, 504]);
  expect(list.children.map((cell) => cell.y)).toEqual([25000, 25050, 25100, 25150, 25200]);
  expect([list.itemIndexToChildIndex(502), list.itemIndexToChildIndex(10)]).toEqual([2, -1]);

  const cells = new Set(list.children);
  for (let y = 25000; y < 26000; y += 7) list.scroller?.moveTo(0, y);
  for (const cell of list.children) cells.add(cell);
  expect(cells.size).toBe(6);
  list.scroller?.moveTo(0, 50_000);
  expect(list.childIndexToItemIndex(5)).toBe(999);
  list.margin = [0, 20, 0, 0];
  list.scrollToItem(0, false, true);
  expect(list.scroller?.y).toBe(0);
  list.scrollToItem(100, true, true);
  for (let i = 0; i < 30; i++) frame();
  expect(list.childIndexToItemIndex(0)).toBe(100);
  list.scrollToItem(50);
  expect(list.childIndexToItemIndex(0)).toBe(50);
  // The first cell lies below the margin, and still shows.
  list.scroller?.moveTo(0, 60);
  expect(list.childIndexToItemIndex(0)).toBe(0);
  list.height = 470;
  frame();
  expect(list.itemIndexToChildIndex(9)).toBe(9);
  list.scroller?.moveTo(0, 0);
  const tapped: number[] = [];
  list.onClickItem((cell) => tapped.push(list.getItemIndex(cell)));
  const sound = vi.fn();
  clicks.feedback = sound;
  tap(50, 130);
  expect([tapped, sound.mock.calls.length]).toEqual([[2], 1]);
  list.numItems = 2;
  expect(list.children.map((_, i) => list.childIndexToItemIndex(i))).toEqual([0, 1]);
  list.numItems = 5;
  expect(list.children.map((_, i) => list.childIndexToItemIndex(i))).toEqual([0, 1, 2, 3, 4]);
});

test('a long row shows every cell that is partly in view', () => {
  load(component({ name: 'Cell', width: 50 }));
  const row = root.addChild(new KitList());
  row.setSize(220, 100);
  row.cell = 'Test/Cell';
  row.layout = 'row';
  row.margin = [30, 0, 0, 0];
  row.makeScrollable('x');
  row.setVirtual();
  row.numItems = 1000;
  const shown = [60, 500].map((x) => {
    row.scroller?.moveTo(x, 0);
    return row.children.map((_, i) => row.childIndexToItemIndex(i));
  });
  expect(shown).toEqual([
    [0, 1, 2, 3, 4],
    [9, 10, 11, 12, 13],
  ]);
});

test('cells of a virtual list can differ in kind and height', () => {
  load(component({ name: 'Flat' }), component({ name: 'Tall' }));
  const list = new KitList();
  list.setSize(100, 200);
  list.makeScrollable('y');
  root.addChild(list);
  list.itemProvider = (index) => (index % 2 ? 'Test/Tall' : 'Test/Flat');
  list.itemRenderer = (index, cell) => {
    cell.height = index % 2 ? 80 : 30;
  };
  list.setVirtual();
  list.numItems = 100;
  const seen = (): unknown[] => list.children.map((cell) => [(cell as KitComponent).address.slice(-4), cell.y]);
  const cells = (first: number): unknown[] => [0, 1, 2, 3].map((i) => (i % 2 ? ['Tall', first + 55 * i - 25] : ['Flat', first + 55 * i]));
  expect(seen()).toEqual(cells(0));
  list.scroller?.moveTo(0, 110);
  expect(seen()).toEqual(cells(110));
  // Cells that turn out lower than their package says leave no gap at the end.
  list.itemRenderer = (_, cell) => {
    cell.height = 10;
  };
  list.numItems = 101;
  expect(list.children.length).toBeGreaterThan(19);
  list.itemRenderer = (index, cell) => {
    cell.height = index % 2 ? 80 : 30;
  };
  list.numItems = 100;
  list.scroller?.moveTo(0, 110);
  // A cell that unfolds moves those below it.
  (list.children[0] as KitObject).height += 40;
  expect((list.children[1] as KitObject).y).toBe(180);
  // An item can change its kind.
  list.itemProvider = () => 'Test/Flat';
  list.numItems = 100;
  expect(new Set(list.children.map((cell) => (cell as KitComponent).address.slice(-4)))).toEqual(new Set(['Flat']));
});

/** A long list whose cells turn out twice as high as assumed. */
function growingList(cell: string): [list: KitList, scroller: Scroller] {
  const list = root.addChild(new KitList());
  list.setSize(100, 300);
  list.cell = `Test/${cell}`;
  const scroller = list.makeScrollable('y');
  list.itemRenderer = (_, item) => {
    item.height = 100;
  };
  list.setVirtual();
  list.numItems = 100;
  return [list, scroller];
}

test('a long list does not jump when cells above turn out higher, and a tapped cell comes into view and stays chosen', () => {
  load(component({ name: 'Tab', base: 'button', mode: 'radio', height: 50 }));
  const [list, scroller] = growingList('Tab');
  const cellOf = (item: number): KitButton => list.children[list.itemIndexToChildIndex(item)] as KitButton;
  list.scrollToItem(50, false, true);
  scroller.moveTo(0, scroller.y - 10);
  expect(cellOf(50).y - scroller.y).toBe(10);
  tap(50, 5);
  for (let i = 0; i < 30; i++) frame();
  expect([list.selectedIndex, Math.round(cellOf(49).y - scroller.y), cellOf(49).selected]).toEqual([49, 0, true]);
  list.scrollToItem(0);
  expect(list.children.some((cell) => (cell as KitButton).selected)).toBe(false);
  list.scrollToItem(49);
  expect([48, 49].map((item) => cellOf(item).selected)).toEqual([false, true]);
});

test('a long list scrolls back smoothly, although cells above turn out higher on the way', () => {
  load(component({ name: 'Cell', height: 50 }));
  const [list, scroller] = growingList('Cell');
  list.scrollToItem(50, false, true);
  list.scrollToItem(45, true, true);
  const places = (): Map<number, number> => new Map(list.children.map((cell, i) => [list.childIndexToItemIndex(i), cell.y - scroller.y]));
  const steps: number[] = [];
  for (let i = 0; i < 30; i++) {
    const before = places();
    frame();
    for (const [item, y] of places()) if (before.has(item)) steps.push(y - (before.get(item) ?? 0));
  }
  // It only slows down.
  expect(steps.filter((step, i) => step > (steps[i - 1] ?? step) + 0.1)).toEqual([]);
  expect(steps[0]).toBeGreaterThan(10);
});

test.each([
  // The places of five cells of 40 × 30 in a list of 100 × 200
  [{ layout: 'column', rowGap: 5, margin: [10, 20, 0, 0] }, '10,20 10,55 10,90 10,125 10,160'],
  [{ layout: 'row', columnGap: 5, valign: 'bottom' }, '0,170 45,170 90,170 135,170 180,170'],
  [{ layout: 'wrap', perLine: 1, align: 'right' }, '60,0 60,30 60,60 60,90 60,120'],
  [{ layout: 'wrap', columnGap: 10, rowGap: 5, align: 'center' }, '5,0 55,0 5,35 55,35 5,70'],
  [{ layout: 'wrap', margin: [5, 10, 25, 30], align: 'center', valign: 'bottom' }, '20,20 20,50 20,80 20,110 20,140'],
  [{ layout: 'wrap', margin: [35, 10, 35, 0], rowGap: 5 }, '35,10 35,45 35,80 35,115 35,150'],
  [{ layout: 'wrap-down', margin: [0, 10, 0, 60] }, '0,10 0,40 0,70 0,100 40,10'],
  [{ layout: 'wrap-down', perLine: 2, columnGap: 10, valign: 'middle' }, '0,70 0,100 50,70 50,100 100,70'],
])('a list with %j places its cells', (rules, places) => {
  load(component({ name: 'Cell', width: 40, height: 30 }));
  const list = root.addChild(new KitList());
  list.setSize(100, 200);
  list.cell = 'Test/Cell';
  Object.assign(list, rules);
  // Some items have been there before.
  for (const count of [9, 5]) list.numItems = count;
  const seen = (): string => list.children.map(({ x, y }) => `${x},${y}`).join(' ');
  expect(seen()).toBe(places);
  list.setVirtual();
  for (const count of [9, 5]) list.numItems = count;
  expect(seen()).toBe(places);
});

test.each([
  // Place and size of a list of 100 × 200 with five cells of 40 × 30
  [{ layout: 'column' }, [0, 0, 100, 150]],
  [{ layout: 'column', valign: 'bottom', margin: [0, 10, 0, 20] }, [0, 20, 100, 180]],
  [{ layout: 'row', align: 'center' }, [-50, 0, 200, 200]],
])('a list with %j that is as long as its cells grows where it has room', (rules, place) => {
  load(component({ name: 'Cell', width: 40, height: 30 }));
  const list = root.addChild(new KitList());
  list.setSize(100, 200);
  list.cell = 'Test/Cell';
  Object.assign(list, { ...rules, fitContent: true });
  list.numItems = 5;
  expect([list.x, list.y, list.width, list.height]).toEqual(place);
});

test('a row of cells stands in the middle, and scrolls sideways if it is too long', () => {
  load(component({ name: 'Cell', width: 40, height: 30 }));
  const list = root.addChild(new KitList());
  list.setSize(200, 100);
  list.cell = 'Test/Cell';
  list.layout = 'row';
  list.align = 'center';
  list.valign = 'middle';
  list.makeScrollable('x');
  list.numItems = 2;
  expect(list.children.map(({ x, y }) => [x, y])).toEqual([
    [60, 35],
    [100, 35],
  ]);
  list.numItems = 10;
  input.onWheel({ x: 150, y: screen.height - 50 }, 0, 40);
  expect(list.scroller?.x).toBe(40);
  drag(150, 50, -100, 0);
  expect(list.scroller?.x).toBeGreaterThan(90);
  const placeAfter = (item: number): number | undefined => {
    list.scrollToItem(item);
    return list.scroller?.x;
  };
  expect([9, 8, 2].map(placeAfter)).toEqual([200, 200, 80]);
  list.margin = [10, 0, 20, 0];
  (list.children[0] as KitObject).width += 5;
  expect([list.children[1]?.x, list.scroller?.endX]).toEqual([55, 235]);
});

test('a plain list renders its cells even if their number stays, and hidden cells keep their place', () => {
  load(component({ name: 'Cell', width: 40, height: 30 }));
  const list = new KitList();
  list.setSize(100, 100);
  list.cell = 'Test/Cell';
  list.layout = 'wrap';
  list.columnGap = 10;
  list.rowGap = 5;
  list.fitContent = true;
  let rendered = 0;
  list.itemRenderer = () => rendered++;
  list.numItems = 3;
  list.numItems = 3;
  expect(rendered).toBe(6);
  (list.children[0] as KitComponent).visible = false;
  expect(list.children.map(({ x, y }) => [x, y])).toEqual([
    [0, 0],
    [50, 0],
    [0, 35],
  ]);
  expect(list.height).toBe(65);
  (list.children[1] as KitComponent).height = 50;
  expect([list.children[2]?.y, list.height]).toEqual([55, 85]);
  (list.children[1] as KitComponent).height = 30;
  // A cell that is placed by its middle stays where it is.
  const last = list.children[2] as KitComponent;
  last.setPivot(0.5, 0.5, true);
  list.numItems = 3;
  expect([last.x, last.y, list.height]).toEqual([20, 50, 65]);
});

test('a plain list follows changes of its items, and shows which one is chosen', () => {
  load(component({ name: 'Tab', base: 'button', mode: 'radio' }), component({ name: 'Other', base: 'button' }));
  const list = root.addChild(new KitList());
  list.setSize(100, 300);
  list.cell = 'Test/Tab';
  const rendered = vi.fn();
  const gaps = vi.fn();
  list.itemRenderer = rendered;
  list.onClickGap(gaps);
  const chosen = (): boolean[] => list.children.map((cell) => (cell as KitButton).selected);
  list.numItems = 3;
  const cells = [...list.children];
  list.selectedIndex = 2;
  expect(chosen()).toEqual([false, false, true]);
  list.numItems = 2;
  expect([chosen(), list.selectedIndex]).toEqual([[false, false], -1]);
  expect(list.node.childNodes).toHaveLength(2);
  list.selectedIndex = 1;
  list.selectedIndex = 0;
  expect(chosen()).toEqual([true, false]);
  list.itemProvider = () => 'Test/Other';
  rendered.mockClear();
  list.refresh();
  expect(rendered).toHaveBeenCalledTimes(2);
  expect(list.children.map((cell) => (cell as KitComponent).address.slice(-5))).toEqual(['Other', 'Other']);
  expect([1, 2].map((item) => list.itemIndexToChildIndex(item))).toEqual([1, -1]);
  tap(50, 25);
  expect(gaps).not.toHaveBeenCalled();
  tap(50, 250);
  expect(gaps).toHaveBeenCalledOnce();
  // Buttons that are only pushed do not stay down.
  expect(chosen()).toEqual([false, false]);
  // Pictures of hidden cells would stay in memory for ever.
  list.dispose();
  expect(cells.map((cell) => cell.isDisposed)).toEqual([true, true, true]);
});

test('a finger that leaves a button releases it, and one that slips off a little still taps it', () => {
  const place = { component: 'Test/Button', x: 200, y: 300 };
  load(
    component({ name: 'Button', base: 'button', controllers: [{ name: 'button', pages: 4 }] }),
    component({ name: 'Page', width: 600, height: 600, children: [child('component', { name: 'button', ...place })] }),
  );
  const page = root.addChild(make('Page'));
  const button = page.gC('button') as KitButton;
  const states: number[] = [];
  const tapped: string[] = [];
  button.gCl('button')?.onChanged(({ selectedIndex }) => states.push(selectedIndex));
  button.onClick(() => tapped.push('button'));
  page.onClick(() => tapped.push('page'));
  for (const [x = 0, y = 0] of [
    [150, 0],
    [-150, 0],
    [0, 150],
    [0, -150],
  ]) {
    drag(250, 325, x, y);
    expect([states.splice(0), tapped.splice(0)]).toEqual([[1, 0], []]);
  }
  for (const [x, y] of [
    [60, 0],
    [0, 40],
  ] as const) {
    drag(250, 325, x, y);
    expect([states.splice(0), tapped.splice(0)]).toEqual([
      [1, 0],
      ['button', 'page'],
    ]);
  }
  // A finger that begins to scroll releases it at once.
  page.makeScrollable('y').setContentSize(600, 2000);
  input.start(0, 250, screen.height - 325);
  input.move(0, 250, screen.height - 300);
  expect(states.splice(0)).toEqual([1, 0]);
  input.end(0, 250, screen.height - 300);
  expect(tapped).toEqual([]);
  page.scroller?.moveTo(0, 0);
  // If it vanishes under the finger, the page behind is not tapped instead.
  input.start(0, 250, screen.height - 325);
  button.visible = false;
  input.end(0, 250, screen.height - 325);
  expect(tapped).toEqual([]);
  tap(250, 325);
  expect(tapped).toEqual(['page']);
});

test('a group moves and hides its members together, and its size follows theirs', () => {
  const text = { fontSize: 20, color: 0, autoSize: 'both', template: true, text: '{v}', height: 26 };
  load(
    component({
      name: 'Price',
      width: 200,
      children: [
        child('graph', { name: 'icon', x: 60, width: 40, group: 2 }),
        child('text', { name: 'text', x: 110, width: 30, ...text, group: 2 }),
        child('group', {
          name: 'all',
          x: 60,
          width: 80,
          layout: 'row',
          gap: 10,
          skipHidden: true,
          relations: [{ target: -1, side: 'center-center' }],
        }),
      ],
    }),
  );
  const price = make('Price');
  const [icon, label, all] = price.children as [KitComponent, KitText, KitComponent];
  const places = (): number[] => [all.x, all.width, icon.x, label.x];
  label.setVar('v', '橡果骑士团');
  // The row stays centred: 150 wide in 200.
  expect(places()).toEqual([25, 150, 25, 75]);
  label.visible = false;
  expect(places().slice(0, 3)).toEqual([80, 40, 80]);
  label.visible = true;
  icon.visible = false;
  expect(places()).toEqual([50, 100, 50, 50]);
  all.x = 0;
  expect(label.x).toBe(0);
  price.width = 300;
  expect([all.x, label.x]).toEqual([50, 50]);
  // In a transition, the members move and grow with their group, and keep their own places.
  icon.visible = true;
  const [row, place] = [all.x, label.x];
  all.displace(30, 20);
  expect([label.node.x, label.node.y]).toEqual([place + 30, -20]);
  all.setScale(0.5);
  expect([label.x, label.node.x, label.node.scaleX, label.node.scaleY]).toEqual([place, row + (place - row) / 2 + 30, 0.5, 0.5]);
  all.alpha = 0.4;
  all.grayed = true;
  all.visible = false;
  expect([label.node.opacity, label.node.color, label.node.active]).toEqual([102, grayOf(0), false]);
});

test('a background follows the size of its text, and moves with its group once', () => {
  const relations: Relation[] = [
    { target: 1, side: 'top-top' },
    { target: 1, side: 'height' },
  ];
  load(
    component({
      name: 'Bubble',
      children: [
        child('graph', { name: 'ground', height: 60, group: 2, relations }),
        child('graph', { name: 'text', y: 10, height: 40, group: 2 }),
        child('group', { name: 'all', height: 60 }),
      ],
    }),
  );
  const [ground, text, all] = make('Bubble').children as [KitComponent, KitComponent, KitComponent];
  text.height = 100;
  all.y = 50;
  expect([ground.y, ground.height, text.y]).toEqual([50, 120, 60]);
  text.x = -20;
  expect([all.x, all.width, all.height]).toEqual([-20, 120, 120]);
});

test.each<[Relation['side'][], number, number]>([
  // side, x and width after the parent has grown from 200 to 300
  [['right-right'], 130, 40],
  [['center-center'], 80, 40],
  [['left-left', 'right-right'], 30, 140],
  [['width'], 30, 140],
  [['left-center'], 80, 40],
  [[], 30, 40],
])('held by %j, an object follows its parent, and in the same way downwards', (sides, x, width) => {
  const names: Record<string, string> = { left: 'top', right: 'bottom', center: 'middle', width: 'height' };
  const downwards = sides.map((side) => side.replace(/\w+/g, (name) => names[name] ?? '') as Relation['side']);
  const relations = [...sides, ...downwards].map((side) => ({ target: -1, side }));
  const place = { x: 30, y: 30, width: 40, height: 40 };
  load(component({ name: 'Box', width: 200, height: 200, children: [child('graph', { name: 'mark', ...place, relations })] }));
  const box = make('Box');
  const mark = box.gCA(0);
  // Moved with its parent, it keeps its place in it.
  box.setPosition(20, 50);
  box.height = 300;
  expect([mark.x, mark.width, mark.y, mark.height]).toEqual([30, 40, x, width]);
  box.width = 300;
  expect([mark.x, mark.width]).toEqual([x, width]);
});

test('an object that follows its parent or its text does so on every page', () => {
  const rules = (['x', 'y', 'width', 'height'] as const).map((property): PageRule => ({ controller: 0, property, values: [null, 100] }));
  const place = { x: 10, y: 10 };
  const tied = (...sides: Relation['side'][]): Relation[] => sides.map((side) => ({ target: -1, side }));
  const text = { fontSize: 20, color: 0, autoSize: 'both', align: 'right', valign: 'bottom', text: '橡果', width: 60, height: 36 };
  load(
    component({
      name: 'Box',
      width: 200,
      height: 100,
      controllers: [{ name: 'page', pages: 2 }],
      children: [
        child('graph', { name: 'mark', ...place, relations: tied('right-right', 'bottom-bottom'), rules: rules.slice(0, 2) }),
        child('graph', {
          name: 'ground',
          width: 50,
          height: 50,
          relations: tied('width', 'height'),
          rules: rules.slice(2),
          pivot: [0.5, 1],
          anchor: true,
        }),
        child('text', { name: 'text', ...text, ...place, rules: rules.slice(0, 2) }),
      ],
    }),
  );
  const box = make('Box');
  box.setSize(300, 250);
  const places = [0, 1, 0].map((page) => {
    box.gClA(0).selectedIndex = page;
    const [mark, ground, words] = box.children as [KitObject, KitObject, KitObject];
    return [mark.x, mark.y, ground.width, ground.height, ground.x, ground.y, words.x, words.y];
  });
  const [first, second] = [
    [110, 160, 150, 200, 50, 150, 30, 20],
    [200, 250, 200, 250, 50, 150, 120, 110],
  ];
  expect(places).toEqual([first, second, first]);
});

test('a progress bar is as long as its value, at any size, and tells it', () => {
  const text = { fontSize: 20, color: 0, template: true, text: '{v}/{v1}, {percent}%' };
  const title = child('text', { name: 'title', ...text });
  load(
    component({ name: 'Progress', base: 'progress', width: 200, children: [child('graph', { name: 'bar', width: 180 }), title] }),
    component({ name: 'Pie', base: 'progress', children: [child('loader', { name: 'bar', fillMethod: 'radial' })] }),
  );
  const progress = make('Progress') as KitProgress;
  progress.value = 5;
  progress.max = 10;
  expect([progress.gCA(0).width, progress.gCA<KitText>(1).text]).toEqual([90, '5/10, 50%']);
  progress.width = 300;
  expect(progress.gCA(0).width).toBe(140);
  progress.min = 4;
  progress.value = 7;
  expect(progress.gCA(0).width).toBe(140);
  const pie = make('Pie') as KitProgress;
  pie.value = 25;
  expect(pie.gCA<KitLoader>(0).fillAmount).toBe(0.25);
});

test('sizes that depend on texts are updated at once', () => {
  const text = { fontSize: 20, color: 0, autoSize: 'both', template: true, text: '{v}' };
  load(
    component({
      name: 'Row',
      children: [
        child('text', { name: 'left', ...text, width: 20 }),
        child('graph', { name: 'right', x: 30, relations: [{ target: 0, side: 'left-right' }] }),
        child('graph', {
          name: 'rest',
          x: 30,
          width: 70,
          relations: [
            { target: 0, side: 'left-right' },
            { target: -1, side: 'right-right' },
          ],
        }),
      ],
    }),
  );
  const row = make('Row');
  const label = row.gC('left') as KitText;
  label.setVar('v', '橡果');
  expect([label.width, row.gC('right')?.x, row.gC('rest')?.x, row.gC('rest')?.width]).toEqual([40, 50, 50, 50]);
  label.setVar('v', '橡果骑士');
  expect(row.gC('right')?.x).toBe(90);
  label.x = 20;
  expect(row.gC('right')?.x).toBe(110);
});

test("a controller's page is applied before its listeners run, and keeps values set by code", () => {
  load(
    component({
      name: 'Tabs',
      controllers: [{ name: 'page', pages: 3 }],
      children: [
        child('text', {
          name: 'text',
          fontSize: 20,
          color: 0,
          template: true,
          text: 'first {v}',
          rules: [
            { controller: 0, property: 'text', values: [null, 'second {v}', null] },
            { controller: 0, property: 'x', values: [null, 30, null] },
            { controller: 0, property: 'y', values: [null, 70, null] },
          ],
        }),
        child('graph', { name: 'mark', rules: [{ controller: 0, property: 'visible', values: [true, false, true] }] }),
        child('graph', { name: 'later', rules: [{ controller: 0, property: 'visible', values: [false, true, true] }] }),
        child('component', { name: 'tab', component: 'Test/Tab', link: { controller: 0, page: 2 } }),
      ],
    }),
    component({ name: 'Tab', base: 'button', mode: 'radio' }),
  );
  const tabs = make('Tabs');
  const page = tabs.gClA(0);
  const text = tabs.gC('text') as KitText;
  const mark = tabs.gC('mark') as KitText;
  const tab = tabs.gC('tab') as KitButton;
  expect([mark, tabs.gC('later')].map((object) => object?.node.active)).toEqual([true, false]);
  const seen: unknown[] = [];
  page.onChanged(() => seen.push([page.selectedIndex, text.text, text.x, text.y, mark.wantsShown, tab.selected]));
  text.setVar('v', '{v}');
  page.selectedIndex = 1;
  page.selectedIndex = 1;
  mark.visible = true;
  expect(mark.wantsShown).toBe(false);
  text.y = 60;
  text.setPosition(40, 80);
  tab.fireClick();
  page.selectedIndex = 1;
  text.text = 'own';
  text.setVar('v', 3);
  page.selectedIndex = 0;
  page.selectedIndex = 1;
  expect(seen).toEqual([
    [1, 'second {v}', 30, 70, false, false],
    [2, 'first {v}', 0, 0, true, true],
    [1, 'second {v}', 40, 80, false, false],
    [0, 'first 3', 0, 0, true, false],
    [1, 'second 3', 40, 80, false, false],
  ]);
});

test.each<[ChildData['kind'], Partial<Properties>, own: object]>([
  ['graph', { x: 1, y: 1, width: 1, height: 1, rotation: 1, color: 1 }, { x: 7, y: 7, width: 7, height: 7, rotation: 7, color: 7 }],
  ['graph', { scaleX: 1, scaleY: 1, alpha: 1, grayed: false }, { scaleX: 7, scaleY: 7, alpha: 0.5, grayed: true }],
  ['text', { text: '橡果', fontSize: 1, color: 1, strokeColor: 1 }, { text: '松鼠', fontSize: 7, color: 7, strokeColor: 7 }],
  ['loader', { icon: 'ui://Test/Sign', fill: 1, color: 1 }, { icon: 'ui://Test/Mark', fillAmount: 0.5, color: 7 }],
])('what code has set on a %s returns with its page, and the other page has its own look', (kind, other, own) => {
  const rules = Object.entries(other).map(([property, value]) => ({ controller: 0, property, values: [null, value] }) as PageRule);
  const mark = child(kind, { name: 'mark', rules, fontSize: 20, color: 0, text: '', picture: '' });
  load(
    component({ name: 'Sign' }),
    component({ name: 'Mark' }),
    component({ name: 'Slot', controllers: [{ name: 'page', pages: 2 }], children: [mark] }),
    component({ name: 'Board', children: [child('component', { name: 'slot', component: 'Test/Slot', pages: { 0: 1 } })] }),
  );
  const lookOf = (object: object): unknown[] => Object.keys(own).map((name) => Reflect.get(object, name));
  // A component can be placed with another page than its first.
  expect(lookOf(make('Board').gCA<KitComponent>(0).gCA(0))).toEqual(Object.values(other));
  const slot = make('Slot');
  const object = slot.gCA(0);
  const look = (page = 0): unknown[] => {
    slot.gClA(0).selectedIndex = page;
    return lookOf(object);
  };
  const authored = look();
  expect(authored).not.toContain(undefined);
  expect([look(1), look(0)]).toEqual([Object.values(other), authored]);
  Object.assign(object, own);
  expect([look(1), look(0)]).toEqual([Object.values(other), Object.values(own)]);
});

test('a size and a scale that code has set return with their page, too', () => {
  const names = ['width', 'height', 'scaleX', 'scaleY'] as const;
  const rules = names.map((property): PageRule => ({ controller: 0, property, values: [null, 1] }));
  load(component({ name: 'Slot', controllers: [{ name: 'page', pages: 2 }], children: [child('graph', { name: 'mark', rules })] }));
  const slot = make('Slot');
  const mark = slot.gCA(0);
  mark.setSize(40, 50);
  mark.setScale(2, 3);
  const looks = [1, 0].map((page) => {
    slot.gClA(0).selectedIndex = page;
    return names.map((name) => mark[name]);
  });
  expect(looks).toEqual([
    [1, 1, 1, 1],
    [40, 50, 2, 3],
  ]);
});

test('code can set a property while another one glides to its new value', () => {
  const rules: PageRule[] = [{ controller: 0, property: 'x', values: [0, 100], glide: 0.2 }];
  load(component({ name: 'Slot', controllers: [{ name: 'page', pages: 2 }], children: [child('graph', { name: 'mark', rules })] }));
  const slot = root.addChild(make('Slot'));
  const mark = slot.gCA(0);
  const show = (page: number, frames: number): void => {
    slot.gClA(0).selectedIndex = page;
    for (let i = 0; i < frames; i++) frame();
  };
  show(1, 6);
  expect(mark.node.x).toBeGreaterThan(0);
  expect(mark.node.x).toBeLessThan(100);
  mark.y = 7;
  show(0, 30);
  show(1, 30);
  expect([mark.x, mark.y]).toEqual([100, 7]);
});

test('an automatic transition runs whenever its component appears, and leaves the place of what it moves', () => {
  const tracks = (['x', 'y'] as const).map((property) => ({
    child: 0,
    property,
    relative: true,
    keys: [
      { time: 0, value: 0 },
      { time: 1, value: property === 'x' ? 60 : 120 },
    ],
  }));
  const hop = { name: 'hop', auto: true, times: -1, tracks };
  load(component({ name: 'Card', children: [child('graph', { name: 'mark', x: 10 })], transitions: [hop] }));
  const card = root.addChild(make('Card'));
  const mark = card.gCA(0);
  const wayAfter = (frames: number): number[] => {
    for (let i = 0; i < frames; i++) frame();
    return [mark.node.x - 10, -mark.node.y / 2, mark.x].map((way) => Math.round(way) || 0);
  };
  expect(wayAfter(30)).toEqual([30, 30, 10]);
  expect(wayAfter(60)).toEqual([30, 30, 10]);
  card.visible = false;
  expect(wayAfter(30)).toEqual([30, 30, 10]);
  card.visible = true;
  expect(wayAfter(10)).toEqual([10, 10, 10]);
  card.gTA(0).play(null, 1, 0.5);
  expect([wayAfter(30), wayAfter(10)]).toEqual([
    [0, 0, 10],
    [10, 10, 10],
  ]);
});

test('a transition ends once and calls its marks, but not after it was stopped or disposed', () => {
  load(
    component({
      name: 'Show',
      children: [child('graph', { name: 'mark' })],
      transitions: [
        {
          name: 'show',
          tracks: [
            {
              child: 0,
              property: 'alpha',
              keys: [
                { time: 0, value: 0 },
                { time: 0.1, value: 1 },
              ],
            },
          ],
          labels: { half: 0.05, last: 0.1 },
        },
      ],
    }),
  );
  const log: string[] = [];
  const show = make('Show');
  const transition = show.gTA(0);
  const mark = show.gC('mark');
  for (const label of ['half', 'last']) transition.setHook(label, () => log.push(label));
  transition.play(() => log.push('end'), 2);
  expect(mark?.alpha).toBe(0);
  for (let i = 0; i < 3; i++) frame();
  expect(mark?.alpha).toBeCloseTo(0.5);
  for (let i = 0; i < 20; i++) frame();
  expect([mark?.alpha, ...log.splice(0)]).toEqual([1, 'half', 'last', 'half', 'last', 'end']);
  transition.play(() => log.push('end'));
  for (let i = 0; i < 3; i++) frame();
  expect([mark?.alpha, ...log.splice(0)]).toEqual([expect.closeTo(0.5), 'half']);
  transition.stop();
  expect(mark?.alpha).toBe(1);
  transition.play(() => log.push('end'));
  show.dispose();
  expect(transition.isPlaying).toBe(false);
  for (let i = 0; i < 20; i++) frame();
  expect(log).toEqual([]);
});
