import type { Tag } from './source';

/** How much the two edges of an object follow when the component grows: 0 not at all, 1 fully. */
type Tie = readonly [start: number, end: number];

export interface Place {
  x: number;
  y: number;
  width: number;
  height: number;
  tieX: Tie;
  tieY: Tie;
  /** Whether width and height are given. If not, they follow from the content. */
  sized: readonly [boolean, boolean];
  /** Space between the members of a row or column. */
  gap?: number;
}

type Size = readonly [width: number, height: number];
type Axis = 0 | 1;

/** One coordinate or one size, such as "24", "center", "right-24", "fill-48". */
interface Length {
  word?: 'start' | 'middle' | 'end' | 'fill';
  value: number;
}

const words: Record<string, Length['word']> = {
  left: 'start',
  top: 'start',
  center: 'middle',
  middle: 'middle',
  right: 'end',
  bottom: 'end',
  fill: 'fill',
};

const boxTags = ['row', 'column', 'grid', 'group'] as const;
type BoxTag = (typeof boxTags)[number];

export const isBox = (tag: Tag): boolean => boxTags.includes(tag.name as BoxTag);

type Spread = 'start' | 'middle' | 'end' | 'fill' | 'spread';
const spreads: Record<string, Spread> = { ...words, spread: 'spread' } as Record<string, Spread>;

interface Node {
  tag: Tag;
  at?: [Length, Length];
  size: [Length | undefined, Length | undefined];
  /** Size without the influence of the parent: as given, or that of the content. */
  own: [number, number];
  box?: BoxTag;
  /** Left, top, right, bottom. */
  padding: number[];
  gap: number[];
  align: [Spread, Spread];
  columns: number;
  children: Node[];
}

/** Computes the position of every object from the nested boxes. `natural` returns the size of an object that has none given. */
export function layOut(tags: readonly Tag[], size: Size, natural: (tag: Tag, width?: number) => Size): Map<Tag, Place> {
  const places = new Map<Tag, Place>();
  const root = { x: 0, y: 0, width: size[0], height: size[1], tieX: [0, 1], tieY: [0, 1], sized: [true, true] } satisfies Place;

  const read = (tag: Tag): Node => {
    const box = isBox(tag) ? (tag.name as BoxTag) : undefined;
    const given = pair(tag, 'size');
    const node: Node = {
      tag,
      at: pair(tag, 'at') as Node['at'],
      size: given ?? [undefined, undefined],
      own: [0, 0],
      box,
      padding: (box && tag.numbers('padding', 4)) || [0, 0, 0, 0],
      gap: (box && tag.numbers('gap', 2)) || [0, 0],
      align: box ? [spread(tag, 'align'), spread(tag, 'valign')] : ['start', 'start'],
      columns: (box === 'grid' && tag.number('columns')) || 1,
      children: box ? tag.children.map(read) : [],
    };
    const [width, height] = node.size;
    const fixed = width && !width.word ? width.value : undefined;
    const content = box ? contentSize(node) : natural(tag, fixed);
    node.own = [fixed ?? content[0], height && !height.word ? height.value : content[1]];
    return node;
  };

  const settle = (node: Node, place: Place): void => {
    places.set(node.tag, place);
    if (!node.box) return;
    place.gap = node.gap[node.box === 'column' ? 1 : 0] as number;
    const [left, top, right, bottom] = node.padding as [number, number, number, number];
    const inner = {
      ...place,
      x: place.x + left,
      y: place.y + top,
      width: place.width - left - right,
      height: place.height - top - bottom,
    };
    const lines = linesOf(node);
    if (!lines) {
      for (const child of node.children) settle(child, free(child, inner));
      return;
    }
    const main: Axis = node.box === 'column' ? 1 : 0;
    const across = (1 - main) as Axis;
    const columnWidths = node.box === 'grid' ? widthsOf(lines) : undefined;
    const heights = lines.map((line) => Math.max(...line.map((child) => child.own[across])));
    // A single line takes the whole breadth of its box.
    const shares = lines.length === 1 ? [slot(0, extent(inner, across), [0, 1])] : line(heights, inner, across, node, []);
    lines.forEach((children, i) => {
      const cross = shares[i] as Slot;
      const sizes = columnWidths ? columnWidths.slice(0, children.length) : children.map((child) => child.own[main]);
      const growing = children.map((child) => child.size[main]?.word === 'fill');
      const slots = line(sizes, inner, main, node, growing);
      children.forEach((child, j) => {
        const along = slots[j] as Slot;
        const side = within(child, across, cross, node.align[across]);
        const own = columnWidths ? within(child, main, along, node.align[main]) : along;
        const [h, v] = main === 0 ? [own, side] : [side, own];
        const nudge = child.at ?? [{ value: 0 }, { value: 0 }];
        if (nudge.some((length) => length.word)) child.tag.fail('inside a row, column or grid, "at" only shifts by numbers');
        settle(child, {
          x: inner.x + h.start + nudge[0].value,
          y: inner.y + v.start + nudge[1].value,
          width: h.size,
          height: v.size,
          tieX: compose(inner.tieX, h.tie),
          tieY: compose(inner.tieY, v.tie),
          sized: sized(child),
        });
      });
    });
  };

  for (const tag of tags) {
    const node = read(tag);
    settle(node, free(node, root));
  }
  return places;
}

/** A section of an axis, measured from the start of the box. */
interface Slot {
  start: number;
  size: number;
  tie: Tie;
}

const slot = (start: number, size: number, tie: Tie): Slot => ({ start, size, tie });
const extent = (area: Place, axis: Axis): number => (axis === 0 ? area.width : area.height);
const compose = (outer: Tie, inner: Tie): Tie => [outer[0] + inner[0] * (outer[1] - outer[0]), outer[0] + inner[1] * (outer[1] - outer[0])];

function pair(tag: Tag, name: string): [Length, Length | undefined] | undefined {
  const text = tag.take(name);
  if (text === undefined) return undefined;
  const parts = text.split(',').map((part) => {
    const match = /^\s*([a-z]*)\s*([+-]?\s*\d*\.?\d*)\s*$/.exec(part);
    const word = match?.[1] ? words[match[1]] : undefined;
    const value = Number(match?.[2]?.replaceAll(' ', ''));
    if (!match || (match[1] && !word) || Number.isNaN(value)) return tag.fail(`${name}="${text}" cannot be read`);
    return { word, value };
  });
  if (parts.length > 2 || (name === 'at' && parts.length < 2)) tag.fail(`${name}="${text}": two values expected`);
  return parts as [Length, Length | undefined];
}

function spread(tag: Tag, name: string): Spread {
  const value = tag.take(name);
  return value === undefined ? 'start' : (spreads[value] ?? tag.fail(`${name}="${value}" is unknown`));
}

/** The lines of a row, column or grid; undefined for a plain group. */
function linesOf(node: Node): Node[][] | undefined {
  if (node.box === 'group') return undefined;
  if (node.box !== 'grid') return [node.children];
  const lines: Node[][] = [];
  for (let i = 0; i < node.children.length; i += node.columns) lines.push(node.children.slice(i, i + node.columns));
  return lines;
}

const widthsOf = (lines: Node[][]): number[] =>
  (lines[0] ?? []).map((_, column) => Math.max(...lines.map((children) => children[column]?.own[0] ?? 0)));
const sum = (sizes: number[], gap: number): number => sizes.reduce((a, b) => a + b, 0) + gap * Math.max(0, sizes.length - 1);

function contentSize(node: Node): [number, number] {
  const [left, top, right, bottom] = node.padding as [number, number, number, number];
  const [gapX, gapY] = node.gap as [number, number];
  const lines = linesOf(node);
  let content: [number, number];
  if (!lines) {
    const reach = (axis: Axis) => Math.max(0, ...node.children.map((child) => (child.at?.[axis].value ?? 0) + child.own[axis]));
    content = [reach(0), reach(1)];
  } else if (node.box === 'grid') {
    const heights = lines.map((line) => Math.max(...line.map((child) => child.own[1])));
    content = [sum(widthsOf(lines), gapX), sum(heights, gapY)];
  } else {
    const widths = node.children.map((child) => child.own[0]);
    const heights = node.children.map((child) => child.own[1]);
    content = node.box === 'row' ? [sum(widths, gapX), Math.max(0, ...heights)] : [Math.max(0, ...widths), sum(heights, gapY)];
  }
  return [content[0] + left + right, content[1] + top + bottom];
}

/** Places objects one after another. Growing objects share the free space. */
function line(sizes: number[], area: Place, axis: Axis, node: Node, growing: boolean[]): Slot[] {
  const growers = growing.filter(Boolean).length;
  const gap = node.gap[axis] as number;
  const fixed = sizes.filter((_, i) => !growing[i]);
  const room = extent(area, axis) - sum(fixed, 0) - gap * Math.max(0, sizes.length - 1);
  const align = node.align[axis];
  const spreading = !growers && align === 'spread' && sizes.length > 1;
  const shift = growers ? 0 : align === 'middle' ? 0.5 : align === 'end' ? 1 : 0;
  let at = room * shift;
  let grown = 0;
  return sizes.map((size, i) => {
    const before = growers ? grown / growers : spreading ? i / (sizes.length - 1) : shift;
    if (growing[i]) grown++;
    const own = growing[i] ? room / growers : size;
    const result = slot(at, own, [before, growers ? grown / growers : before]);
    at += own + gap + (spreading ? room / (sizes.length - 1) : 0);
    return result;
  });
}

/** Position of a member across its line, or in its cell of a grid. */
function within(child: Node, axis: Axis, room: Slot, align: Spread): Slot {
  const size = child.size[axis];
  if (size?.word === 'fill' || (align === 'fill' && !size)) {
    const inset = size?.value ?? 0;
    return slot(room.start - inset / 2, room.size + inset, room.tie);
  }
  const share = align === 'middle' ? 0.5 : align === 'end' ? 1 : 0;
  return slot(room.start + (room.size - child.own[axis]) * share, child.own[axis], compose(room.tie, [share, share]));
}

/** Position of an object that is not in a row, column or grid. */
function free(node: Node, area: Place): Place {
  const along = (axis: Axis): Slot => {
    const whole = extent(area, axis);
    const { word, value } = node.at?.[axis] ?? { value: 0 };
    // A plain group reaches from its position to the end of the area.
    const spanning: Length | undefined = node.box === 'group' && !word ? { word: 'fill', value: -value } : undefined;
    const size = node.size[axis] ?? spanning;
    const length = size?.word === 'fill' ? whole + size.value : node.own[axis];
    if (word === 'fill' || (size?.word && size.word !== 'fill')) node.tag.fail('"fill" is a size, the other words are places');
    const share = word === 'middle' ? 0.5 : word === 'end' ? 1 : 0;
    return slot((whole - length) * share + value, length, size?.word === 'fill' ? [0, 1] : [share, share]);
  };
  const [h, v] = [along(0), along(1)];
  return {
    x: area.x + h.start,
    y: area.y + v.start,
    width: h.size,
    height: v.size,
    tieX: compose(area.tieX, h.tie),
    tieY: compose(area.tieY, v.tie),
    sized: sized(node),
  };
}

const sized = (node: Node): Place['sized'] => [node.size[0] !== undefined, node.size[1] !== undefined];
