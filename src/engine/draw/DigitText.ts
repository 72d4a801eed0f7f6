import { BitmapFont, BitmapText } from '../core/pixi';
import { DEFAULT_FONT, fontFamily } from './textLines';

/** A font for numbers that come and go by the dozen: its signs are painted once and shared. */
export const DIGIT_FONT = 'digits';

const signs = '0123456789+-.,%KMB万亿免疫闪避暴击';
const SIZE = 56;

let installed = false;
function install(): void {
  if (installed) BitmapFont.uninstall(DIGIT_FONT);
  installed = true;
  BitmapFont.install({
    name: DIGIT_FONT,
    chars: [signs],
    padding: 12,
    style: {
      fontFamily: fontFamily(DEFAULT_FONT),
      fontSize: SIZE,
      fontWeight: '700',
      fill: 0xffffff,
      stroke: { color: 0x1b2250, width: SIZE * 0.34, join: 'round' },
    },
  });
}

if (typeof document !== 'undefined')
  document.fonts.addEventListener('loadingdone', () => {
    if (installed) install();
  });

/** "m" and "s" stand for the words that show instead of a number. */
export const digitWords = (text: string): string => text.replaceAll('m', '免疫').replaceAll('s', '闪避');

export class DigitText extends BitmapText {
  constructor() {
    if (!installed) install();
    super({ style: { fontFamily: DIGIT_FONT }, anchor: 0.5 });
  }
}
