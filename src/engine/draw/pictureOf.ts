import type { GameNode } from '../core/GameNode';
import { Rectangle, Sprite } from '../core/pixi';
import { screen } from '../core/Stage';
import { app } from '../scene/App';

/** What a node shows in its area now, as one picture of its own; null where nothing is drawn. */
export function pictureOf(node: GameNode, width: number, height: number): Sprite | null {
  const { renderer } = app;
  if (!renderer) return null;
  const frame = new Rectangle(0, 0, width, height);
  const texture = renderer.textureGenerator.generateTexture({ target: node, frame, resolution: renderer.resolution * screen.scale });
  return new Sprite(texture);
}
