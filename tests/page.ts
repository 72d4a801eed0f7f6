// Access to the game for browser runs. Only the page that `browser.ts` builds contains this module.
import {
  app,
  DEFAULT_FONT,
  DIGIT_FONT,
  frame,
  GameNode,
  hitTest,
  Material,
  MotionTrail,
  phases,
  promiseImage,
  Skeleton,
  SkeletonData,
  Sprite,
  SpriteFrame,
  screen,
  stage,
  textWidth,
} from '../src/engine';
import { decodeImage } from '../src/engine/assets/images';
import type { Texture } from '../src/engine/core/pixi';
import { DATE, fm, pkgMgr, setup, uiMgr } from '../src/framework';
import type { AnyView } from '../src/framework/view/View';
import { Server, tessel } from '../src/network';
import {
  KitButton,
  KitComponent,
  KitGraph,
  KitInput,
  KitList,
  KitLoader,
  KitObject,
  KitPackage,
  KitRichText,
  KitText,
  root,
} from '../src/uikit';

export {
  app,
  DATE,
  DIGIT_FONT,
  fm,
  GameNode,
  KitComponent,
  KitGraph,
  KitLoader,
  KitPackage,
  KitRichText,
  KitText,
  Material,
  MotionTrail,
  pkgMgr,
  promiseImage,
  Server,
  Skeleton,
  SkeletonData,
  Sprite,
  SpriteFrame,
  setup,
  tessel,
  uiMgr,
};

// Very long timeouts, so that a busy computer causes no connection errors.
Object.assign(tessel.Consts.TimeOut, { CONNECT: 600_000, HEARTBEAT: 600_000, REQUEST: 600_000 });

/** Software rendering takes nearly all the time, so only every 20th frame is drawn, and any frame that `draw` asks for. */
const DRAWN = 20;
let render: ((scene: typeof stage) => void) | undefined;
phases.scene.push(() => {
  const { renderer } = app;
  if (!renderer) return;
  render ??= renderer.render;
  renderer.render = frame.count % DRAWN ? () => {} : render;
});

/** Draws the present frame. */
export function draw(): void {
  if (app.renderer) render?.call(app.renderer, stage);
}

/** What can be seen of an object. */
export interface Ink {
  /** Left, top, right and lower edge of its bright pixels, from the object's upper left corner, in units. */
  edges: number[];
  /** Their two most frequent colours, such as "f00" for red. */
  colors: string[];
}

/** Draws an object alone on black ground, and again after each change. The page needs a pixel for each unit. */
export async function inkOf(object: KitObject, ...changes: (() => void)[]): Promise<Ink> {
  const ground = root.addChild(new KitComponent());
  const black = ground.addChild(new KitGraph());
  black.setShape('rect');
  black.color = 0;
  black.setSize(root.width, root.height);
  ground.addChild(object).setPosition(100, 100);
  for (const act of [...changes, () => {}]) {
    for (let i = 0; i < 3; i++) await new Promise(requestAnimationFrame);
    draw();
    act();
  }
  const corner = object.localToGlobal();
  const [width, height, margin] = [500, 300, 50];
  const pen = new OffscreenCanvas(width, height).getContext('2d') as OffscreenCanvasRenderingContext2D;
  pen.drawImage(app.renderer?.canvas as HTMLCanvasElement, margin - corner.x, margin - corner.y);
  ground.removeChild(object);
  ground.dispose();
  const { data } = pen.getImageData(0, 0, width, height);
  const edges = [width, height, 0, 0];
  const colors = new Map<string, number>();
  for (let i = 0; i < data.length; i += 4) {
    const color = [...data.subarray(i, i + 3)];
    if (Math.max(...color) < 128) continue;
    const x = ((i / 4) % width) - margin;
    const y = Math.floor(i / 4 / width) - margin;
    [x, y, -x - 1, -y - 1].forEach((edge, side) => {
      edges[side] = Math.min(edges[side] as number, edge);
    });
    const name = color.map((part) => Math.round(part / 17).toString(16)).join('');
    colors.set(name, (colors.get(name) ?? 0) + 1);
  }
  const [left = 0, top = 0, right = 0, bottom = 0] = edges;
  const frequent = [...colors].sort((a, b) => b[1] - a[1]).slice(0, 2);
  return { edges: [left, top, -right, -bottom], colors: frequent.map(([color]) => color) };
}

/** Loads a picture file with squares of these colours side by side. */
export async function pictureFile(url: string, size: number, ...colors: string[]): Promise<Texture> {
  const canvas = new OffscreenCanvas(size * colors.length, size);
  const pen = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
  for (const [i, color] of colors.entries()) {
    pen.fillStyle = color;
    pen.fillRect(i * size, 0, size, size);
  }
  const file = await canvas.convertToBlob();
  return decodeImage(url, new Uint8Array(await file.arrayBuffer()));
}

/** An object of the interface. Positions and sizes are in pixels of the page. */
export interface Seen {
  /** Number of the frame in which the object was seen. */
  frame: number;
  /** Position of its middle. */
  x: number;
  y: number;
  width: number;
  height: number;
  text: string;
  gray: boolean;
  /** Selected page of each controller, by the controller's name. */
  pages: Record<string, number>;
  /** Number of items, for lists. */
  items: number;
  /** Class name of the view that would get a tap on the object instead; '' if nothing covers the object. */
  coveredBy: string;
}

const nameOf = (object: KitObject): string => {
  const type = object.constructor as { name: string; getCLS_NAME?: () => string };
  return type.getCLS_NAME?.() ?? type.name;
};

/** Width of a text in the game's font, for a font size of 1. */
export const room = (text: string): number => textWidth(text, { font: DEFAULT_FONT, fontSize: 1, bold: true, letterSpacing: 0 });

/** Marks the daily offers as shown, because they would cover what a run has to tap. */
export function skipOffers(): void {
  const sdk = Object.getPrototypeOf(fm.sdkCtrl) as typeof fm.sdkCtrl;
  const { getStorageNumber } = sdk;
  sdk.getStorageNumber = function (key, missing) {
    return key.startsWith('Last_') ? DATE.now : getStorageNumber.call(this, key, missing);
  };
}

/** The open views, from the lowest to the highest. */
const openViews = (): KitObject[] =>
  root.children.flatMap((layer) => (layer instanceof KitComponent && layer.isShown ? layer.children.filter((view) => view.isShown) : []));

export const views = (): string[] => openViews().map(nameOf);

/** Finds an object by a path such as "UI_ServerDlg/list_server/2/lbl_name": a view, then names of children. In lists: item numbers. */
export function find(path: string): KitObject | null {
  const [view, ...names] = path.split('/');
  let object: KitObject | null = openViews().findLast((open) => nameOf(open) === view) ?? null;
  for (const name of names) {
    if (!(object instanceof KitComponent)) return null;
    const index =
      object instanceof KitList ? object.itemIndexToChildIndex(Number(name)) : object.children.findIndex((c) => c.name === name);
    object = object.children[index] ?? null;
  }
  return object;
}

/** Whether the object belongs to a row that is still fading in. */
const isComing = ({ parent, alpha }: KitObject): boolean =>
  parent !== null && ((parent instanceof KitList && alpha === 0) || isComing(parent));

/** The visible object at a path, or null. */
export function look(path: string): Seen | null {
  const object = find(path);
  if (!object?.isShown) return null;
  const { width, height } = object;
  const corner = object.localToGlobal();
  const end = object.localToGlobal(width, height);
  const x = (corner.x + end.x) / 2;
  const y = (corner.y + end.y) / 2;
  let node = hitTest(x, screen.height - y);
  const hit: KitObject[] = [];
  for (; node; node = node.parentNode) if (node.touchRule instanceof KitObject) hit.push(node.touchRule);
  const top = hit.at(-3) ?? hit[0];
  const view = find(path.split('/', 1)[0] as string);
  const arriving = (view as AnyView | null)?.arriving === true;
  const density = screen.scale;
  return {
    frame: frame.count,
    x: x * density,
    y: y * density,
    width: Math.abs(end.x - corner.x) * density,
    height: Math.abs(end.y - corner.y) * density,
    text: object instanceof KitText || object instanceof KitInput ? object.text : object instanceof KitButton ? object.title : '',
    gray: object.looksGray,
    pages: object instanceof KitComponent ? Object.fromEntries(object.controllers.map((c) => [c.name, c.selectedIndex])) : {},
    items: object instanceof KitList ? object.numItems : 0,
    coveredBy:
      arriving || isComing(object) ? 'its own entrance' : hit.includes(object) ? '' : top ? nameOf(top) : 'nothing that can be tapped',
  };
}

/** Views that need not be closed to reach the home page. */
const QUIET = ['UI_Guide', 'UI_MsgView', 'UI_MainMenu', 'UI_MainPage', 'UI_MonsterShow'];
/** Names of buttons that close a view, the preferred ones first. In some dialogs a tap on the background does nothing. */
const CLOSERS = ['btn_next', 'btnClose', '$btn_close', 'btn_close', 'btn_cancel', 'btn_mask'];

/** Where to tap next to uncover the home page: to cancel a payment, follow the guide, close the top view, or open the home tab. */
export function wayHome(): Pick<Seen, 'x' | 'y'> | null {
  const cancel = document.querySelector('.pay button:last-child')?.getBoundingClientRect();
  if (cancel) return { x: cancel.x + cancel.width / 2, y: cancel.y + cancel.height / 2 };
  const hand = look('UI_Guide/btn_guide');
  if (hand) return hand;
  const top = views().findLast((name) => name.startsWith('UI_') && !QUIET.includes(name));
  if (!top) return null;
  const closers = new Map<string, string>();
  const seek = (object: KitObject, path: string): void => {
    if (CLOSERS.includes(object.name)) closers.set(object.name, path);
    if (object instanceof KitComponent) for (const child of object.children) seek(child, `${path}/${child.name}`);
  };
  const view = find(top);
  if (view) seek(view, top);
  const seen = CLOSERS.flatMap((name) => look(closers.get(name) ?? '') ?? []);
  const free = seen.find(({ coveredBy }) => !coveredBy);
  // The background of a dialog is covered in the middle, so it is tapped near its corner.
  const ground = seen.find(({ width }) => width > 300);
  return free ?? (ground && { x: ground.x - ground.width / 2 + 5, y: ground.y - ground.height / 2 + 5 }) ?? look('UI_MainMenu/btn_fight');
}
