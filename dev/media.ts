// Shows skeletons with their animations, clips, particle systems and materials, and plays sounds: one of them, or a whole group.
import {
  type AudioClip,
  app,
  audio,
  Component,
  cutFrames,
  DEFAULT_FONT,
  DIGIT_FONT,
  GameNode,
  Label,
  type LabelStyle,
  Material,
  MotionTrail,
  ParticleSystem,
  type PropertyList,
  registerFont,
  Skeleton,
  type SkeletonData,
  Sprite,
  type SpriteFrame,
  screen,
  type Texture,
  tween,
  world,
} from '../src/engine';
import { fetchFile, loadSkeleton } from './loadSkeleton';

const root = '/zh_cn';
const keys = (files: Record<string, unknown>, pattern: RegExp): string[] =>
  Object.keys(files).map((path) => pattern.exec(path)?.[1] ?? path);
const skeletonKeys = keys(import.meta.glob('../build/public/zh_cn/spine/**/*.skel'), /spine\/(.+)\.skel$/);
const clipKeys = keys(import.meta.glob('../build/public/zh_cn/mc/**/*.plist'), /mc\/(.+)\/out\.plist$/);
const soundKeys = keys(import.meta.glob('../build/public/zh_cn/sound/*'), /sound\/(.+)$/);

const particleKeys = keys(import.meta.glob('../build/public/bundle/particle/*.json'), /particle\/(.+)\.json$/);

const field = new GameNode('field');
/** Plays the frames of a clip in a loop. */
class Frames extends Component {
  frames: SpriteFrame[] = [];
  rate = 20;
  #time = 0;

  override update(dt: number): void {
    this.#time += dt;
    const sprite = this.getComponent(Sprite);
    if (sprite) sprite.spriteFrame = this.frames[Math.floor(this.#time * this.rate) % this.frames.length] ?? null;
  }
}

const cellSize = Number(new URLSearchParams(location.search).get('cell') ?? 250);

/** A cell of the grid with its name below. */
function cell(index: number, name: string): GameNode {
  const perRow = Math.max(1, Math.floor(screen.width / cellSize));
  const node = new GameNode(name);
  node.setPosition((index % perRow) * cellSize + cellSize / 2, screen.height - Math.floor(index / perRow) * cellSize - cellSize + 40);
  const title = new GameNode('title');
  title.addComponent(Label).setStyle({ fontSize: 18, stroke: 3 });
  (title.getComponent(Label) as Label).text = name;
  title.y = -26;
  node.addChild(title);
  field.addChild(node);
  return node;
}

function figure(parent: GameNode, data: SkeletonData, animation: string): void {
  const node = new GameNode('figure');
  const skeleton = node.addComponent(Skeleton);
  skeleton.skeletonData = data;
  skeleton.setAnimation(0, animation, true);
  node.setScale((cellSize - 60) / 480);
  parent.addChild(node);
}

async function showSkeletons(wanted: string[]): Promise<void> {
  const all = await Promise.all(wanted.map(loadSkeleton));
  let index = 0;
  for (const [i, data] of all.entries())
    for (const { name } of all.length > 1 ? data.animations.slice(0, 1) : data.animations)
      figure(cell(index++, all.length > 1 ? (wanted[i] as string) : name), data, name);
}

async function showClips(wanted: string[]): Promise<void> {
  let index = 0;
  for (const key of wanted) {
    const texture = await fetchFile<Texture>(`${root}/mc/${key}/out.png`);
    const frames = cutFrames(texture, await fetchFile<PropertyList>(`${root}/mc/${key}/out.plist`)).getSpriteFrames();
    const play = (name: string, shown: SpriteFrame[]): void => {
      const node = new GameNode('clip');
      node.anchorY = 0;
      const clip = new Frames();
      clip.frames = shown;
      node.addComponent(Sprite).spriteFrame = shown[0] ?? null;
      node.addComponent(clip);
      const most = Math.max(node.width, node.height);
      node.setScale(Math.min(1, (cellSize - 50) / most));
      cell(index++, name).addChild(node);
    };
    play(key, frames);
    if (wanted.length === 1) for (const frame of frames) play(frame.name, [frame]);
  }
}

async function showParticles(wanted: string[]): Promise<void> {
  for (const [index, key] of wanted.entries()) {
    const node = new GameNode('fountain');
    node.y = 80;
    node.addComponent(ParticleSystem).play(key);
    cell(index, key).addChild(node);
  }
}

/** Materials, fills, texts and trails, each on a picture that shows it best. */
async function showLooks(): Promise<void> {
  const list = cutFrames(
    await fetchFile<Texture>(`${root}/mc/gameDoor/out.png`),
    await fetchFile<PropertyList>(`${root}/mc/gameDoor/out.plist`),
  );
  const picture = (name: string): Sprite => {
    const node = new GameNode(name);
    node.y = 60;
    const sprite = node.addComponent(Sprite);
    sprite.spriteFrame = list.getSpriteFrame(`${name}.png`);
    return sprite;
  };
  let index = 0;
  for (const id of ['default', 'gray', 'fix_red', 'auto_flur1', 'auto_flur2']) {
    const sprite = picture('door_icon_event_angel');
    cell(index++, id).addChild(sprite.node);
    const material = new Material(id);
    material.setProperty('percent', 0.7);
    sprite.setMaterial(material);
  }
  for (const method of ['horizontal', 'vertical', 'radial'] as const) {
    const sprite = picture('door_icon_event_sprint');
    sprite.fillMethod = method;
    sprite.fillRange = 0.4;
    cell(index++, `${method} 0.4`).addChild(sprite.node);
  }
  const texts: [string, Partial<LabelStyle>, number][] = [
    ['-1024', { font: DIGIT_FONT, fontSize: 46 }, 0xffffff],
    ['m', { font: DIGIT_FONT, fontSize: 36 }, 0xff9320],
    ['领取 +30%', { fontSize: 34, stroke: 5, drop: 3 }, 0xfff3a0],
  ];
  for (const [text, style, color] of texts) {
    const node = new GameNode('text');
    node.y = 60;
    node.color = color;
    node.addComponent(Label).setStyle(style);
    (node.getComponent(Label) as Label).text = text;
    cell(index++, text).addChild(node);
  }
  for (const name of ['bullet_magic_tail', 'tail_exp', 'tail_lightning']) {
    const place = cell(index++, name);
    const node = new GameNode('flying');
    place.addChild(node);
    const trail = node.addComponent(MotionTrail);
    trail.length = 20;
    trail.spriteFrame = list.getSpriteFrame(`${name}.png`);
    tween(node)
      .curve(0.8, [
        { x: -160, y: 160 },
        { x: 160, y: 160 },
        { x: 80, y: 40 },
      ])
      .curve(0.8, [
        { x: 0, y: -80 },
        { x: -160, y: -40 },
        { x: -60, y: 40 },
      ])
      .forever()
      .start();
  }
}

let playing = 0;
async function playSound(file: string): Promise<void> {
  audio.stop(playing);
  playing = audio.play(await fetchFile<AudioClip>(`${root}/sound/${file}`), file.endsWith('.mp3'));
}

const groups: Record<string, { keys: string[]; show: (keys: string[]) => Promise<void> }> = {
  skeleton: { keys: skeletonKeys, show: showSkeletons },
  clip: { keys: clipKeys, show: showClips },
  particles: { keys: particleKeys, show: showParticles },
  looks: { keys: [], show: showLooks },
  sound: { keys: soundKeys, show: ([key = '']) => playSound(key) },
};

async function choose(): Promise<void> {
  const [group = 'skeleton', ...rest] = decodeURIComponent(location.hash.slice(1)).split('/');
  const key = rest.join('/');
  const { keys: all = [], show } = groups[group] ?? {};
  for (const link of document.querySelectorAll('nav a'))
    link.setAttribute('aria-current', String(link.getAttribute('href') === location.hash));
  if (group !== 'sound') for (const child of [...field.childNodes]) child.destroy();
  if (group !== 'sound' || key) await show?.(key ? all.filter((one) => one.startsWith(key)) : all);
  document.body.dataset.ready = location.hash;
}

const nav = document.querySelector('nav') as HTMLElement;
for (const [group, { keys: all }] of Object.entries(groups)) {
  const title = document.createElement('h2');
  title.textContent = group;
  nav.append(title);
  for (const key of group === 'sound' ? all : ['', ...all]) {
    const link = document.createElement('a');
    link.href = `#${group}/${key}`;
    link.textContent = key || 'all';
    nav.append(link);
  }
}
await app.start(document.querySelector('canvas') as HTMLCanvasElement);
if (app.renderer) app.renderer.background.color = 0xa9d6c8;
await registerFont(DEFAULT_FONT, new Uint8Array(await (await fetch('/bundle/font/default_font.woff2')).arrayBuffer()));
world.addChild(field);
window.addEventListener('hashchange', () => void choose());
await choose();
