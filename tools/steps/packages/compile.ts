import type { ComponentData } from '../../../src/uikit/format';
import type { Picture } from '../../pictures/picture';
import { component } from './component';
import { misfits } from './fit';
import { Library } from './library';
import { type Outline, outline, stableId } from './outline';
import { readSource, SourceError, type Tag } from './source';

export interface SourceFile {
  package: string;
  /** Of the component; "package" holds what belongs to the package itself. */
  name: string;
  path: string;
  text: string;
}

export interface Compiled {
  packages: { id: string; name: string; components: ComponentData[] }[];
  library: Library;
  /** What can be built, but will not look right. */
  warnings: string[];
}

/** Turns sources into what the kit loads. Everything that does not fit is told at once. */
export function compile(files: readonly SourceFile[], pictures: Readonly<Record<string, readonly Picture[]>>): Compiled {
  const mistakes: string[] = [];
  const watch = (work: () => void): void => {
    try {
      work();
    } catch (error) {
      if (!(error instanceof SourceError)) throw error;
      mistakes.push(error.message);
    }
  };

  const ids = new Map<string, string>();
  const sources: { file: SourceFile; root: Tag; own: Outline }[] = [];
  for (const file of files) {
    watch(() => {
      const root = readSource(file.text, file.path);
      if (file.name === 'package') ids.set(file.package, root.take('id') ?? root.fail('a package needs an id'));
      else sources.push({ file, root, own: outline({ package: file.package, name: file.name, root }) });
    });
  }
  const library = new Library(
    sources.map((source) => source.own),
    pictures,
  );
  const built = new Map<string, { data: ComponentData; path: string; house: string }>();
  for (const { file, root, own } of sources) {
    watch(() => {
      built.set(`${own.package}/${own.name}`, { data: component(root, own, library), path: file.path, house: own.package });
    });
  }
  if (mistakes.length) throw new SourceError(mistakes.join('\n'));

  const all = [...built.values()];
  const houses = [...new Set(all.map(({ house }) => house))];
  return {
    packages: houses.map((name) => ({
      id: ids.get(name) ?? stableId(name, 8),
      name,
      components: all.filter(({ house }) => house === name).map(({ data }) => data),
    })),
    library,
    warnings: all.flatMap(({ data, path }) => misfits(data, (address) => built.get(address)?.data).map((text) => `${path}: ${text}`)),
  };
}
