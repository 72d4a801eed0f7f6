export interface TextFont {
  font: string;
  fontSize: number;
  bold: boolean;
  letterSpacing: number;
}

/** The face of all texts until another one is registered. */
export const DEFAULT_FONT = 'myFont';

/** Shown until the game's own face has arrived, and for letters that it lacks. */
const fallback = "'Noto Sans SC', 'Noto Sans CJK SC', 'PingFang SC', 'Microsoft YaHei', sans-serif";
export const fontFamily = (font: string): string => `'${font}', ${fallback}`;

const canvas = typeof document === 'undefined' ? null : document.createElement('canvas').getContext('2d');

/** The face that the canvas is set to. */
let measured = '';
// The same name may stand for another face now.
if (canvas)
  document.fonts.addEventListener('loadingdone', () => {
    measured = '';
  });

/** Width of a single line. Without a page it is an estimate. */
export function textWidth(text: string, style: TextFont): number {
  const spacing = text.length * style.letterSpacing;
  if (!canvas) return estimate(text) * style.fontSize + spacing;
  const face = `${style.bold ? 700 : 400} ${style.fontSize}px ${fontFamily(style.font)}`;
  // Reading a font description takes longer than measuring.
  if (face !== measured) canvas.font = measured = face;
  return canvas.measureText(text).width + spacing;
}

function estimate(text: string): number {
  let width = 0;
  for (const letter of text) {
    if (letter > '\u2e7f') width += 1;
    else if (/[A-Z0-9+%=~]/.test(letter)) width += 0.6;
    else if (/[a-z]/.test(letter)) width += 0.55;
    else width += 0.3;
  }
  return width;
}

const opening = '[（【《「『“‘(\\[]*';
const closing = '[、。，！？；：）】》」』”’…,.!?;:)\\]%]*';
/** What stays together: a word or one Chinese sign, with the punctuation that belongs to it. */
const pieces = new RegExp(`\\s+|${opening}(?:[\\w+\\-/.'&#]+|\\S)${closing}`, 'gu');

/** Breaks a text into lines that are no wider than `width`. */
export function breakLines(text: string, width: number, measure: (line: string) => number): string[] {
  return text.split('\n').flatMap((paragraph) => {
    if (measure(paragraph) <= width) return [paragraph];
    const lines: string[] = [];
    let line = '';
    for (const [piece] of paragraph.matchAll(pieces)) {
      if (measure(line + piece.trimEnd()) <= width) {
        line += piece;
        continue;
      }
      if (line.trim()) lines.push(line.trimEnd());
      line = piece.trimStart();
      // A word that is longer than a line breaks anywhere.
      while (measure(line) > width && line.length > 1) {
        let fits = line.length - 1;
        while (fits > 1 && measure(line.slice(0, fits)) > width) fits--;
        lines.push(line.slice(0, fits));
        line = line.slice(fits);
      }
    }
    return line.trim() || !lines.length ? [...lines, line.trimEnd()] : lines;
  });
}
