import type { PageRule, Properties, PropertyName } from '../../../src/uikit/format';
import type { Place } from './layout';
import { colorOf, type Library, textStyle } from './library';
import { type ControllerOutline, controllerOf, type Outline, pageOf } from './outline';
import { isYes, numbersIn, type Tag } from './source';

type Value = Properties[PropertyName];
type Values = Partial<Properties>;

/** Reads an attribute's value for a page. Returns the properties that the value sets. */
type Reader = (text: string, context: { tag: Tag; place: Place; owner: Outline; library: Library }) => Values;

function numbers(text: string, count: number, tag: Tag): number[] {
  const values = numbersIn(text, tag);
  return values.length === count ? values : tag.fail(`"${text}": ${count} numbers expected`);
}

const number =
  (property: 'alpha' | 'rotation' | 'fontSize' | 'fill'): Reader =>
  (text, { tag }) => ({ [property]: numbers(text, 1, tag)[0] });

const flag =
  (property: 'grayed' | 'touchable'): Reader =>
  (text, { tag }) => ({ [property]: isYes(text, tag) });

const readers: Record<string, Reader> = {
  shift: (text, { tag, place }) => {
    const [x, y] = numbers(text, 2, tag) as [number, number];
    return { x: place.x + x, y: place.y + y };
  },
  grow: (text, { tag, place }) => {
    const [width, height] = numbers(text, 2, tag) as [number, number];
    return { width: place.width + width, height: place.height + height };
  },
  scale: (text, { tag }) => {
    const [scale] = numbers(text, 1, tag) as [number];
    return { scaleX: scale, scaleY: scale };
  },
  alpha: number('alpha'),
  rotation: number('rotation'),
  font: number('fontSize'),
  fill: number('fill'),
  gray: flag('grayed'),
  touch: flag('touchable'),
  color: (text, { tag }) => ({ color: colorOf(text, tag) }),
  outline: (text, { tag }) => ({ strokeColor: colorOf(text, tag) }),
  style: (text, { tag }) => {
    const { fontSize, color, strokeColor } = textStyle(text, tag);
    return { fontSize, color, ...(strokeColor !== undefined && { strokeColor }) };
  },
  text: (text) => ({ text }),
  title: (text) => ({ text }),
  pic: (text, { tag, owner, library }) => ({ icon: `ui://${library.picture(text, owner, tag).address}` }),
};

/** Reads attributes with a value for each page, such as `show.ctrl_type="1,2"` and `color.ctrl_type="red|green"`. */
export function pageRules(tag: Tag, place: Place, owner: Outline, library: Library): PageRule[] {
  const rules: PageRule[] = [];
  const ruled = tag.left().filter(([name]) => name.includes('.'));
  const glides = new Map(
    ruled.filter(([name]) => name.startsWith('glide.')).map(([name, text]) => [name.slice(6), numbers(text, 1, tag)[0]]),
  );
  for (const [name, text] of ruled) {
    tag.take(name);
    const dot = name.indexOf('.');
    const kind = name.slice(0, dot);
    const controller = controllerOf(owner, name.slice(dot + 1), tag);
    if (kind === 'glide') continue;
    const outline = owner.controllers[controller] as ControllerOutline;
    if (kind === 'show') {
      const pages = text.split(',').map((page) => pageOf(outline, page, tag));
      rules.push({ controller, property: 'visible', values: outline.pages.map((_, page) => pages.includes(page)) });
      continue;
    }
    const read = readers[kind] ?? tag.fail(`no page can change "${kind}"`);
    const pages = text.split('|');
    if (pages.length > outline.pages.length) tag.fail(`${name}: ${outline.name} has only ${outline.pages.length} pages`);
    const values = pages.map((page) => (page === '' ? undefined : read(page, { tag, place, owner, library })));
    const properties = new Set(values.flatMap((value) => Object.keys(value ?? {}) as PropertyName[]));
    const glide = glides.get(outline.name);
    for (const property of properties) {
      const rule: PageRule = { controller, property, values: outline.pages.map((_, page) => (values[page]?.[property] as Value) ?? null) };
      if (glide && typeof rule.values.find((value) => value !== null) === 'number') rule.glide = glide;
      rules.push(rule);
    }
  }
  return rules;
}
