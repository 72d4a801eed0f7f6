import { readdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { PackageData } from '../../src/uikit/format';
import { binder } from './packages/binder';
import { component } from './packages/component';
import { Library } from './packages/library';
import { type Outline, outline, type Source, stableId } from './packages/outline';
import { readSource, SourceError } from './packages/source';
import { autoPath, project, publicPath, type Step, write } from './step';

const folder = 'content/ui';

/** Interface packages: data and pictures for the kit, binders for the code. */
export const packages: Step = {
  name: 'packages',
  inputs: [folder],
  async run() {
    const mistakes = new Mistakes();
    const all = await readSources(mistakes);
    const isPackage = (source: Source) => source.name === 'package';
    const sources = all.filter((source) => !isPackage(source));
    const ids = new Map(all.filter(isPackage).map(({ package: name, root }) => [name, root.take('id') ?? stableId(name, 8)]));
    const outlines = new Map<Source, Outline>();
    for (const source of sources) mistakes.watch(() => outlines.set(source, outline(source)));
    const library = new Library([...outlines.values()], new Map([['Common/blank', [40, 40]]]));
    const built = new Map<string, PackageData>();
    for (const [source, own] of outlines) {
      mistakes.watch(() => {
        const data = component(source.root, own, library);
        let packed = built.get(source.package);
        if (!packed) {
          packed = {
            id: ids.get(source.package) ?? stableId(source.package, 8),
            name: source.package,
            pages: [],
            pictures: {},
            components: [],
          };
          built.set(source.package, packed);
        }
        packed.components.push(data);
      });
    }
    mistakes.report();

    const bases = new Map([...outlines.values()].map((own) => [`${own.package}/${own.name}`, own.base]));
    const writing: Promise<void>[] = [];
    for (const data of built.values()) {
      writing.push(write(publicPath(`zh_cn/ui/${data.name}.bin`), JSON.stringify(data)));
      for (const item of data.components) {
        const code = binder(item, `ui://${data.id}${item.id}`, data.name, (name) => bases.get(name) ?? 'component');
        if (code) writing.push(write(autoPath(`${data.name}/UI_${item.name}.ts`), code));
      }
    }
    await Promise.all(writing);
  },
};

/** Collects what is wrong with the sources, so that one run shows everything. */
class Mistakes {
  readonly #messages: string[] = [];

  watch<T>(work: () => T): T | undefined {
    try {
      return work();
    } catch (error) {
      if (!(error instanceof SourceError)) throw error;
      this.#messages.push(error.message);
      return undefined;
    }
  }

  report(): void {
    if (this.#messages.length) throw new Error(this.#messages.join('\n'));
  }
}

async function readSources(mistakes: Mistakes): Promise<Source[]> {
  const entries = await readdir(join(project, folder), { withFileTypes: true });
  const sources: Source[] = [];
  for (const { name: packageName } of entries.filter((entry) => entry.isDirectory())) {
    const files = (await readdir(join(project, folder, packageName))).filter((file) => file.endsWith('.xml')).sort();
    const texts = await Promise.all(files.map((file) => readFile(join(project, folder, packageName, file), 'utf8')));
    files.forEach((file, i) => {
      const root = mistakes.watch(() => readSource(texts[i] as string, `${folder}/${packageName}/${file}`));
      if (root) sources.push({ package: packageName, name: file.slice(0, -4), root });
    });
  }
  return sources;
}
