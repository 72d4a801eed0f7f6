import {
  BoxCollider,
  Button,
  CircleCollider,
  ClipPlayer,
  type Component,
  type FillMethod,
  GameNode,
  instantiate,
  Label,
  type LabelStyle,
  Layout,
  type NodeClip,
  ProgressBar,
  registerPrefab,
  Sprite,
} from '../../engine';
import { CLoader } from '../role/CLoader';
import { CSpine } from '../role/CSpine';
import { Pinned } from './Pinned';
import { pictureOf, plainPicture } from './pictures';

type Class<T> = abstract new (...args: never[]) => T;
type MethodName<C> = { [K in keyof C]: C[K] extends (...args: never[]) => unknown ? K : never }[keyof C] & string;

/**
 * Members of the root's component, each with the class that it gets from this node: `GameNode` or a component class; in
 * brackets for a list.
 */
type Bound<C> = { [K in keyof C]?: NonNullable<C[K]> extends readonly (infer E)[] ? [Class<E>] : Class<NonNullable<C[K]>> };

interface Shape {
  x?: number;
  y?: number;
  tag?: number;
  /** Collision group, if it differs from that of the node. */
  group?: string;
  off?: true;
}

/** Properties of a node without its children. */
interface Look {
  name?: string;
  at?: readonly [x: number, y: number];
  size?: readonly [width: number, height: number];
  anchor?: readonly [x: number, y: number];
  scale?: number | readonly [x: number, y: number];
  angle?: number;
  opacity?: number;
  color?: number;
  depth?: number;
  hidden?: boolean;
  group?: string;
  /** Name of a battle picture; "" is a plain area. Without `size` the picture's own size counts. */
  picture?: string;
  /** Shows only a part of the picture. */
  fill?: FillMethod;
  /** The picture is a bar that fills this way. */
  progress?: FillMethod;
  /** Child whose picture is the bar of this node. */
  bar?: string;
  /** Adds a loader, which shows pictures and clips by key: 'raw' in their own size, 'custom' in that of the node. */
  loader?: 'raw' | 'custom';
  /** Adds a skeleton. The value is the key of the first one to show. */
  spine?: string;
  /** Font size, or a label style. */
  text?: number | Partial<LabelStyle>;
  words?: string;
  boxes?: readonly (Shape & { width: number; height: number })[];
  circle?: Shape & { radius: number };
  clips?: Readonly<Record<string, NodeClip>>;
  /** Plays the first clip from the start. */
  playing?: boolean;
  row?: number;
  has?: readonly (new () => Component)[];
  /** Keeps this distance from an edge of the screen. */
  pin?: readonly [edge: Pinned['edge'], distance: number];
}

/** A node of a prefab with its children. `C` is the component of the prefab's root. */
export interface Part<C extends Component = Component> extends Look {
  /** Method of the root's component that a tap calls. */
  tap?: MethodName<C>;
  bind?: Bound<C>;
  /** Path of another prefab to create here. */
  use?: string;
  children?: readonly Part<C>[];
}

/** Registers a prefab with a component on its root. `members`: values that are not nodes, such as paths of other prefabs. */
export function prefab<C extends Component>(path: string, type: new () => C, part: Part<C>, members?: () => Partial<C>): void {
  registerPrefab(path, () => {
    const component = new type();
    Object.assign(component, members?.());
    return grow({ name: nameOf(path), ...part }, component);
  });
}

/** Registers a prefab without a component of its own. */
export function picturePrefab(path: string, part: Part): void {
  registerPrefab(path, () => grow({ name: nameOf(path), ...part }));
}

const nameOf = (path: string): string => path.slice(path.lastIndexOf('/') + 1);

/** Creates the nodes. `owner` is added to the root, and its members are set before its `onLoad`. */
export function grow<C extends Component>(part: Part<C>, owner?: C): GameNode {
  const node = part.use ? instantiate(part.use) : new GameNode();
  if (part.name !== undefined) node.name = part.name;
  place(node, part);
  if (owner && !owner.node) node.addComponent(owner as Component);
  show(node, part);
  collide(node, part);
  if (part.clips) {
    const player = node.addComponent(ClipPlayer);
    player.clips = part.clips;
    player.auto = part.playing ?? false;
  }
  if (part.row !== undefined) node.addComponent(Layout).spacing = part.row;
  if (part.pin) node.addComponent(new Pinned(...part.pin));
  for (const type of part.has ?? []) node.addComponent(type);
  if (part.tap && owner) node.addComponent(Button).calls(owner, part.tap as never);
  for (const child of part.children ?? []) node.addChild(grow(child, owner));
  if (part.bar) node.addComponent(ProgressBar).bar = node.getChild(part.bar)?.getComponent(Sprite) ?? null;
  if (owner) bind(owner, node, part.bind ?? {});
  return node;
}

function place(node: GameNode, { at, size, anchor, scale, angle, opacity, color, depth, hidden, group }: Look): void {
  if (at) node.setPosition(...at);
  if (anchor) [node.anchorX, node.anchorY] = anchor;
  if (size) node.setSize(...size);
  if (typeof scale === 'number') node.setScale(scale);
  else if (scale) node.setScale(...scale);
  if (angle !== undefined) node.angle = angle;
  if (opacity !== undefined) node.opacity = opacity;
  if (color !== undefined) node.color = color;
  if (depth !== undefined) node.depth = depth;
  if (hidden) node.active = false;
  if (group !== undefined) node.group = group;
}

function show(node: GameNode, { picture, size, fill, progress, loader, spine, text, words }: Look): void {
  if (picture !== undefined) {
    const sprite = node.addComponent(Sprite);
    if (size) sprite.sizeMode = 'custom';
    sprite.fillMethod = progress ?? fill ?? null;
    sprite.spriteFrame = picture ? pictureOf(picture) : plainPicture();
    if (progress) node.addComponent(ProgressBar).bar = sprite;
  }
  if (loader) node.addComponent(CLoader).sizeMode = loader;
  if (spine !== undefined) node.addComponent(CSpine).url = spine;
  if (text === undefined) return;
  const label = node.addComponent(Label);
  const style = typeof text === 'number' ? { fontSize: text } : text;
  const fontSize = style.fontSize ?? label.style.fontSize;
  label.setStyle({ stroke: Math.round(fontSize * 0.17), ...style });
  if (words) label.text = words;
}

function collide(node: GameNode, { boxes = [], circle }: Look): void {
  for (const { width, height, ...shape } of boxes) {
    const box = node.addComponent(BoxCollider);
    Object.assign(box.size, { width, height });
    set(box, shape);
  }
  if (!circle) return;
  const round = node.addComponent(CircleCollider);
  round.radius = circle.radius;
  set(round, circle);
}

function set(collider: BoxCollider | CircleCollider, { x = 0, y = 0, tag = 0, group = '', off }: Shape): void {
  collider.offset.set(x, y);
  collider.tag = tag;
  collider.group = group;
  if (off) collider.enabled = false;
}

function bind(owner: Component, node: GameNode, members: Bound<Component>): void {
  for (const [member, wanted] of Object.entries(members) as [string, Class<unknown> | [Class<unknown>]][]) {
    const type = Array.isArray(wanted) ? wanted[0] : wanted;
    const value = (type as unknown) === GameNode ? node : node.getComponent(type as Class<Component>);
    if (!value) throw new Error(`node "${node.name}" has no ${type.name} for "${member}"`);
    if (!Array.isArray(wanted)) Reflect.set(owner, member, value);
    else Reflect.set(owner, member, [...((Reflect.get(owner, member) as unknown[] | undefined) ?? []), value]);
  }
}
