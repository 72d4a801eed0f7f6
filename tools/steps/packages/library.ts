import { type ColorName, colors, texts } from '../../../content/ui/styles';
import type { TextStyle } from '../../../src/uikit/format';
import type { Picture } from '../../pictures/picture';
import type { Outline } from './outline';
import { known, type Tag } from './source';

/** Everything that a source can refer to by name. */
export class Library {
  readonly #outlines = new Map<string, Outline>();

  readonly #pictures = new Map<string, Picture>();

  constructor(outlines: readonly Outline[], pictures: Readonly<Record<string, readonly Picture[]>>) {
    for (const outline of outlines) this.#outlines.set(`${outline.package}/${outline.name}`, outline);
    for (const house in pictures) for (const picture of pictures[house] ?? []) this.#pictures.set(`${house}/${picture.name}`, picture);
  }

  /** Finds a component: "ComItem" in the same package or in Common, "Rank.RankItem" in another package. */
  component(name: string, from: Outline, tag: Tag): Outline {
    const named = this.#outlines.get(name.replace('.', '/'));
    const found = named ?? this.#outlines.get(`${from.package}/${name}`) ?? this.#outlines.get(`Common/${name}`);
    return found ?? tag.fail(`unknown component ${name}${known(this.#names(this.#outlines, from), name)}`);
  }

  /** Base of a component. `address`: "<package>/<name>". */
  base(address: string): Outline['base'] {
    return this.#outlines.get(address)?.base ?? 'component';
  }

  /** Finds a picture by name in the same package or in Common, or by its full name, such as "System/clearing". */
  picture(name: string, from: Outline, tag: Tag): { picture: Picture; address: string } {
    for (const address of [`${from.package}/${name}`, `Common/${name}`, name]) {
      const picture = this.#pictures.get(address);
      if (picture) return { picture, address };
    }
    return tag.fail(`unknown picture ${name}${known(this.#names(this.#pictures, from), name)}`);
  }

  /** The names as sources of this package write them. */
  #names(things: ReadonlyMap<string, unknown>, from: Outline): string[] {
    return [...things.keys()].map((address) => address.replace(new RegExp(`^(${from.package}|Common)/`), ''));
  }
}

export function textStyle(name: string, tag: Tag): TextStyle {
  return name in texts ? texts[name as keyof typeof texts] : tag.fail(`unknown text style ${name}${known(Object.keys(texts), name)}`);
}

export function colorOf(name: string, tag: Tag): number {
  return name in colors ? colors[name as ColorName] : tag.fail(`unknown colour ${name}${known(Object.keys(colors), name)}`);
}
