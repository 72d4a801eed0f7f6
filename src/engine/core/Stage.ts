import { GameNode } from './GameNode';
import { Container } from './pixi';

/** Measures of the visible area, in design units unless said otherwise. */
export const screen = {
  designWidth: 750,
  designHeight: 1334,
  /** The window, in device units. */
  frameWidth: 750,
  frameHeight: 1334,
  /** Device units for each design unit. */
  scale: 1,
  width: 750,
  height: 1334,
};

/** Root of everything that is drawn. It holds the world, whose origin is the bottom left corner of the screen. */
export const stage = new Container();
export const world = new GameNode('world');
stage.addChild(world);
world.becomeRoot();

/** Fits the design into a window. The whole design stays visible; extra space shows more of the world. */
export function fitScreen(frameWidth: number, frameHeight: number): void {
  const fitHeight = frameWidth / frameHeight > screen.designWidth / screen.designHeight;
  screen.frameWidth = frameWidth;
  screen.frameHeight = frameHeight;
  screen.scale = fitHeight ? frameHeight / screen.designHeight : frameWidth / screen.designWidth;
  screen.width = frameWidth / screen.scale;
  screen.height = frameHeight / screen.scale;
  stage.scale.set(screen.scale);
  // The only place that uses the drawing library's own axes: its origin is the top left corner.
  world.setPosition(0, -screen.height);
}

fitScreen(screen.designWidth, screen.designHeight);
