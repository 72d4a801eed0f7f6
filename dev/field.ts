// A field of figures that walk, shoot and collide, for checking the engine by eye: npm run dev, then /dev/field.html
import {
  app,
  BoxCollider,
  Canvas,
  CircleCollider,
  type Collider,
  Component,
  contacts,
  currentScene,
  type FingerEvent,
  frame,
  GameNode,
  input,
  instantiate,
  Label,
  loadScene,
  loop,
  NodePool,
  phases,
  random,
  registerPrefab,
  registerScene,
  Sprite,
  screen,
  showColliders,
  step,
  stopTweens,
  tween,
} from '../src/engine';
import { type PictureName, paint, standing } from './fieldPictures';

const pictures = await paint();
const between = (low: number, high: number): number => low + random() * (high - low);
const foes = ['fog', 'mushroom', 'stump', 'beetle'] as const;
const SPEED = 90;
const TILE = 740;

function figure(name: PictureName): GameNode {
  const node = new GameNode(name);
  const { x, y } = standing(name);
  node.anchorX = x;
  node.anchorY = y;
  node.addComponent(Sprite).spriteFrame = pictures[name];
  return node;
}

function withBox(node: GameNode, width: number, height: number, y: number): GameNode {
  const collider = node.addComponent(BoxCollider);
  collider.size.width = width;
  collider.size.height = height;
  collider.offset.y = y;
  return node;
}

/** An actor whose node comes from a pool and returns to it. */
abstract class Actor extends Component {
  pool!: NodePool;

  leave(): void {
    this.pool.put(this.node);
  }
}

class Foe extends Actor {
  life = 3;
  #sway = 0;

  override onEnable(): void {
    this.life = this.node.name === 'king' ? 40 : 3;
    this.node.color = 0xffffff;
    this.node.setScale(1);
    this.#sway = between(0, 6);
  }

  override update(dt: number): void {
    const { node } = this;
    this.#sway += dt * 5;
    node.setPosition(node.x + Math.sin(this.#sway / 2) * 20 * dt, node.y - SPEED * 1.4 * dt);
    // The figure hops at each step: low and wide, then high and narrow.
    const squash = Math.sin(this.#sway * 2) * 0.05;
    if (this.life > 0) node.setScale(1 + squash, 1 - squash);
    node.depth = -Math.round(node.y);
    if (node.y < -screen.height / 2 - 60) this.leave();
    if (random() < dt / 6) field().shoot('foeShot', node.x, node.y + 40, between(-30, 30), -320);
  }

  override onCollisionEnter(other: Collider): void {
    if (other.group !== 'shot' || this.life <= 0) return;
    const harm = Math.round(between(80, 260));
    field().showNumber(harm, this.node.x + between(-20, 20), this.node.y + 110);
    this.life -= 1;
    this.node.color = 0xff9a9a;
    this.scheduleOnce(() => {
      this.node.color = 0xffffff;
    }, 0.06);
    if (this.life > 0) return;
    field().drop(this.node.x, this.node.y);
    tween(this.node)
      .to(0.16, { scaleX: 1.3, scaleY: 0.1 }, 'quadIn')
      .call(() => this.leave())
      .start();
  }
}

class Shot extends Actor {
  readonly speed = { x: 0, y: 0 };

  override update(dt: number): void {
    const { node, speed } = this;
    node.setPosition(node.x + speed.x * dt, node.y + speed.y * dt);
    if (Math.abs(node.y) > screen.height / 2 + 100) this.leave();
  }

  override onCollisionEnter(): void {
    this.leave();
  }
}

class Orb extends Actor {
  override update(dt: number): void {
    this.node.y -= SPEED * dt;
    if (this.node.y < -screen.height / 2 - 40) this.leave();
  }

  override onCollisionEnter(): void {
    this.leave();
  }
}

class Hero extends Component {
  #wait = 0;
  #time = 0;

  override update(dt: number): void {
    const { node } = this;
    this.#time += dt;
    node.angle = Math.sin(this.#time * 12) * 3;
    this.#wait -= dt;
    if (this.#wait > 0) return;
    this.#wait = 0.24;
    const turn = between(-14, 14);
    field().shoot(random() < 0.5 ? 'fire' : 'ice', node.x, node.y + 190, turn, 900);
  }

  override onCollisionEnter(other: Collider): void {
    if (other.node.group === 'prop') return;
    this.node.color = 0xff8080;
    this.scheduleOnce(() => {
      this.node.color = 0xffffff;
    }, 0.12);
  }
}

class Field extends Component {
  crowd = 24;
  ground = new GameNode('ground');
  figures = new GameNode('figures');
  hero = instantiate('hero');
  readonly #pools = new Map<string, NodePool>();
  #spawn = 0;

  override onLoad(): void {
    const { node } = this;
    node.addChild(this.ground, this.figures);
    for (const name of ['ground', 'woods'] as const) {
      for (let i = 0; i < 4; i++) {
        const tile = figure(name);
        tile.setPosition(-375, (i - 1) * TILE);
        tile.depth = name === 'woods' ? 1 : 0;
        this.ground.addChild(tile);
      }
    }
    this.hero.setPosition(0, -400);
    this.figures.addChild(this.hero);
    node.touches.on('touchmove', (event: FingerEvent) => {
      this.hero.x = Math.max(-250, Math.min(250, this.hero.x + event.delta.x * 1.3));
    });
    tween(this.hero).to(2, { x: 220 }, 'sineInOut').to(2, { x: -220 }, 'sineInOut').forever().start();
    node.touches.on('touchstart', () => stopTweens(this.hero));
  }

  override update(dt: number): void {
    this.ground.y = (this.ground.y - SPEED * dt) % TILE;
    this.hero.depth = -this.hero.y;
    this.#spawn -= dt;
    const living = this.figures.childNodes.filter((child) => child.getComponent(Foe)).length;
    if (living >= this.crowd || this.#spawn > 0) return;
    this.#spawn = 4 / this.crowd;
    const king = random() < 0.03;
    this.take(
      king ? 'king' : (foes[Math.floor(random() * foes.length)] as string),
      between(-240, 240),
      screen.height / 2 + between(40, 500),
    );
  }

  /** A node from its pool, or a new one, placed among the figures. */
  take(name: string, x: number, y: number): GameNode {
    let pool = this.#pools.get(name);
    if (!pool) {
      pool = new NodePool();
      this.#pools.set(name, pool);
    }
    const node = pool.get() ?? instantiate(name);
    const actor = node.getComponent(Actor);
    if (actor) actor.pool = pool;
    node.setPosition(x, y);
    node.depth = -Math.round(y);
    this.figures.addChild(node);
    return node;
  }

  /** `degrees` are counted clockwise from straight up. */
  shoot(name: string, x: number, y: number, degrees: number, speed: number): void {
    const node = this.take(name, x, y);
    const turn = (degrees * Math.PI) / 180;
    node.angle = speed > 0 ? -degrees : 180 - degrees;
    node.depth = 2000;
    Object.assign((node.getComponent(Shot) as Shot).speed, { x: Math.sin(turn) * speed, y: Math.cos(turn) * speed });
  }

  drop(x: number, y: number): void {
    const orb = this.take('orb', x, y + 30);
    const collider = orb.getComponent(CircleCollider) as CircleCollider;
    // The orb cannot be collected while it is in the air.
    collider.enabled = false;
    tween(orb)
      .curve(0.4, [
        { x: x + 20, y: y + 120 },
        { x: x + between(-60, 60), y },
      ])
      .call(() => {
        collider.enabled = true;
      })
      .start();
  }

  showNumber(value: number, x: number, y: number): void {
    const node = this.take('number', x, y);
    (node.getComponent(Label) as Label).text = `${value}`;
    node.depth = 3000;
    node.opacity = 255;
    node.setScale(0.4);
    tween(node)
      .to(0.09, { scaleX: 1, scaleY: 1 }, 'backOut')
      .by(0.35, { y: 60 }, 'quadOut')
      .to(0.16, { opacity: 0 })
      .call(() => node.getComponent(Actor)?.leave())
      .start();
  }
}

class Shown extends Actor {}

const field = (): Field => currentScene()?.find('Canvas')?.getComponent(Field) as Field;

for (const name of [...foes, 'king'] as const) {
  registerPrefab(name, () => {
    const node = withBox(figure(name), name === 'king' ? 180 : 80, name === 'king' ? 140 : 80, name === 'king' ? 70 : 45);
    node.group = 'slime';
    node.addComponent(Foe);
    return node;
  });
}
for (const name of ['fire', 'ice', 'foeShot'] as const) {
  registerPrefab(name, () => {
    const node = withBox(figure(name), 40, 70, 0);
    node.group = 'bullet';
    if (name !== 'foeShot') (node.getComponent(BoxCollider) as BoxCollider).group = 'shot';
    node.addComponent(Shot);
    return node;
  });
}
registerPrefab('orb', () => {
  const node = figure('orb');
  node.group = 'prop';
  node.addComponent(CircleCollider).radius = 26;
  node.addComponent(Orb);
  return node;
});
registerPrefab('hero', () => {
  const node = withBox(figure('hero'), 90, 110, 70);
  node.group = 'hero';
  node.addComponent(Hero);
  return node;
});
registerPrefab('number', () => {
  const node = new GameNode('number');
  node.addComponent(Label).setStyle({ fontSize: 38, stroke: 6 });
  node.addComponent(Shown);
  return node;
});
registerScene('field', () => {
  const root = new GameNode();
  const canvas = new GameNode('Canvas');
  canvas.addComponent(Canvas);
  canvas.addComponent(Field);
  root.addChild(canvas);
  return root;
});

await app.start(document.querySelector('canvas') as HTMLCanvasElement);
app.events.on('resize', () => currentScene()?.find('Canvas')?.getComponent(Canvas)?.align());
loadScene('field');

// ---- the page's own controls ----

const control = <T extends HTMLElement>(id: string): T => document.getElementById(id) as T;
const isOn = (id: string): boolean => control(id).ariaPressed === 'true';

const actions: Record<string, () => void> = {
  pause: () => {
    control('pause').ariaPressed = `${loop.isRunning}`;
    if (loop.isRunning) loop.stop();
    else loop.start();
  },
  step: () => {
    if (!isOn('pause')) actions.pause?.();
    step(1 / 60);
  },
  outlines: () => {
    control('outlines').ariaPressed = `${!isOn('outlines')}`;
    showColliders(isOn('outlines'));
    if (!loop.isRunning) step(0);
  },
};
for (const [id, act] of Object.entries(actions)) control(id).addEventListener('click', act);
const keys: Record<string, string> = { ' ': 'pause', '.': 'step', c: 'outlines' };
addEventListener('keydown', (event) => {
  const action = keys[event.key];
  if (!action) return;
  event.preventDefault();
  actions[action]?.();
});
control<HTMLInputElement>('crowd').addEventListener('input', (event) => {
  field().crowd = Number((event.target as HTMLInputElement).value);
});

let began = 0;
let spent = 0;
phases.animate.push(() => {
  began = performance.now();
});
phases.draw.push(() => {
  spent += (performance.now() - began - spent) / 30;
  if (frame.count % 15) return;
  const output = document.querySelector('output') as HTMLOutputElement;
  output.value = `frame ${frame.count}\ncolliders ${contacts.colliders.length}\ndrawing ${spent.toFixed(1)} ms`;
});
Object.assign(globalThis, { field, input, step, loop });
document.body.dataset.ready = 'true';
