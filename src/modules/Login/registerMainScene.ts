import { Button, bundle, Canvas, GameNode, Label, type LabelStyle, ProgressBar, registerScene, Sprite } from '../../engine';
import { TimeUtil } from '../shared/TimeUtil';
import { Backdrop } from './Backdrop';
import { MainScene } from './MainScene';

const INK = 0x1b2250;

const names = ['ground', 'title', 'bar', 'fill', 'age', 'service'] as const;
type Name = (typeof names)[number];

/** Most seconds to wait for the pictures. Late ones appear when they are loaded. */
const PATIENCE = 3;

const loadPictures = (): Promise<unknown> => {
  const load = (name: Name) => new Promise<void>((resolve) => bundle('game').load(`first/${name}`, 'spriteFrame', () => resolve()));
  return Promise.race([Promise.all(names.map(load)), TimeUtil.wait(PATIENCE)]);
};

/** A picture that could not be loaded leaves its place empty, and is requested again when the scene opens the next time. */
function picture(name: Name, x: number, y: number, width: number, height: number): GameNode {
  const node = new GameNode(name);
  node.setPosition(x, y);
  node.setSize(width, height);
  const sprite = node.addComponent(Sprite);
  sprite.sizeMode = 'custom';
  bundle('game').load(`first/${name}`, 'spriteFrame', (_, frame) => {
    if (frame && sprite.isValid) sprite.spriteFrame = frame;
  });
  return node;
}

function text(name: string, x: number, y: number, fontSize: number, style: Partial<LabelStyle> = {}): GameNode {
  const node = new GameNode(name);
  node.setPosition(x, y);
  const label = node.addComponent(Label);
  label.setStyle({ fontSize, stroke: fontSize * 0.17, strokeColor: INK, drop: fontSize * 0.07, ...style });
  return node;
}

const labelOf = (node: GameNode): Label => node.requireComponent(Label);

function build(): GameNode {
  const root = new GameNode();
  const canvas = new GameNode('Canvas');
  canvas.addComponent(Canvas);

  const sides = new GameNode('sides');
  const ground = picture('ground', 0, 0, 750, 1624);
  const title = picture('title', 0, 0, 676, 276);
  const loadNode = new GameNode('loadNode');
  const bar = picture('bar', 0, 167, 570, 44);
  const fill = picture('fill', 0, 0, 560, 34);
  const progressBar = bar.addComponent(ProgressBar);
  progressBar.bar = fill.getComponent(Sprite);
  const progress = text('lbl_progress', 0, 0, 24);
  bar.addChild(fill, progress);
  const tips = text('lbl_tips', 0, 214, 26);
  const version = text('lbl_version', 0, 26, 20);
  const head = new GameNode('head');
  const service = picture('service', 311, -504, 96, 104);
  head.addChild(picture('age', -311, -392, 84, 104), service);
  loadNode.addChild(bar, tips, version, head);
  Object.assign(canvas.addComponent(Backdrop), { sides, ground, title, foot: loadNode, head } satisfies Partial<Backdrop>);

  const scene = canvas.addComponent(MainScene);
  service.addComponent(Button).calls(scene, 'onService');
  canvas.addChild(sides, ground, title, loadNode);
  labelOf(progress).text = '0%';
  Object.assign(scene, {
    loadNode,
    progressBar,
    lbl_tips: labelOf(tips),
    lbl_progress: labelOf(progress),
    lbl_version: labelOf(version),
  } satisfies Partial<MainScene>);
  root.addChild(canvas);
  return root;
}

registerScene('MainScene', build, loadPictures);
