import { type ColorName, colors } from '../../../content/ui/styles';
import type { Outline } from './outline';
import type { Tag } from './source';

/** Everything that a source can refer to by name. */
export class Library {
  readonly #outlines = new Map<string, Outline>();

  constructor(
    outlines: readonly Outline[],
    /** Sizes of the pictures, by "<package>/<name>". */
    readonly pictures: ReadonlyMap<string, readonly [number, number]>,
  ) {
    for (const outline of outlines) this.#outlines.set(`${outline.package}/${outline.name}`, outline);
  }

  /** "ComItem" is of the same package or of Common, "Rank.RankItem" of another one. */
  component(name: string, from: Outline, tag: Tag): Outline {
    const named = this.#outlines.get(name.replace('.', '/'));
    const found = named ?? this.#outlines.get(`${from.package}/${name}`) ?? this.#outlines.get(`Common/${name}`);
    return found ?? tag.fail(`unknown component ${name}`);
  }

  /** The full name of a picture: of the same package or of Common, or "<package>/<name>". */
  picture(name: string, from: Outline, tag: Tag): string {
    const names = [name, `${from.package}/${name}`, `Common/${name}`];
    return names.find((n) => this.pictures.has(n)) ?? tag.fail(`unknown picture ${name}`);
  }
}

export function colorOf(name: string, tag: Tag): number {
  return name in colors ? colors[name as ColorName] : tag.fail(`unknown colour ${name}`);
}
