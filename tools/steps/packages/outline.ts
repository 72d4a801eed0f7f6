import { createHash } from 'node:crypto';
import type { ComponentData } from '../../../src/uikit/format';
import { isBox } from './layout';
import { known, type Tag } from './source';

interface Source {
  package: string;
  name: string;
  root: Tag;
}

export interface ControllerOutline {
  name: string;
  pages: string[];
  selected?: number;
}

/** What other components need to know about a component to place it. */
export interface Outline {
  package: string;
  name: string;
  id: string;
  base: ComponentData['base'];
  size: [number, number];
  controllers: ControllerOutline[];
  /** Variables of each text, by the text's name. */
  texts: Map<string, string[]>;
}

const bases = ['component', 'button', 'progress', 'slider', 'combo'] as const;
/** Pages of a button's state controller. It is the first one, unless the source places it: `<controller name="button"/>`. */
const buttonPages = ['up', 'down', 'over', 'chosen'];

/** An id made from a text. Packages and components keep their ids as long as they keep their names. */
export const stableId = (text: string, length: number): string =>
  BigInt(`0x${createHash('sha1').update(text).digest('hex')}`)
    .toString(36)
    .slice(0, length);

export function outline({ package: packageName, name, root }: Source): Outline {
  const base = bases.find((b) => b === root.name) ?? root.fail(`a file holds one of ${bases.join(', ')}, not <${root.name}>`);
  const placed = root.children.some((tag) => tag.name === 'controller' && tag.peek('name') === 'button');
  const controllers: ControllerOutline[] =
    (base === 'button' || base === 'combo') && !placed ? [{ name: 'button', pages: buttonPages }] : [];
  const texts = new Map<string, string[]>();
  const look = (tag: Tag): void => {
    const child = tag.peek('name');
    if (tag.name === 'text' || tag.name === 'richtext') {
      const written = tag.left().filter(([key]) => key === 'text' || key.startsWith('text.'));
      if (child) texts.set(child, variables(written.join(' ')));
    } else if (isBox(tag)) tag.children.forEach(look);
  };
  for (const tag of root.children) {
    if (tag.name === 'controller') addController(controllers, tag);
    else look(tag);
  }
  return {
    package: packageName,
    name,
    id: root.take('id') ?? stableId(`${packageName}/${name}`, 6),
    base,
    size: (root.numbers('size', 2) ?? root.fail('the component needs a size')) as [number, number],
    controllers,
    texts,
  };
}

function addController(controllers: ControllerOutline[], tag: Tag): void {
  const name = tag.take('name') ?? tag.fail('a controller needs a name');
  if (controllers.some((controller) => controller.name === name)) tag.fail(`there are two controllers ${name}`);
  const pages = name === 'button' ? buttonPages : (tag.take('pages') ?? tag.fail('a controller needs pages')).split(',');
  seat(controllers, tag, () => ({ name: '', pages: [''] }));
  const controller: ControllerOutline = { name, pages: pages.map((page) => page.trim()) };
  const selected = tag.take('selected');
  if (selected) controller.selected = pageOf(controller, selected, tag);
  controllers.push(controller);
  tag.finish();
}

/** Fills up the list so that the next entry gets the index in the tag's `index` attribute. */
export function seat<T>(list: T[], tag: Tag, filler: () => T): void {
  const index = tag.number('index');
  if (index === undefined) return;
  if (list.length > index) tag.fail(`index ${index} is taken: ${list.length} stand before it`);
  while (list.length < index) list.push(filler());
}

/** Index of a component's controller. */
export function controllerOf({ controllers }: Outline, name: string, tag: Tag): number {
  const names = controllers.map((controller) => controller.name);
  return names.includes(name) ? names.indexOf(name) : tag.fail(`there is no controller ${name}${known(names, name)}`);
}

/** Index of a page. `page` is its name or its number. */
export function pageOf(controller: ControllerOutline, page: string, tag: Tag): number {
  const named = controller.pages.indexOf(page.trim());
  const index = named >= 0 || !page.trim() ? named : Number(page);
  if (!(index in controller.pages)) tag.fail(`${controller.name} has no page "${page}"${known(controller.pages, page)}`);
  return index;
}

/** Names of the variables in a text template. */
export const variables = (text: string): string[] => [...text.matchAll(/\{(\w+)(?:=[^}]*)?\}/g)].map((match) => match[1] as string);

/** A sample of a text without markup. Variables are replaced by their default or by "999". */
export const sample = (text: string): string =>
  text.replace(/\{\w+(?:=([^}]*))?\}/g, (_, value?: string) => value || '999').replace(/\[\/?[a-z]+(?:=[^\]]*)?\]/g, '');
