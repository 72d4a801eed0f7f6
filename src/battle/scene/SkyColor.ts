import { Component } from '../../engine';
import { GameData } from '../data/GameData';

/** Colour of the sky over each land, by the number in the names of its pictures. */
const skies: Record<string, number> = { 3: 0x8fb8c4, 4: 0x8fb8c4, 5: 0x8ed0e0, 6: 0x86b4e6, 7: 0x5a4a78 };
const FOREST = 0x9fd8cf;

/** Tints its node like the sky over the battle's land at this time of the day. */
export class SkyColor extends Component {
  override onLoad(): void {
    const { bgImgArr, light } = GameData.I;
    const [, , land = ''] = bgImgArr[0]?.split('_') ?? [];
    this.node.color = light[1] ?? skies[land] ?? FOREST;
  }
}
