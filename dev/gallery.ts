// Shows every component of a package on every page of its controllers, for drawing and checking screens:
// npm run dev, then /dev/gallery.html?package=Common&component=BtnNormal
// More parameters: pages=0 shows one state only, ctrl_type=1 chooses a page in all of them, gray=1 greys everything,
// zoom=0.5, bare=1 hides the side bar; a single screen is then placed as in the game.
import { app, DEFAULT_FONT, registerFont, Skeleton, screen } from '../src/engine';
import { Assets, type Texture } from '../src/engine/core/pixi';
import {
  type ComponentData,
  KitComponent,
  KitGraph,
  KitImage,
  KitList,
  KitLoader,
  type KitObject,
  KitPackage,
  KitProgress,
  KitText,
  type PackageData,
  root,
} from '../src/uikit';
import { loadSkeleton } from './loadSkeleton';

const PACKAGES = Object.keys(import.meta.glob('../build/public/zh_cn/ui/*.bin')).map((path) => path.slice(path.lastIndexOf('/') + 1, -4));
const FOLDER = '/zh_cn/ui/';
const GAP = 36;
const CAPTION = 34;

const query = new URLSearchParams(location.search);
const element = <T extends HTMLElement>(id: string): T => document.getElementById(id) as T;
const packageBox = element<HTMLSelectElement>('package');
const searchBox = element<HTMLInputElement>('search');
const grayBox = element<HTMLInputElement>('gray');
const names = element('names');
const motions = element('motions');

// ---- packages ----

/** Loads a package and those whose components and pictures it uses. */
async function load(name: string): Promise<void> {
  if (KitPackage.get(name)) return;
  const response = await fetch(`${FOLDER}${name}.bin`);
  if (!response.ok) throw new Error(`${name}: ${response.status}`);
  const text = await response.text();
  const data = JSON.parse(text) as PackageData;
  const pages = await Promise.all(data.pages.map((page) => Assets.load<Texture>(`${FOLDER}${page}`)));
  KitPackage.add(data, pages);
  const others = new Set([...text.matchAll(/"(?:ui:\/\/)?([A-Z]\w*)\/[^"]+"/g)].map((match) => match[1] as string));
  for (const other of others) if (PACKAGES.includes(other)) await load(other);
}

// ---- samples ----

const samples: Record<string, string> = { v: '128', v1: '200', v2: '30', v3: '5', name: '橡果骑士', count: '12', time: '02:35:10' };
/** Sample value for texts with a single variable, by the text's name. */
const words: [RegExp, string][] = [
  [/desc|info|tip/i, '对前方的敌人造成 120% 攻击力的火焰伤害，并使其灼烧 3 秒；每次升级再提高 8%。'],
  [/name/i, '迷雾森林守卫者'],
  [/qual/i, '史诗'],
  [/time/i, '1天2时3分'],
];
const icons = ['300', '301', '302', '201', '202', '203', '204'];

/** Shows a sample skeleton where a screen has a hero, a weapon or another figure. */
class Figure extends KitComponent {
  async stand(): Promise<void> {
    const data = await loadSkeleton(this.name === 'sp_umbrix' || this.name === 'spineBg' ? 'weapon/1' : 'hero/300');
    if (this.isDisposed) return;
    const skeleton = this.node.addComponent(new Skeleton());
    skeleton.skeletonData = data;
    skeleton.setAnimation(0, 'idle', true);
  }
}
KitPackage.registerClass('ui://Common/SpineComp', Figure);

/** Fills texts, pictures and lists that are empty until the game fills them. */
function fill(object: KitObject, index = 0): void {
  if (object instanceof KitText && object.isTemplate) {
    const template = String(object.getProperty('text'));
    const variables = [...template.matchAll(/\{(\w+)\}/g)].map((match) => match[1] as string);
    const word = variables.length === 1 && template.length < 5 ? words.find(([name]) => name.test(object.name))?.[1] : undefined;
    object.setVars(Object.fromEntries(variables.map((name) => [name, word ?? samples[name] ?? name])));
  } else if (object instanceof KitText && object.name && !object.text)
    object.text = object.name === 'title' ? '标题' : (words.find(([name]) => name.test(object.name))?.[1] ?? '128');
  else if (object instanceof KitLoader && !object.url && object.name !== 'flur') object.url = `ui://Common/${icons[index % icons.length]}`;
  else if (object instanceof KitImage && object.fillMethod) object.fillAmount = 0.6;
  else if (object instanceof KitProgress) object.value = 60;
  else if (object instanceof KitList) {
    object.itemRenderer = (item, cell) => fill(cell, item);
    if (object.numItems) object.refresh();
    else if (object.cell) object.numItems = object.scroller ? 6 : room(object);
    return;
  }
  if (object instanceof Figure) void object.stand();
  if (object instanceof KitComponent) for (const child of object.children) fill(child, index);
}

/** Number of cells that fit into a list that does not scroll. */
function room(list: KitList): number {
  const { width, height } = KitPackage.sizeOf(list.cell);
  const across = Math.floor((list.width + list.columnGap + 1) / (width + list.columnGap));
  const down = Math.floor((list.height + list.rowGap + 1) / (height + list.rowGap));
  return Math.max(1, (list.layout === 'column' ? 1 : across) * (list.layout === 'row' ? 1 : down));
}

// ---- wall ----

const wall = new KitComponent();
wall.setSize(screen.width, screen.height);
wall.makeScrollable('y');
root.addChild(wall);

function caption(text: string, x: number, y: number): void {
  const label = new KitText();
  label.setStyle({ fontSize: 20, autoSize: 'both' });
  label.color = 0x1b2250;
  label.text = text;
  label.setPosition(x, y);
  wall.addChild(label);
}

interface State {
  title: string;
  pages: Map<number, number>;
}

/** The states of a component: as authored, then with every other page of each controller. */
function states(data: ComponentData): State[] {
  const chosen = new Map<number, number>();
  data.controllers.forEach(({ name, selected = 0 }, controller) => {
    chosen.set(controller, Number(query.get(name) ?? selected));
  });
  const first = { title: data.name, pages: chosen };
  if (query.get('pages') === '0') return [first];
  return [
    first,
    ...data.controllers.flatMap(({ name, pages }, controller) =>
      Array.from({ length: pages }, (_, page) => page)
        .filter((page) => page !== chosen.get(controller))
        .map((page) => ({ title: `${name} ${page}`, pages: new Map(chosen).set(controller, page) })),
    ),
  ];
}

function make(packageName: string, data: ComponentData, { pages }: State): KitComponent | null {
  const exhibit = KitPackage.create(packageName, data.name);
  if (!exhibit) return null;
  for (const [controller, page] of pages) exhibit.gClA(controller).selectedIndex = page;
  fill(exhibit);
  exhibit.grayed = grayBox.checked;
  exhibit.setPivot(0, 0);
  // Clips backgrounds that reach beyond the screen to dim all of it.
  if (isScreen(data)) exhibit.clipped = true;
  return exhibit;
}

function show(packageName: string, list: readonly ComponentData[]): void {
  wall.removeChildren(true);
  wall.setSize(screen.width, screen.height);
  const all = list.flatMap((data) => states(data).map((state) => ({ data, state })));
  const [only] = all;
  if (only && all.length === 1 && query.get('bare') === '1' && isScreen(only.data)) {
    const exhibit = make(packageName, only.data, only.state);
    exhibit?.setPosition((screen.width - exhibit.width) / 2, 0);
    if (exhibit) wall.addChild(exhibit).height = screen.height;
    return;
  }
  let x = GAP;
  let y = GAP;
  let rowHeight = 0;
  for (const { data, state } of all) {
    const exhibit = make(packageName, data, state);
    if (!exhibit) continue;
    // Among others, screens and dialogs are shown at 45 %.
    const scale = (Number(query.get('zoom')) || 1) * (all.length > 1 && exhibit.width > 500 && exhibit.height > 300 ? 0.45 : 1);
    const width = Math.max(exhibit.width * scale, 150);
    const height = exhibit.height * scale;
    if (x + width > screen.width && x > GAP) {
      x = GAP;
      y += rowHeight + CAPTION + GAP;
      rowHeight = 0;
    }
    caption(state.title, x, y);
    const ground = new KitGraph();
    ground.setSize(exhibit.width * scale, height);
    ground.setPosition(x, y + CAPTION);
    ground.setShape('rect');
    ground.color = 0xcfe6da;
    wall.addChild(ground);
    exhibit.setPosition(x, y + CAPTION);
    exhibit.setScale(scale);
    wall.addChild(exhibit);
    x += width + GAP;
    rowHeight = Math.max(rowHeight, height);
  }
  wall.scroller?.setContentSize(screen.width, y + rowHeight + CAPTION + GAP);
}

const isScreen = ({ width, height }: ComponentData): boolean => width >= 700 && height > 500;

// ---- page ----

async function update(): Promise<void> {
  const packageName = query.get('package') ?? 'Common';
  const chosen = query.get('component');
  packageBox.value = packageName;
  try {
    await load(packageName);
  } catch (error) {
    names.textContent = String(error);
    return;
  }
  const all = [...(KitPackage.get(packageName)?.components.values() ?? [])];
  const found = all.filter(({ name }) => name.toLowerCase().includes(searchBox.value.toLowerCase()));
  names.replaceChildren(
    ...found.map(({ name }) => {
      const link = document.createElement('a');
      const target = new URLSearchParams(query);
      target.set('component', name);
      link.href = `?${target}`;
      link.textContent = name;
      link.className = name === chosen ? 'chosen' : '';
      link.onclick = (event) => {
        event.preventDefault();
        go('component', name);
      };
      return link;
    }),
  );
  const shown = chosen ? all.filter(({ name }) => name === chosen) : found;
  show(packageName, shown);
  // Buttons for the transitions of the chosen component. Each plays on everything that is shown.
  const transitions = chosen ? (shown[0]?.transitions ?? []) : [];
  motions.replaceChildren(
    ...transitions.map(({ name }) => {
      const button = document.createElement('button');
      button.textContent = `▶ ${name}`;
      button.onclick = () => {
        for (const exhibit of wall.children) if (exhibit instanceof KitComponent) exhibit.gT(name)?.play();
      };
      return button;
    }),
  );
  // Tells scripts that take pictures that the page is ready.
  document.body.dataset.ready = `${packageName}/${chosen ?? ''}`;
}

function go(name: string, value: string): void {
  if (name === 'package') query.delete('component');
  query.set(name, value);
  history.replaceState(null, '', `?${query}`);
  void update();
}

document.body.classList.toggle('bare', query.get('bare') === '1');
grayBox.checked = query.get('gray') === '1';
packageBox.append(...PACKAGES.map((name) => new Option(name)));
packageBox.onchange = () => go('package', packageBox.value);
searchBox.oninput = () => {
  query.delete('component');
  void update();
};
grayBox.onchange = () => go('gray', grayBox.checked ? '1' : '0');

await app.start(element<HTMLCanvasElement>('canvas'));
if (app.renderer) app.renderer.background.color = 0xa9d6c8;
const font = await fetch('/bundle/font/default_font.woff2');
if (font.ok) await registerFont(DEFAULT_FONT, new Uint8Array(await font.arrayBuffer()));
root.setSize(screen.width, screen.height);
app.events.on('resize', () => {
  root.setSize(screen.width, screen.height);
  void update();
});
canvasWheel();
await update();

/** Scrolls with the mouse wheel. */
function canvasWheel(): void {
  element('canvas').addEventListener('wheel', (event) => {
    event.preventDefault();
    const scroller = wall.scroller;
    scroller?.moveTo(0, scroller.y + event.deltaY / screen.scale);
  });
}
