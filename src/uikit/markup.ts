/** A part of a text with one look. */
export interface Run {
  text: string;
  color?: number;
  bold?: boolean;
  /** Address that `onLink` gets when the run is tapped. */
  link?: string;
  /** Address of a picture in the line, as large as a letter. */
  picture?: string;
}

const tags = /\\\[|\[(\/?)(b|color|url|img)(?:=([^\]]*))?\]/gi;

/**
 * Reads [b], [color=#rrggbb], [url=address] and [img]address[/img]. Other brackets are text, and so is one after a backslash.
 * `fill` completes texts and values after the markup is read, so that variables cannot add markup.
 */
export function readMarkup(markup: string, fill: (text: string) => string = (text) => text): Run[] {
  const runs: Run[] = [];
  const open: { tag: string; look: Omit<Run, 'text'> }[] = [];
  let at = 0;
  const add = (raw: string): void => {
    const text = fill(raw);
    if (!text) return;
    const look = Object.assign({}, ...open.map((o) => o.look)) as Omit<Run, 'text'>;
    if (open.at(-1)?.tag === 'img') runs.push({ ...look, text: PICTURE, picture: text });
    else runs.push({ ...look, text });
  };
  for (const match of markup.matchAll(tags)) {
    const [whole, closing, name = '', value = ''] = match;
    add(markup.slice(at, match.index));
    at = match.index + whole.length;
    const tag = name.toLowerCase();
    if (!tag) add('[');
    else if (!closing) open.push({ tag, look: look(tag, fill(value)) });
    else if (open.at(-1)?.tag === tag) open.pop();
    else add(whole);
  }
  add(markup.slice(at));
  return runs;
}

/** Placeholder for a picture, as wide as a Chinese character. */
const PICTURE = '\u3000';

function look(tag: string, value: string): Omit<Run, 'text'> {
  if (tag === 'b') return { bold: true };
  if (tag === 'url') return { link: value };
  if (tag !== 'color') return {};
  const color = Number.parseInt(value.replace('#', ''), 16);
  return Number.isNaN(color) ? {} : { color: color & 0xffffff };
}
