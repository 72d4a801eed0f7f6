import { GameConfig } from '../../battle/data/GameConfig';
import type { Game } from '../../battle/scene/Game';
import { type FingerEvent, screen } from '../../engine';
import { Graphics } from '../../engine/core/pixi';

const VISIBLE = 160;

/** While the hero moves freely, a ring shows where the finger came down. */
export function showTouches({ layers }: Game): void {
  const { nodeWheel } = layers.nodeUIObj;
  const ring = new Graphics().circle(0, 0, nodeWheel.width / 2).stroke({ width: 6, color: 0xffffff });
  nodeWheel.addView(ring);
  nodeWheel.opacity = VISIBLE;
  const hide = (): void => {
    nodeWheel.active = false;
  };
  layers.TouchNode.touches.on('touchstart', ({ location }: FingerEvent) => {
    if (!GameConfig.instance.OpenHeroBossAreaFreeMove) return;
    nodeWheel.setPosition(location.x - screen.width / 2, location.y - screen.height / 2);
    nodeWheel.active = true;
  });
  layers.TouchNode.touches.on('touchend', hide);
  layers.TouchNode.touches.on('touchcancel', hide);
}
