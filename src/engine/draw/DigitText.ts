import { faceChanges } from '../assets/fonts';
import { Container, Rectangle, Sprite, Texture } from '../core/pixi';
import { Brush, type Glyph } from './Brush';
import { DEFAULT_FONT, letterWidth } from './textLines';

/** A font for numbers that come and go by the dozen: each sign is a picture that was painted once, outline included. */
export const DIGIT_FONT = 'digits';

/** Size at which signs are painted. */
const SIZE = 56;
const FACE = { font: DEFAULT_FONT, bold: true };
/** From the middle of a digit down to the baseline, for a font size of 1. */
const BASELINE = 0.365;
/** Signs stand apart, so that no outline covers the one before. */
const SPACING = 0.08;

interface Sign extends Glyph {
  texture: Texture;
  /** How far the next one stands, for a font size of 1. */
  advance: number;
}

const signs = new Map<string, Sign | null>();
// What shows the old ones keeps them until it is written anew.
faceChanges.push(() => signs.clear());

function signOf(letter: string): Sign | null {
  let sign = signs.get(letter);
  if (sign === undefined) {
    const glyph = Brush.for({ ...FACE, size: SIZE, outline: SIZE * 0.14, lining: '#1b2250' }).glyph(letter);
    const advance = letterWidth(letter, { ...FACE, fontSize: 1, letterSpacing: SPACING });
    sign = glyph && { ...glyph, texture: cut(glyph), advance };
    signs.set(letter, sign);
  }
  return sign;
}

const cut = ({ page, x, y, width, height }: Glyph): Texture =>
  new Texture({ source: page.texture.source, frame: new Rectangle(x, y, width, height) });

/** "m" and "s" stand for the words that show instead of a number. */
export const digitWords = (text: string): string => text.replaceAll('m', '免疫').replaceAll('s', '闪避');

/** A number whose middle lies at the container's place. */
export class DigitText extends Container<Sprite> {
  show(text: string, fontSize: number): void {
    const scale = fontSize / SIZE;
    let end = 0;
    let count = 0;
    for (const letter of text) {
      const sign = signOf(letter);
      if (!sign) continue;
      const sprite = this.children[count] ?? this.addChild(new Sprite());
      count += 1;
      sprite.texture = sign.texture;
      sprite.scale.set(scale);
      sprite.position.set(end + sign.left * scale, BASELINE * fontSize + sign.top * scale);
      end += sign.advance * fontSize;
    }
    while (this.children.length > count) this.children[count]?.destroy();
    const half = (end - SPACING * fontSize) / 2;
    for (const sprite of this.children) sprite.x -= half;
  }
}
