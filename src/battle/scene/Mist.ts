import { Component, Sprite, SpriteFrame, screen } from '../../engine';
import { BufferImageSource, Texture } from '../../engine/core/pixi';
import { GameData } from '../data/GameData';

/** Colour of the sky over each land, by the number in the names of its pictures. */
const skies: Record<string, number> = { 3: 0x8fb8c4, 4: 0x8fb8c4, 5: 0x8ed0e0, 6: 0x86b4e6, 7: 0x5a4a78 };
const FOREST = 0x9fd8cf;

/** How thick it is, from its upper to its lower end. */
const thickness = [0.97, 0.95, 0.88, 0.76, 0.6, 0.43, 0.28, 0.16, 0.07, 0.02, 0];

/** Hides the upper part of the field: monsters come out of it, and the signs above can be read over any crowd. */
export class Mist extends Component {
  override onLoad(): void {
    const [, , land = ''] = GameData.I.bgImgArr[0]?.split('_') ?? [];
    this.node.color = skies[land] ?? FOREST;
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
