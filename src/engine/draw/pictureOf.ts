import type { GameNode } from '../core/GameNode';
import { Rectangle, Sprite } from '../core/pixi';
import { screen } from '../core/Stage';
import { app } from '../scene/App';

/** Draws what a node shows in its area into one picture. Null in headless runs. */
export function pictureOf(node: GameNode, width: number, height: number): Sprite | null {
  const { renderer } = app;
  if (!renderer) return null;
  const frame = new Rectangle(0, 0, width, height);
  const texture = renderer.textureGenerator.generateTexture({ target: node, frame, resolution: renderer.resolution * screen.scale });
  return new Sprite(texture);
}
