import { Component, Sprite, SpriteFrame, screen } from '../../engine';
import { BufferImageSource, Texture } from '../../engine/core/pixi';

/** Opacity of the mist, from top to bottom. */
const thickness = [0.97, 0.95, 0.88, 0.76, 0.6, 0.43, 0.28, 0.16, 0.07, 0.02, 0];
/** Part beyond the edges of the screen, which are seen when the field shakes or zooms. */
const MARGIN = 20;

/** Hides the upper part of the field: monsters come out of the mist, and displays over it stay readable. */
export class Mist extends Component {
  override onLoad(): void {
    const picture = this.node.addComponent(Sprite);
    picture.sizeMode = 'custom';
    picture.spriteFrame = new SpriteFrame(gradient());
  }

  /** Keeps its size and place on the screen while the field zooms. */
  override update(): void {
    const { node } = this;
    const scale = node.parentNode?.scaleY || 1;
    node.setScale(1 / scale);
    node.setPosition(0, (screen.height / 2 + MARGIN) / scale);
    node.width = screen.width + 2 * MARGIN;
  }
}

/** One column of white pixels of different opacity. The graphics card interpolates between them. */
function gradient(): Texture {
  const resource = new Uint8Array(thickness.flatMap((share) => Array<number>(4).fill(Math.round(share * 255))));
  return new Texture({ source: new BufferImageSource({ resource, width: 1, height: thickness.length, alphaMode: 'premultiplied-alpha' }) });
}
