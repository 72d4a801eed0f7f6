import { afterEach, expect, test, vi } from 'vitest';
import { app, input, screen, step } from '../engine';
import { KitComponent, KitInput, root } from './index';

/** The page's element in which the player writes. */
class Field extends EventTarget {
  static readonly open = new Set<Field>();
  type = 'text';
  value = '';
  maxLength = -1;
  readonly style: Record<string, string> = {};

  constructor(readonly tag: string) {
    super();
  }

  /** Left, top, width and height of the text in pixels of the page. Around it the field has a frame. */
  get place(): number[] {
    const read = (name: string): number => Number.parseFloat(this.style[name] ?? '');
    return [read('left') + read('padding'), read('top') + read('padding'), read('width'), read('height')];
  }
  hasFocus = false;
  focus(): void {
    this.hasFocus = true;
  }
  remove(): void {
    Field.open.delete(this);
  }
  press(key: object): void {
    this.dispatchEvent(Object.assign(new Event('keydown'), key));
  }
}

const renderer = app.renderer;
afterEach(() => {
  app.renderer = renderer;
  vi.unstubAllGlobals();
});

/** A page at half the game's size, 10 pixels from the left, with a keyboard below the height `window.innerHeight`. */
function openPage(): { innerHeight: number } {
  const style = { marginTop: '' };
  const getBoundingClientRect = () => ({ left: 10, top: Number.parseFloat(style.marginTop) || 0, width: screen.width / 2 });
  app.renderer = { canvas: { style, getBoundingClientRect } } as unknown as typeof renderer;
  vi.stubGlobal('document', { createElement: (tag: string) => new Field(tag), body: { append: (field: Field) => Field.open.add(field) } });
  const window = { innerHeight: 1000 };
  vi.stubGlobal('window', window);
  vi.stubGlobal('HTMLInputElement', Field);
  return window;
}

function tap(x: number, y: number): Field | undefined {
  input.start(0, x, screen.height - y);
  input.end(0, x, screen.height - y);
  step(1 / 60);
  return [...Field.open][0];
}

test('players write in a field that lies over the text and above the keyboard, until the enter key or a tap elsewhere', () => {
  const window = openPage();
  const entered = vi.fn();
  const name = new KitInput();
  name.setSize(200, 40);
  name.setPosition(100, 600);
  name.text = '橡果';
  name.maxLength = 5;
  name.onEntered(entered);
  const changed = vi.fn();
  name.onChanged(changed);
  const view = new KitComponent();
  view.setSize(root.width, root.height);
  view.addChild(name);
  root.addChild(view);

  expect(name.label.text).toBe('橡果');
  const writes = vi.spyOn(app, 'isWriting', 'set');
  const field = tap(150, 620) as Field;
  expect(writes).toHaveBeenLastCalledWith(true);
  expect([field.hasFocus, field.value, field.maxLength, name.label.text]).toEqual([true, '橡果', 5, '']);
  // A keyboard that corrects words would spoil names and codes.
  expect(field).toMatchObject({ autocapitalize: 'none', autocorrect: false });
  expect(field.place).toEqual([60, 300, 100, 20]);
  expect(field.style.font).toContain('13px');
  window.innerHeight = 200;
  step(1 / 60);
  const [, top = 0, , height = 0] = field.place;
  expect([top > 100, top + height < 200]).toEqual([true, true]);

  // Keys that choose a character. Older browsers do not report a change until the field is left.
  field.press({ key: 'Enter', isComposing: true });
  field.press({ key: 'Enter', keyCode: 229 });
  expect(changed).not.toHaveBeenCalled();
  field.value = '橡果七';
  field.dispatchEvent(new Event('input'));
  expect([changed.mock.calls.length, name.text]).toEqual([1, '橡果七']);
  expect([Field.open.size, entered.mock.calls.length]).toEqual([1, 0]);
  field.value = '橡果八';
  field.press({ key: 'Enter' });
  expect([Field.open.size, entered.mock.calls.length, name.text, name.label.text]).toEqual([0, 1, '橡果八', '橡果八']);
  expect(writes).toHaveBeenLastCalledWith(false);

  expect(tap(150, 620)).toBeDefined();
  expect(tap(400, 100)).toBeUndefined();
  // The frame around the text counts, too. The keyboard of a phone has a key that only closes it.
  tap(92, 592)?.dispatchEvent(new Event('blur'));
  expect(Field.open.size).toBe(0);
  expect(tap(150, 620)).toBeDefined();
  view.visible = false;
  step(1 / 60);
  expect(Field.open.size).toBe(0);
  name.text = '';
  name.prompt = '名字';
  // A pale grey.
  expect([name.label.text, name.label.node.color]).toEqual(['名字', 0xc2c6d3]);
  name.text = '橡果';
  expect(name.label.node.color).toBe(0xffffff);
  name.color = 0x112233;
  expect(name.label.node.color).toBe(0x112233);
  view.dispose();
});

test.each([
  [{}, 'input', 'text'],
  [{ multiline: true }, 'textarea', 'text'],
  [{ password: true }, 'input', 'password'],
])('a text with %j is written in an element for such texts', (look, tag, type) => {
  openPage();
  const text = root.addChild(Object.assign(new KitInput(), look));
  text.focus();
  expect([...Field.open]).toMatchObject([{ tag, type }]);
  text.dispose();
  expect(Field.open.size).toBe(0);
});
