import { faceChanges } from '../assets/fonts';
import { BitmapFont, BitmapText } from '../core/pixi';
import { DEFAULT_FONT, fontFamily } from './textLines';

/** A font for numbers that come and go by the dozen: its signs are painted once and shared. */
export const DIGIT_FONT = 'digits';

const signs = '0123456789+-.,%KMB万亿免疫闪避暴击';
const SIZE = 56;

/** Raised when another face has arrived; what still shows the old signs keeps them until it is drawn anew. */
let edition = 0;
let painted = '';
faceChanges.push(() => {
  edition += 1;
});

/** Name of the painted signs. */
function signSheet(): string {
  const name = `${DIGIT_FONT} ${edition}`;
  if (name === painted) return name;
  painted = name;
  BitmapFont.install({
    name,
    chars: [signs],
    padding: 12,
    style: {
      fontFamily: fontFamily(DEFAULT_FONT),
      fontSize: SIZE,
      fontWeight: '700',
      fill: 0xffffff,
      stroke: { color: 0x1b2250, width: SIZE * 0.28, join: 'round' },
    },
  });
  return name;
}

/** "m" and "s" stand for the words that show instead of a number. */
export const digitWords = (text: string): string => text.replaceAll('m', '免疫').replaceAll('s', '闪避');

export class DigitText extends BitmapText {
  constructor() {
    super({ anchor: 0.5 });
  }

  show(text: string, fontSize: number): void {
    // Apart, so that no outline covers the sign before it.
    this.style = { fontFamily: signSheet(), fontSize, letterSpacing: fontSize * 0.08 };
    this.text = text;
  }
}
