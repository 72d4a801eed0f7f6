import type { ChildData, ComponentData, InstanceData, PageRule, PropertyName, TextChild, TextStyle } from '../../../src/uikit/format';
import { textWidth } from './measure';
import { sample } from './outline';

/** Smallest font size that can be read on a phone. */
const SMALLEST = 18;

type Box = [left: number, top: number, right: number, bottom: number];

interface Written {
  text: string;
  child: TextChild;
  /** Rules that hide or move the text, and rules that hide one of its groups. */
  rules: PageRule[];
}

/** Finds texts that do not fit into their box, and texts that overlap. */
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
      if (child.text && child.visible !== false && !child.alpha) written.push({ text: child.text, child, rules: placing(child, data) });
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
      if (one.text === other.text) continue;
      const clash = combinations(data, [...one.rules, ...other.rules]).some((pages) => overlap(inkBox(one, pages), inkBox(other, pages)));
      if (clash) found.push(`"${one.text}" and "${other.text}" lie on each other`);
    }
  });
  return found;
}

const MOVES: readonly PropertyName[] = ['x', 'y', 'width', 'height'];

function placing(child: ChildData, data: ComponentData): PageRule[] {
  const rules = (child.rules ?? []).filter(({ property }) => property === 'visible' || MOVES.includes(property));
  for (let at = child.group; at !== undefined; at = data.children[at]?.group)
    rules.push(...(data.children[at]?.rules ?? []).filter(({ property }) => property === 'visible'));
  return rules;
}

/** All combinations of pages that matter for these rules. Each lists the page of every controller. */
function combinations({ controllers }: ComponentData, rules: readonly PageRule[]): number[][] {
  let states: number[][] = [[]];
  for (const controller of new Set(rules.map((rule) => rule.controller))) {
    const pages = Array.from({ length: controllers[controller]?.pages ?? 1 }, (_, page) => page);
    states = states.flatMap((state) => pages.map((page) => Object.assign([...state], { [controller]: page })));
  }
  return states;
}

/** The box that the letters cover on these pages; null if the text is hidden. */
function inkBox({ text, child, rules }: Written, pages: readonly number[]): Box | null {
  const place = { x: child.x, y: child.y, width: child.width, height: child.height };
  for (const { controller, property, values } of rules) {
    const value = values[pages[controller] ?? 0];
    if (property === 'visible' && value === false) return null;
    if (typeof value === 'number') Object.assign(place, { [property]: value });
  }
  const lines = sample(text).split('\n');
  const widest = Math.max(...lines.map(textWidth)) * child.fontSize;
  const wide = Math.min(place.width, widest);
  const high = Math.min(place.height, Math.max(lines.length, Math.ceil(widest / place.width)) * child.fontSize);
  const left = place.x + (place.width - wide) * { left: 0, center: 0.5, right: 1 }[child.align ?? 'left'];
  const top = place.y + (place.height - high) * { top: 0, middle: 0.5, bottom: 1 }[child.valign ?? 'top'];
  return [left, top, left + wide, top + high];
}

/** Overlaps of a few units are allowed, because letters do not fill their line. */
const overlap = (a: Box | null, b: Box | null): boolean =>
  a !== null && b !== null && Math.min(a[2], b[2]) - Math.max(a[0], b[0]) > 4 && Math.min(a[3], b[3]) - Math.max(a[1], b[1]) > 6;
