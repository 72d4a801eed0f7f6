import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { create, type Font } from 'fontkit';

const { resolve } = createRequire(import.meta.url);
let font: Font | undefined;
const widths = new Map<number, number>();

/** Width of a line in the game's font, for a font size of 1. */
export function textWidth(text: string): number {
  let width = 0;
  for (const letter of text) width += letterWidth(letter.codePointAt(0) as number);
  return width;
}

function letterWidth(code: number): number {
  let width = widths.get(code);
  if (width === undefined) {
    font ??= create(readFileSync(resolve('@expo-google-fonts/noto-sans-sc/700Bold/NotoSansSC_700Bold.ttf'))) as Font;
    width = font.glyphForCodePoint(code).advanceWidth / font.unitsPerEm;
    widths.set(code, width);
  }
  return width;
}
