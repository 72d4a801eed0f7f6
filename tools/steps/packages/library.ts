import { type ColorName, colors } from '../../../content/ui/styles';
import type { Picture } from '../../pictures/picture';
import type { Outline } from './outline';
import type { Tag } from './source';

/** Everything that a source can refer to by name. */
export class Library {
  readonly #outlines = new Map<string, Outline>();

  readonly #pictures = new Map<string, Picture>();

  constructor(outlines: readonly Outline[], pictures: Readonly<Record<string, readonly Picture[]>>) {
    for (const outline of outlines) this.#outlines.set(`${outline.package}/${outline.name}`, outline);
    for (const house in pictures) for (const picture of pictures[house] ?? []) this.#pictures.set(`${house}/${picture.name}`, picture);
  }

  /** "ComItem" is of the same package or of Common, "Rank.RankItem" of another one. */
  component(name: string, from: Outline, tag: Tag): Outline {
    const named = this.#outlines.get(name.replace('.', '/'));
    const found = named ?? this.#outlines.get(`${from.package}/${name}`) ?? this.#outlines.get(`Common/${name}`);
    return found ?? tag.fail(`unknown component ${name}`);
  }

  /** By "<package>/<name>". */
  base(address: string): Outline['base'] {
    return this.#outlines.get(address)?.base ?? 'component';
  }

  /** A picture of the same package or of Common, with its full name. */
  picture(name: string, from: Outline, tag: Tag): { picture: Picture; address: string } {
    for (const address of [`${from.package}/${name}`, `Common/${name}`]) {
      const picture = this.#pictures.get(address);
      if (picture) return { picture, address };
    }
    return tag.fail(`unknown picture ${name}`);
  }
}

export function colorOf(name: string, tag: Tag): number {
  return name in colors ? colors[name as ColorName] : tag.fail(`unknown colour ${name}`);
}
