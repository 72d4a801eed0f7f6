import { Component, Sprite, SpriteFrame, screen } from '../../engine';
import { BufferImageSource, Texture } from '../../engine/core/pixi';

/** How thick it is, from its upper to its lower end. */
const thickness = [0.97, 0.95, 0.88, 0.76, 0.6, 0.43, 0.28, 0.16, 0.07, 0.02, 0];

/** Hides the upper part of the field: monsters come out of it, and the signs above can be read over any crowd. */
export class Mist extends Component {
  override onLoad(): void {
    const picture = this.node.addComponent(Sprite);
    picture.sizeMode = 'custom';
    picture.spriteFrame = new SpriteFrame(gradient());
  }

  /** The field zooms; the mist stays with the screen. */
  override update(): void {
    const { node } = this;
    const scale = node.parentNode?.scaleY || 1;
    node.setScale(1 / scale);
    node.setPosition(0, screen.height / 2 / scale);
    node.width = screen.width;
  }
}

/** One column of white pixels; whatever lies between two of them is drawn by the graphics card. */
function gradient(): Texture {
  const resource = new Uint8Array(thickness.flatMap((share) => Array<number>(4).fill(Math.round(share * 255))));
  return new Texture({ source: new BufferImageSource({ resource, width: 1, height: thickness.length, alphaMode: 'premultiplied-alpha' }) });
}
