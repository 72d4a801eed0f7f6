import type { ChildData, ComponentData, GroupChild, InstanceData, ListChild, Relation, TextStyle } from '../../../src/uikit/format';
import { isBox, layOut, type Place } from './layout';
import { colorOf, type Library, textStyle } from './library';
import { textWidth } from './measure';
import { type ControllerOutline, controllerOf, type Outline, pageOf, sample, seat, variables } from './outline';
import { pageRules } from './rules';
import { known, SourceError, type Tag } from './source';
import { addTransition } from './transitions';

/** A child and its place in the order of the children. Without a tag it only fills an index. */
interface Seat {
  tag?: Tag;
  name: string;
  group?: Tag;
}

type Base = Pick<ChildData, 'name' | 'x' | 'y' | 'width' | 'height'> & Partial<ChildData>;

const alignments = ['left', 'center', 'right'] as const;
const valignments = ['top', 'middle', 'bottom'] as const;
const fills = ['horizontal', 'vertical', 'radial'] as const;
const scrolls = ['x', 'y', 'both'] as const;

/** Compiles a source to the data from which the kit builds a component. */
export function component(root: Tag, own: Outline, library: Library): ComponentData {
  const contents = root.children.filter((tag) => tag.name !== 'controller' && tag.name !== 'transition');
  const mistakes = new Set<string>();
  /** Collects a mistake and continues, so that all mistakes are reported at once. */
  const watch = <T>(work: () => T): T | undefined => {
    try {
      return work();
    } catch (error) {
      if (!(error instanceof SourceError)) throw error;
      mistakes.add(error.message);
      return undefined;
    }
  };
  const places = layOut(contents, own.size, (tag, width) => watch(() => naturalSize(tag, width, own, library)) ?? [0, 0]);
  const seats = order(contents);
  const indexOf = (name: string, tag: Tag): number => {
    const names = seats.map((seat) => seat.name);
    return names.includes(name) ? names.indexOf(name) : tag.fail(`there is no child ${name}${known(names.filter(Boolean), name)}`);
  };

  const data: ComponentData = {
    id: own.id,
    name: own.name,
    base: own.base,
    width: own.size[0],
    height: own.size[1],
    controllers: own.controllers.map(({ name, pages, selected }) => ({ name, pages: pages.length, ...(selected && { selected }) })),
    children: [],
    transitions: [],
  };
  const pivot = pivotOf(root);
  if (pivot) data.pivot = pivot;
  if (root.flag('clip')) data.clip = true;
  if (root.flag('through')) data.through = true;
  const scroll = root.choice('scroll', scrolls);
  if (scroll) data.scroll = scroll;
  const mode = root.choice('mode', ['push', 'check', 'radio']);
  if (mode) data.mode = mode;
  const press = root.number('press');
  if (press) data.press = press;
  if (own.base === 'combo') {
    const dropdown = library.component(root.take('dropdown') ?? root.fail('a combo box needs a dropdown="..."'), own, root);
    data.dropdown = `${dropdown.package}/${dropdown.name}`;
  }
  root.finish();

  for (const { tag, name, group } of seats) {
    if (!tag) {
      data.children.push({ kind: 'graph', name: '', x: 0, y: 0, width: 0, height: 0, touchable: false });
      continue;
    }
    watch(() => {
      const place = places.get(tag) as Place;
      const base = { ...common(tag, group, place, own, library, indexOf), name };
      if (group) base.group = seats.findIndex((seat) => seat.tag === group);
      data.children.push(child(tag, base, place, own, library));
      tag.finish();
    });
  }
  if (own.base === 'progress' && !seats.some(({ name }) => name === 'bar')) watch(() => root.fail('a progress bar needs a child bar'));
  for (const tag of root.children) if (tag.name === 'transition') watch(() => addTransition(data.transitions, tag, indexOf));
  if (mistakes.size) throw new SourceError([...mistakes].join('\n'));
  return data;
}

/** A row, column, grid or group becomes a child itself if it has other attributes than those of its layout. */
const isGroup = (tag: Tag): boolean => isBox(tag) && tag.left().length > 0;
const isLive = (tag: Tag): boolean => tag.peek('live') === 'yes';

/** Order of the children: from back to front, as in the source. A group comes after its members. */
function order(tags: readonly Tag[]): Seat[] {
  const seats: Seat[] = [];
  const add = (tag: Tag, group?: Tag): void => {
    if (isBox(tag)) for (const member of tag.children) add(member, isGroup(tag) ? tag : group);
    if (isBox(tag) && !isGroup(tag)) return;
    seat(seats, tag, () => ({ name: '' }));
    const name = tag.take('name') ?? '';
    if (name && seats.some((seat) => seat.name === name)) tag.fail(`there are two children ${name}`);
    seats.push({ tag, name, ...(group && { group }) });
  };
  for (const tag of tags) add(tag);
  return seats;
}

function pivotOf(tag: Tag): [number, number] | undefined {
  if (tag.peek('pivot') !== 'center') return tag.numbers('pivot', 2) as [number, number] | undefined;
  tag.take('pivot');
  return [0.5, 0.5];
}

function naturalSize(tag: Tag, width: number | undefined, own: Outline, library: Library): [number, number] {
  const kind = tag.name;
  if (kind === 'image') {
    const picture = tag.peek('pic') ?? tag.fail('an image needs a picture: pic="..."');
    const { width, height } = library.picture(picture, own, tag).picture;
    return [width, height];
  }
  if (kind === 'text' || kind === 'richtext') {
    const { fontSize } = textStyle(tag.peek('style') ?? 'body', tag);
    const lines = sample(tag.peek('text') ?? '').split('\n');
    const widest = Math.ceil(Math.max(...lines.map(textWidth)) * fontSize) + 4;
    const count = width ? lines.reduce((sum, line) => sum + Math.max(1, Math.ceil((textWidth(line) * fontSize) / width)), 0) : lines.length;
    return [width ?? widest, Math.ceil(count * fontSize * 1.35)];
  }
  if (['loader', 'graph', 'list', 'input'].includes(kind)) return [0, 0];
  return [...library.component(kind, own, tag).size];
}

function common(
  tag: Tag,
  group: Tag | undefined,
  place: Place,
  own: Outline,
  library: Library,
  indexOf: (name: string, tag: Tag) => number,
): Base {
  const round = (value: number): number => Math.round(value * 10) / 10;
  const base: Base = { name: '', x: round(place.x), y: round(place.y), width: round(place.width), height: round(place.height) };
  const pivot = pivotOf(tag);
  if (pivot) base.pivot = pivot;
  if (tag.flag('anchor')) {
    const [px, py] = pivot ?? tag.fail('anchor="yes" needs a pivot');
    base.anchor = true;
    base.x = round(base.x + base.width * px);
    base.y = round(base.y + base.height * py);
  }
  const scale = tag.numbers('scale', 2);
  if (scale) [base.scaleX, base.scaleY] = scale as [number, number];
  const rotation = tag.number('rotation');
  if (rotation) base.rotation = rotation;
  const alpha = tag.number('alpha');
  if (alpha !== undefined) base.alpha = alpha;
  if (tag.flag('show') === false) base.visible = false;
  if (tag.flag('gray')) base.grayed = true;
  if (tag.flag('touch') === false) base.touchable = false;
  const relations = relationsOf(tag, group, place, indexOf);
  if (relations.length) base.relations = relations;
  const rules = pageRules(tag, { ...place, x: base.x, y: base.y }, own, library);
  if (rules.length) base.rules = rules;
  return base;
}

/** Relations to a sibling, by the attribute that names the sibling. */
const besides: Record<string, Relation['side'][]> = {
  after: ['left-right'],
  before: ['right-left'],
  below: ['top-bottom'],
  above: ['bottom-top'],
  level: ['middle-middle'],
  wide: ['left-left', 'width'],
  high: ['top-top', 'height'],
};

interface Axis {
  /** Relations that let the left or upper edge follow the parent's growth: not at all, by half, fully. `end`: the opposite edge. */
  start: [Relation['side'], Relation['side'], Relation['side']];
  end: [Relation['side'], Relation['side'], Relation['side']];
  middle: Relation['side'];
  size: Relation['side'];
}

const across: Axis = {
  start: ['left-left', 'left-center', 'left-right'],
  end: ['right-left', 'right-center', 'right-right'],
  middle: 'center-center',
  size: 'width',
};
const down: Axis = {
  start: ['top-top', 'top-middle', 'top-bottom'],
  end: ['bottom-top', 'bottom-middle', 'bottom-bottom'],
  middle: 'middle-middle',
  size: 'height',
};

/** Relations to the parent that let an object follow its growth as the tie says, rounded to halves. */
function ties([from, to]: Place['tieX'], axis: Axis): Relation[] {
  const start = Math.round(from * 2) as 0 | 1 | 2;
  const end = Math.round(to * 2) as 0 | 1 | 2;
  let sides: Relation['side'][];
  if (start !== end) sides = end - start === 2 ? [axis.size] : [axis.start[start], axis.end[end]];
  else if (start === 0) sides = [];
  else sides = [start === 1 ? axis.middle : axis.end[2]];
  return sides.map((side) => ({ target: -1, side }));
}

function relationsOf(tag: Tag, group: Tag | undefined, place: Place, indexOf: (name: string, tag: Tag) => number): Relation[] {
  const relations: Relation[] = [];
  for (const [attribute, sides] of Object.entries(besides)) {
    const sibling = tag.take(attribute);
    if (sibling !== undefined) for (const side of sides) relations.push({ target: indexOf(sibling, tag), side });
  }
  // A plain group gets its position from its members. One with `live="yes"` places its members itself.
  if (isBox(tag) ? !isLive(tag) : group && isLive(group)) return relations;
  const held = (axis: Axis): boolean => relations.some(({ side }) => Object.values(axis).flat().includes(side));
  if (!held(across)) relations.push(...ties(place.tieX, across));
  if (!held(down)) relations.push(...ties(place.tieY, down));
  return relations;
}

/** Style and alignment of a text. */
function letters(tag: Tag, place: Place, wraps: boolean): TextStyle {
  const style = { ...textStyle(tag.take('style') ?? 'body', tag) };
  const color = tag.take('color');
  if (color) style.color = colorOf(color, tag);
  style.fontSize = tag.number('font') ?? style.fontSize;
  const align = tag.choice('align', alignments);
  if (align) style.align = align;
  const valign = tag.choice('valign', valignments);
  if (valign) style.valign = valign;
  const leading = tag.number('leading');
  if (leading !== undefined) style.leading = leading;
  const [wide, high] = place.sized;
  style.autoSize = !wide ? 'both' : !high ? 'height' : 'shrink';
  if (style.autoSize !== 'height' && !wraps) style.single = true;
  return style;
}

function child(tag: Tag, base: Base, place: Place, own: Outline, library: Library): ChildData {
  switch (tag.name) {
    case 'text':
    case 'richtext': {
      const text = tag.take('text');
      const style = letters(tag, place, tag.flag('wrap') ?? false);
      return {
        ...base,
        kind: tag.name,
        ...style,
        ...(text !== undefined && { text }),
        ...(variables(JSON.stringify([text, base.rules])).length > 0 && { template: true }),
      } as ChildData;
    }
    case 'input': {
      const lines = tag.flag('lines');
      const prompt = tag.take('prompt');
      const maxLength = tag.number('max');
      const password = tag.flag('password');
      return {
        ...base,
        kind: 'input',
        ...letters(tag, place, lines ?? false),
        autoSize: 'none',
        ...(prompt && { prompt }),
        ...(maxLength && { maxLength }),
        ...(password && { password }),
        ...(lines && { multiline: true }),
      } as ChildData;
    }
    case 'image': {
      const { address } = library.picture(tag.take('pic') as string, own, tag);
      const picture = address.startsWith(`${own.package}/`) ? address.slice(own.package.length + 1) : address;
      return { ...base, kind: 'image', picture, ...tint(tag), ...filling(tag) } as ChildData;
    }
    case 'loader': {
      const picture = tag.take('pic');
      const align = tag.choice('align', alignments) ?? 'center';
      const valign = tag.choice('valign', valignments) ?? 'middle';
      const fit = tag.choice('fit', ['none', 'scale', 'shrink', 'cover', 'stretch', 'tile']) ?? 'scale';
      const icon = picture && `ui://${library.picture(picture, own, tag).address}`;
      return { ...base, kind: 'loader', align, valign, fit, ...(icon && { icon }), ...tint(tag), ...filling(tag) } as ChildData;
    }
    case 'graph': {
      // Without a colour the graph is invisible and only marks a position.
      const shape = tag.choice('shape', ['rect', 'ellipse']) ?? (tag.peek('color') ? 'rect' : undefined);
      const radius = tag.number('radius');
      return { ...base, kind: 'graph', ...(shape && { shape }), ...(radius && { radius }), ...tint(tag) } as ChildData;
    }
    case 'list':
      return list(tag, base, place, own, library);
    case 'row':
    case 'column':
    case 'grid':
    case 'group':
      return group(tag, base, place);
    default:
      return instance(tag, base, own, library);
  }
}

function tint(tag: Tag): { color?: number } {
  const color = tag.take('color');
  return color ? { color: colorOf(color, tag) } : {};
}

function filling(tag: Tag): { fillMethod?: (typeof fills)[number] } {
  const fillMethod = tag.choice('fills', fills);
  return fillMethod ? { fillMethod } : {};
}

function group(tag: Tag, base: Base, place: Place): GroupChild {
  if (!tag.flag('live')) return { ...base, kind: 'group' } as GroupChild;
  if (tag.name !== 'row' && tag.name !== 'column') tag.fail('only rows and columns can line up while the game runs');
  return { ...base, kind: 'group', layout: tag.name, gap: place.gap, skipHidden: true } as GroupChild;
}

function list(tag: Tag, base: Base, place: Place, own: Outline, library: Library): ListChild {
  if (!place.sized.every(Boolean)) tag.fail('a list needs a size');
  const cell = tag.take('cell');
  const [columnGap, rowGap] = tag.numbers('gap', 2) ?? [0, 0];
  const data = {
    ...base,
    kind: 'list',
    layout: tag.choice('layout', ['column', 'row', 'wrap', 'wrap-down']) ?? 'column',
    rowGap,
    columnGap,
  } as ListChild;
  if (cell) {
    const { package: packageName, name } = library.component(cell, own, tag);
    data.cell = `${packageName}/${name}`;
  }
  const scroll = tag.choice('scroll', scrolls);
  if (scroll) {
    data.scroll = scroll;
    data.spring = tag.flag('spring') ?? true;
  }
  const perLine = tag.number('columns');
  if (perLine && !data.layout.startsWith('wrap')) tag.fail('only lists that wrap have columns');
  if (perLine) data.perLine = perLine;
  const align = tag.choice('align', alignments);
  if (align) data.align = align;
  const valign = tag.choice('valign', valignments);
  if (valign) data.valign = valign;
  if (tag.flag('fit')) data.fitContent = true;
  const selection = tag.choice('selection', ['none', 'single', 'multiple']);
  if (selection) data.selection = selection;
  const margin = tag.numbers('margin', 4);
  if (margin) data.margin = margin as [number, number, number, number];
  if (tag.children.length) {
    data.rows = tag.children.map((row) => instanceData(row, library.component(row.name, own, row), own, library));
  }
  return data;
}

function instance(tag: Tag, base: Base, own: Outline, library: Library): ChildData {
  const outline = library.component(tag.name, own, tag);
  const link = tag.take('link');
  const data = {
    ...base,
    kind: 'component',
    component: `${outline.package}/${outline.name}`,
    ...instanceData(tag, outline, own, library),
  } as ChildData & { kind: 'component' };
  if (link) {
    const [name = '', page = ''] = link.split('=');
    const controller = controllerOf(own, name, tag);
    data.link = { controller, page: pageOf(own.controllers[controller] as ControllerOutline, page, tag) };
  }
  return data;
}

/** Reads title, picture, pages and texts of a placed component from its attributes, such as `ctrl_color="2" lbl_cost="免费"`. */
function instanceData(tag: Tag, outline: Outline, own: Outline, library: Library): InstanceData {
  const data: InstanceData = {};
  const title = tag.take('title');
  if (title !== undefined) data.title = title;
  const chosen = tag.take('chosen');
  if (chosen !== undefined) data.selectedTitle = chosen;
  const picture = tag.take('pic');
  if (picture) data.icon = `ui://${library.picture(picture, own, tag).address}`;
  for (const [name, value] of tag.left()) {
    const controller = outline.controllers.findIndex((c) => c.name === name);
    const texts = outline.texts.get(name);
    if (controller >= 0) {
      data.pages ??= {};
      data.pages[controller] = pageOf(outline.controllers[controller] as ControllerOutline, value, tag);
    } else if (texts) {
      const unknown = variables(value).find((variable) => !texts.includes(variable));
      if (unknown) tag.fail(`${outline.name}.${name} has no variable {${unknown}}`);
      data.texts ??= {};
      data.texts[name] = value;
    } else {
      const names = [...outline.controllers.map((c) => c.name), ...outline.texts.keys()];
      tag.fail(`${outline.name} has no controller, text or attribute ${name}${known(names, name)}`);
    }
    tag.take(name);
  }
  return data;
}
