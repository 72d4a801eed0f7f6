// Measures the same crowd twice: built with the engine like a battle, and as bare sprites in a plain loop.
import {
  app,
  CircleCollider,
  type Collider,
  Component,
  DIGIT_FONT,
  GameNode,
  Label,
  loop,
  NodePool,
  Sprite,
  SpriteFrame,
  seeded,
  step,
  stopTweens,
  tween,
  world,
} from '../../src/engine';
import { Container, Sprite as Picture, Texture } from '../../src/engine/core/pixi';

const WIDTH = 750;
const HEIGHT = 1334;
const DT = 1 / 60;
const chance = seeded(1);
const between = (low: number, high: number): number => low + chance() * (high - low);

const canvas = new OffscreenCanvas(40, 40);
const pen = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
pen.fillStyle = '#fff';
pen.arc(20, 20, 20, 0, 7);
pen.fill();
const texture = Texture.from({ resource: canvas });

/** Monsters stand in the upper half. The hero's shots fly up and end there, the monsters' bullets fly down. */
const kinds = [
  { group: 'slime', count: 150, radius: 22, speed: () => 0, start: () => between(HEIGHT * 0.6, HEIGHT) },
  { group: 'shot', count: 300, radius: 8, speed: () => between(500, 700), start: () => 0 },
  { group: 'bullet', count: 150, radius: 12, speed: () => -between(200, 300), start: () => HEIGHT },
] as const;
type Kind = (typeof kinds)[number];

// ---- with the engine ----

const numbers = new NodePool();

class Mover extends Component {
  kind!: Kind;
  speed = 0;

  begin(): void {
    this.speed = this.kind.speed();
    this.node.setPosition(between(0, WIDTH), this.kind.start());
  }

  override update(dt: number): void {
    const { node } = this;
    node.setPosition(node.x, node.y + this.speed * dt);
    if (node.y < 0 || node.y > HEIGHT) this.begin();
  }

  override onCollisionEnter(other: Collider): void {
    if (this.kind.group !== 'shot') return;
    stopTweens(other.node);
    other.node.opacity = 100;
    tween(other.node).to(0.15, { opacity: 255 }).start();
    const number = numbers.get() ?? newNumber();
    (number.getComponent(Label) as Label).text = String(Math.floor(between(100, 999)));
    number.setPosition(other.node.x, other.node.y);
    world.addChild(number);
    tween(number)
      .by(0.6, { y: 60 }, 'quadOut')
      .call(() => numbers.put(number))
      .start();
    this.begin();
  }
}

function newNumber(): GameNode {
  const node = new GameNode('number');
  node.addComponent(Label).setStyle({ font: DIGIT_FONT, fontSize: 28 });
  return node;
}

function fill(): void {
  const frame = new SpriteFrame(texture);
  for (const kind of kinds) {
    const layer = new GameNode(kind.group);
    world.addChild(layer);
    for (let i = 0; i < kind.count; i++) {
      const node = new GameNode();
      node.group = kind.group;
      node.addComponent(Sprite).spriteFrame = frame;
      node.addComponent(CircleCollider).radius = kind.radius;
      const mover = node.addComponent(Mover);
      mover.kind = kind;
      mover.begin();
      node.y = between(kind.start(), HEIGHT / 2);
      layer.addChild(node);
    }
  }
}

// ---- without the engine ----

/** Moves everything, compares every shot with every monster near its height, and shows a number for each hit. */
function plainLoop(): () => void {
  const stage = new Container();
  const groups = kinds.map((kind) =>
    Array.from({ length: kind.count }, () => {
      const sprite = stage.addChild(new Picture({ texture, anchor: 0.5 }));
      const thing = { sprite, kind, x: between(0, WIDTH), y: between(kind.start(), HEIGHT / 2), speed: kind.speed() };
      return thing;
    }),
  );
  const [monsters = [], shots = []] = groups;
  const numbers: { view: Container; left: number }[] = [];
  const tell = (x: number, y: number): void => {
    let number = numbers.find(({ left }) => left <= 0);
    if (!number) {
      const view = stage.addChild(new Container());
      for (const place of [-20, 0, 20]) view.addChild(new Picture({ texture, anchor: 0.5, scale: 0.5, x: place }));
      number = { view, left: 0 };
      numbers.push(number);
    }
    number.left = 0.6;
    number.view.visible = true;
    number.view.position.set(x, y);
  };
  return () => {
    for (const number of numbers) {
      if (number.left <= 0) continue;
      number.left -= DT;
      number.view.y += 100 * DT;
      if (number.left <= 0) number.view.visible = false;
    }
    for (const thing of groups.flat()) {
      thing.y += thing.speed * DT;
      if (thing.y < 0 || thing.y > HEIGHT) thing.y = thing.kind.start();
      thing.sprite.position.set(thing.x, thing.y);
    }
    for (const shot of shots)
      for (const monster of monsters) {
        const y = shot.y - monster.y;
        if (y > 30 || y < -30) continue;
        const x = shot.x - monster.x;
        if (x * x + y * y > 900) continue;
        tell(monster.x, monster.y);
        shot.y = 0;
        monster.sprite.alpha = 1.4 - monster.sprite.alpha;
        break;
      }
    app.renderer?.render(stage);
  };
}

// ---- the measure ----

const nextFrame = (): Promise<number> => new Promise((resolve) => requestAnimationFrame(resolve));

/** Median script time per frame in milliseconds, for both ways. They alternate, so that a busy machine slows both. */
async function measure(frames: number): Promise<{ engine: number; plain: number }> {
  const ways = { engine: () => step(DT), plain };
  const times: Record<keyof typeof ways, number[]> = { engine: [], plain: [] };
  for (let i = 0; i < frames * 1.5; i++)
    for (const way of ['engine', 'plain'] as const) {
      await nextFrame();
      const begin = performance.now();
      ways[way]();
      if (i >= frames / 2) times[way].push(performance.now() - begin);
    }
  const middle = (list: number[]): number => list.sort((a, b) => a - b)[Math.floor(list.length / 2)] as number;
  return { engine: middle(times.engine), plain: middle(times.plain) };
}

await app.start(document.querySelector('canvas') as HTMLCanvasElement);
loop.stop();
fill();
const plain = plainLoop();
Object.assign(globalThis, { measure });
