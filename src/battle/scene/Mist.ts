import { Component, screen } from '../../engine';

/** Colour of the sky over each land, by the first part of its pictures' names. */
const skies: Record<string, number> = {
  bg_scene_1: 0x9fd8cf,
  bg_scene_endless: 0x9fd8cf,
  bg_scene_3: 0x8fb8c4,
  bg_scene_4: 0x8fb8c4,
  bg_scene_5: 0x8ed0e0,
  bg_scene_6: 0x86b4e6,
  bg_scene_7: 0x5a4a78,
};

/** Hides the upper part of the field: monsters come out of it, and the signs above can be read over any crowd. */
export class Mist extends Component {
  /** Name of one of the land's pictures: "bg_scene_1_2". */
  set land(picture: string) {
    this.node.color = skies[picture.slice(0, picture.lastIndexOf('_'))] ?? 0x9fd8cf;
  }

  /** The field zooms; the mist stays with the screen. */
  override update(): void {
    const { node } = this;
    const scale = node.parentNode?.scaleY || 1;
    node.setScale(1 / scale);
    node.setPosition(0, screen.height / 2 / scale);
    node.width = Math.max(750, screen.width);
  }
}
