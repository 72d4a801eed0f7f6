import type { ChildData, ComponentData, InstanceData, TextChild, TextStyle } from '../../../src/uikit/format';
import { textWidth } from './measure';
import { sample } from './outline';

/** Smaller letters cannot be read on a phone. */
const SMALLEST = 18;

type Box = [left: number, top: number, right: number, bottom: number];

interface Written {
  text: string;
  child: ChildData;
  box: Box;
}

/** Finds texts that do not fit their place, and texts that lie on each other. */
export function misfits(data: ComponentData, find: (address: string) => ComponentData | undefined): string[] {
  const found: string[] = [];
  const written: Written[] = [];
  const check = (text: string, style: TextStyle, width: number, height: number): void => {
    const wide = Math.max(...text.split('\n').map(textWidth)) * style.fontSize;
    const [first = ''] = text.split('\n');
    const short = `"${first.length > 20 ? `${first.slice(0, 20)}…` : first}"`;
    if (style.autoSize === 'shrink' && style.single && (wide / width) * SMALLEST > style.fontSize) {
      found.push(`${short} needs ${Math.ceil(wide)} of width and has ${width}: its letters become too small`);
    } else if (style.autoSize === 'shrink' && !style.single) {
      const lines = text.split('\n').reduce((sum, line) => sum + Math.max(1, Math.ceil((textWidth(line) * style.fontSize) / width)), 0);
      if (lines * style.fontSize * 1.2 > height) found.push(`${short} needs ${lines} lines and is cut off`);
    }
  };

  for (const child of data.children) {
    if (child.kind === 'text' || child.kind === 'richtext') {
      const texts = child.rules?.filter((rule) => rule.property === 'text').flatMap((rule) => rule.values) ?? [];
      for (const text of [child.text, ...texts]) {
        if (typeof text === 'string' && text) check(sample(text), child, child.width, child.height);
      }
      if (child.text && child.visible !== false && !child.alpha)
        written.push({ text: child.text, child, box: inkBox(sample(child.text), child) });
    }
    const nested = child.kind === 'component' ? find(child.component) : undefined;
    if (!nested) continue;
    const texts: [string, string | undefined][] = [
      ['title', (child as InstanceData).title],
      ...Object.entries((child as InstanceData).texts ?? {}),
    ];
    for (const [name, text] of texts) {
      const place = nested.children.find((inner) => inner.name === name);
      if (!text || (place?.kind !== 'text' && place?.kind !== 'richtext')) continue;
      const grows = (side: 'width' | 'height') => place.relations?.some((r) => r.target === -1 && r.side === side);
      const width = place.width + (grows('width') ? child.width - nested.width : 0);
      check(sample(text), place, width, place.height + (grows('height') ? child.height - nested.height : 0));
    }
  }

  written.forEach((one, i) => {
    for (const other of written.slice(i + 1)) {
      if (one.text !== other.text && overlap(one.box, other.box) && together(one.child, other.child)) {
        found.push(`"${one.text}" and "${other.text}" lie on each other`);
      }
    }
  });
  return found;
}

/** Where the letters are, within the box of their text. */
function inkBox(text: string, child: TextChild): Box {
  const lines = text.split('\n');
  const wide = Math.min(child.width, Math.max(...lines.map(textWidth)) * child.fontSize);
  const high = Math.min(
    child.height,
    Math.max(lines.length, Math.ceil((Math.max(...lines.map(textWidth)) * child.fontSize) / child.width)) * child.fontSize,
  );
  const left = child.x + (child.width - wide) * { left: 0, center: 0.5, right: 1 }[child.align ?? 'left'];
  const top = child.y + (child.height - high) * { top: 0, middle: 0.5, bottom: 1 }[child.valign ?? 'top'];
  return [left, top, left + wide, top + high];
}

/** A few units may touch: letters do not fill their line. */
const overlap = (a: Box, b: Box): boolean =>
  Math.min(a[2], b[2]) - Math.max(a[0], b[0]) > 4 && Math.min(a[3], b[3]) - Math.max(a[1], b[1]) > 6;

/** Whether some combination of pages shows both. */
function together(a: ChildData, b: ChildData): boolean {
  const hides = (child: ChildData) => child.rules?.filter((rule) => rule.property === 'visible') ?? [];
  return !hides(a).some((one) =>
    hides(b).some((other) => one.controller === other.controller && !one.values.some((shown, page) => shown && other.values[page])),
  );
}
