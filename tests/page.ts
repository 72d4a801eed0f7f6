// The game as a browser run sees it. Only the page that `browser.ts` builds contains this.
import { app, DEFAULT_FONT, frame, hitTest, phases, screen, stage, textWidth } from '../src/engine';
import { DATE, fm, pkgMgr, setup, uiMgr } from '../src/framework';
import type { AnyView } from '../src/framework/view/View';
import { Server, tessel } from '../src/network';
import { KitButton, KitComponent, KitInput, KitList, KitObject, KitText, root } from '../src/uikit';

export { DATE, fm, pkgMgr, Server, setup, tessel, uiMgr };

// However busy the computer is, the server answers.
Object.assign(tessel.Consts.TimeOut, { CONNECT: 600_000, HEARTBEAT: 600_000, REQUEST: 600_000 });

/** Without a graphics card drawing takes nearly all the time: of these many pictures one is drawn, and what `draw` asks for. */
const DRAWN = 20;
let render: ((scene: typeof stage) => void) | undefined;
phases.scene.push(() => {
  const { renderer } = app;
  if (!renderer) return;
  render ??= renderer.render;
  renderer.render = frame.count % DRAWN ? () => {} : render;
});

/** Brings what is to be seen now onto the canvas. */
export function draw(): void {
  if (app.renderer) render?.call(app.renderer, stage);
}

/** An object of the user interface, in pixels of the page. */
export interface Seen {
  /** Number of the picture that it was seen in. */
  frame: number;
  /** Its middle. */
  x: number;
  y: number;
  width: number;
  height: number;
  text: string;
  gray: boolean;
  /** Pages of its controllers. */
  pages: Record<string, number>;
  /** Number of a list's items. */
  items: number;
  /** Class name of the view that would hear a tap on it, when that is not the object or something in it. */
  coveredBy: string;
}

const nameOf = (object: KitObject): string => {
  const type = object.constructor as { name: string; getCLS_NAME?: () => string };
  return type.getCLS_NAME?.() ?? type.name;
};

/** Room that a text is given in the game's own face, at a size of 1. */
export const room = (text: string): number => textWidth(text, { font: DEFAULT_FONT, fontSize: 1, bold: true, letterSpacing: 0 });

/** The offers of the day have been seen: they would lie over what a run is to tap. */
export function skipOffers(): void {
  const sdk = Object.getPrototypeOf(fm.sdkCtrl) as typeof fm.sdkCtrl;
  const { getStorageNumber } = sdk;
  sdk.getStorageNumber = function (key, missing) {
    return key.startsWith('Last_') ? DATE.now : getStorageNumber.call(this, key, missing);
  };
}

/** The views on screen, from the bottom. */
const openViews = (): KitObject[] =>
  root.children.flatMap((layer) => (layer instanceof KitComponent && layer.isShown ? layer.children.filter((view) => view.isShown) : []));

export const views = (): string[] => openViews().map(nameOf);

/** "UI_ServerDlg/list_server/2/lbl_name": a view, then names of children; in lists, numbers of items. */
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

/** Rows of a list come one after another. */
const isComing = ({ parent, alpha }: KitObject): boolean =>
  parent !== null && ((parent instanceof KitList && alpha === 0) || isComing(parent));

/** What stands there, or null when nothing of that name is to be seen. */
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

/** Views that nobody has to leave. */
const QUIET = ['UI_Guide', 'UI_MsgView', 'UI_MainMenu', 'UI_MainPage', 'UI_MonsterShow'];
/** The best first: the ground of some dialogs is deaf. */
const CLOSERS = ['btn_next', 'btnClose', '$btn_close', 'btn_close', 'btn_cancel', 'btn_mask'];

/** Where a player taps who wants to see the bare home page: out of a payment, the guide's hand, what closes the top view, or the home tab. */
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
  // The ground of a dialog is covered in its middle, and free at the edge.
  const ground = seen.find(({ width }) => width > 300);
  return free ?? (ground && { x: ground.x - ground.width / 2 + 5, y: ground.y - ground.height / 2 + 5 }) ?? look('UI_MainMenu/btn_fight');
}
