import type { ComponentData } from '../../../src/uikit/format';
import type { Picture } from '../../pictures/picture';
import { component } from './component';
import { misfits } from './fit';
import { Library } from './library';
import { type Outline, outline, stableId } from './outline';
import { readSource, SourceError, type Tag } from './source';

export interface SourceFile {
  package: string;
  /** Name of the component, or "package" for the file about the package itself. */
  name: string;
  path: string;
  text: string;
}

export interface Compiled {
  /** Packages without mistakes. */
  packages: { id: string; name: string; components: ComponentData[] }[];
  library: Library;
  /** Errors in the sources, with file and line. */
  mistakes: string[];
  /** Things that can be built but will not look right. */
  warnings: string[];
}

/** Compiles sources to the data that the kit loads. A mistake only leaves out its own package. */
export function compile(files: readonly SourceFile[], pictures: Readonly<Record<string, readonly Picture[]>>): Compiled {
  const mistakes: string[] = [];
  const broken = new Set<string>();
  const watch = (house: string, work: () => void): void => {
    try {
      work();
    } catch (error) {
      if (!(error instanceof SourceError)) throw error;
      mistakes.push(error.message);
      broken.add(house);
    }
  };

  const ids = new Map<string, string>();
  const sources: { file: SourceFile; root: Tag; own: Outline }[] = [];
  for (const file of files) {
    watch(file.package, () => {
      const root = readSource(file.text, file.path);
      if (file.name === 'package') {
        ids.set(file.package, root.take('id') ?? root.fail('a package needs an id'));
        return;
      }
      const own = outline({ package: file.package, name: file.name, root });
      const twin = sources.find((other) => other.own.package === own.package && other.own.id === own.id);
      if (twin) root.fail(`${twin.file.name} has the id "${own.id}", too; a new component needs none`);
      sources.push({ file, root, own });
    });
  }
  const library = new Library(
    sources.map((source) => source.own),
    pictures,
  );
  const built = new Map<string, { data: ComponentData; path: string; house: string }>();
  for (const { file, root, own } of sources) {
    watch(own.package, () => {
      built.set(`${own.package}/${own.name}`, { data: component(root, own, library), path: file.path, house: own.package });
    });
  }

  const all = [...built.values()].filter(({ house }) => !broken.has(house));
  const houses = [...new Set(all.map(({ house }) => house))];
  return {
    packages: houses.map((name) => ({
      id: ids.get(name) ?? stableId(name, 8),
      name,
      components: all.filter(({ house }) => house === name).map(({ data }) => data),
    })),
    library,
    mistakes,
    warnings: all.flatMap(({ data, path }) => misfits(data, (address) => built.get(address)?.data).map((text) => `${path}: ${text}`)),
  };
}
