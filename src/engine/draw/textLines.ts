import { faceChanges } from '../assets/fonts';

export interface TextFont {
  font: string;
  fontSize: number;
  bold: boolean;
  letterSpacing: number;
}

/** Font of texts that set no other. */
export const DEFAULT_FONT = 'myFont';

/** Used until the game's own font has loaded, and for letters that it lacks. */
const fallback = "'Noto Sans SC', 'Noto Sans CJK SC', 'PingFang SC', 'Microsoft YaHei', sans-serif";
export const fontFamily = (font: string): string => `'${font}', ${fallback}`;

const pen = typeof document === 'undefined' ? null : document.createElement('canvas').getContext('2d');
/** Size at which letters are measured. */
const MEASURED = 100;
/** Widths for a font size of 1, by face and letter. */
const widths = new Map<string, Map<string, number>>();
// The font behind a name may have changed, so all widths are measured again.
faceChanges.push(() => widths.clear());

/** Matches texts in which every character is one sign: no combining accents, no emoji, nothing written from right to left. */
const plain = /^[^\p{M}\p{Cf}\p{scx=Arab}\p{scx=Hebr}\u{10000}-\u{10FFFF}]*$/u;
/** Accents on one letter from the fifth on: a pile of them would cover what stands above the text. */
const piled = /(\p{M}{4})\p{M}+/gu;
/**
 * Words written from right to left, because only the browser can order and join their letters; a flag; an emoji with all that
 * belongs to it; or a letter with its accents.
 */
const clusters =
  /[\p{scx=Arab}\p{scx=Hebr}][\p{scx=Arab}\p{scx=Hebr} ]*|\p{RI}\p{RI}|(?!\d)\p{Emoji}\uFE0F?\p{EMod}?(?:\u200D\p{Emoji}\uFE0F?\p{EMod}?)*|\P{M}\p{M}*|\p{M}/gu;

/** The signs of a text, as a reader counts them. */
export const lettersOf = (text: string): Iterable<string> => (plain.test(text) ? text : (text.replace(piled, '$1').match(clusters) ?? []));

/** Distance to the next letter. Headless runs use an estimate. */
export function letterWidth(sign: string, { font, fontSize, bold, letterSpacing }: TextFont): number {
  // All Chinese characters have the same width.
  const letter = sign >= '\u4e00' && sign <= '\u9fff' ? '中' : sign;
  const face = bold ? font : `${font} thin`;
  let known = widths.get(face);
  if (!known) {
    known = new Map();
    widths.set(face, known);
  }
  let width = known.get(letter);
  if (width === undefined) {
    if (pen) pen.font = `${bold ? 700 : 400} ${MEASURED}px ${fontFamily(font)}`;
    width = pen ? pen.measureText(letter).width / MEASURED : estimate(letter);
    known.set(letter, width);
  }
  return width * fontSize + letterSpacing;
}

/** Width of a single line. */
export function textWidth(text: string, style: TextFont): number {
  let width = 0;
  for (const letter of lettersOf(text)) width += letterWidth(letter, style);
  return width;
}

function estimate(letter: string): number {
  if (letter > '\u2e7f') return 1;
  if (/[A-Z0-9+%=~]/.test(letter)) return 0.6;
  return /[a-z]/.test(letter) ? 0.55 : 0.3;
}

const opening = '[（【《「『“‘(\\[]*';
const closing = '[、。，！？；：）】》」』”’…,.!?;:)\\]%]*';
/** Parts that stay together: a word or one Chinese character, with the punctuation that belongs to it. */
const pieces = new RegExp(`\\s+|${opening}(?:[\\w+\\-/.'&#]+|\\S)${closing}`, 'gu');

/** A last line of one Chinese character, or of two signs that begin with one. */
const tooShort = /^[\u4e00-\u9fff].?$/;
/** The end of a part of a sentence. */
const pause = /[，。！？；：]$/;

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
    if (line.trim() || !lines.length) lines.push(line.trimEnd());
    return fillLast(lines, width, measure);
  });
}

/** Fills up a last line of only one or two signs from the line before: from its last pause on, else with a few signs. */
function fillLast(lines: string[], width: number, measure: (line: string) => number): string[] {
  const last = lines.at(-1) ?? '';
  const before = lines.at(-2) ?? '';
  if (!before || !tooShort.test(last)) return lines;
  const parts = before.match(pieces) ?? [];
  let enough = last;
  let end = last;
  while (parts.length > 1 && measure(parts.at(-1) + end) <= width) {
    if (pause.test(parts.at(-1) ?? '')) {
      enough = end;
      break;
    }
    end = parts.pop() + end;
    if (measure(enough) < width / 3) enough = end;
  }
  const whole = before + last;
  return [...lines.slice(0, -2), whole.slice(0, whole.length - enough.length).trimEnd(), enough.trimStart()];
}
