import { faceChanges } from '../assets/fonts';
import { Bounds, Container, ExtensionType, extensions, Rectangle, Texture } from '../core/pixi';
import { Skin } from '../core/Skin';
import { Brush, type Glyph } from './Brush';
import { DEFAULT_FONT, letterWidth } from './textLines';

/** Font of the damage numbers. Each sign is a picture that was painted once, outline included, since dozens of numbers appear at a time. */
export const DIGIT_FONT = 'digits';

/** Size at which signs are painted. */
const SIZE = 56;
const FACE = { font: DEFAULT_FONT, bold: true };
/** From the middle of a digit down to the baseline, for a font size of 1. */
const BASELINE = 0.365;
/** Extra distance between signs, so that no outline covers the sign before. */
const SPACING = 0.08;

interface Sign extends Glyph {
  texture: Texture;
  /** Distance to the next sign, for a font size of 1. */
  advance: number;
}

const signs = new Map<string, Sign | null>();
// Numbers on the screen keep the old pictures until their text changes.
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

/** "m" and "s" stand for words: immune and dodged. */
export const digitWords = (text: string): string => text.replaceAll('m', '免疫').replaceAll('s', '闪避');

/** A number centred at the container's position. Its signs are not containers, since there are thousands in a battle. */
export class DigitText extends Container {
  override readonly renderPipeId = 'digits';
  override didViewUpdate = false;
  readonly bounds = new Bounds();
  readonly #letters: Skin[] = [];

  get letters(): readonly Skin[] {
    return this.#letters;
  }

  show(text: string, fontSize: number): void {
    const scale = fontSize / SIZE;
    const shown = [...text].flatMap((letter) => signOf(letter) ?? []);
    const width = shown.reduce((sum, sign) => sum + sign.advance, -SPACING) * fontSize;
    const before = this.#letters.length;
    let end = -width / 2;
    shown.forEach((sign, i) => {
      this.#letters[i] ??= new Skin(this, sign.texture);
      const letter = this.#letters[i];
      letter.show(sign.texture);
      letter.setArea(end + sign.left * scale, BASELINE * fontSize + sign.top * scale, sign.width * scale, sign.height * scale);
      end += sign.advance * fontSize;
    });
    this.#letters.length = shown.length;
    this.bounds.set(-width / 2, -fontSize / 2, width / 2, fontSize / 2);
    if (before !== shown.length && this.parentRenderGroup) this.parentRenderGroup.structureDidChange = true;
  }

  override collectRenderablesSimple(...[instructions, renderer]: Parameters<Container['collectRenderablesSimple']>): void {
    for (const letter of this.#letters) renderer.renderPipes.batch.addToBatch(letter, instructions);
    this.didViewUpdate = false;
  }
}

/** Called by the drawing library when a number has moved or changed. */
class DigitPipe {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'digits' };

  updateRenderable({ letters }: DigitText): void {
    for (const letter of letters) letter.renew();
  }

  /** True if the batches have to be built again. */
  validateRenderable({ letters }: DigitText): boolean {
    return letters.some((letter) => letter.isMisplaced);
  }

  destroy(): void {}
}
extensions.add(DigitPipe);
