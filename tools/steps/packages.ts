import { readdir, readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { uiPictures } from '../../content/pictures/ui';
import type { PackageData } from '../../src/uikit/format';
import { binder } from './packages/binder';
import { component } from './packages/component';
import { misfits } from './packages/fit';
import { Library } from './packages/library';
import { type Outline, outline, type Source, stableId } from './packages/outline';
import { writePages } from './packages/pictures';
import { readSource, SourceError } from './packages/source';
import { autoPath, project, publicPath, type Step, write } from './step';

const folder = 'content/ui';

/** Interface packages: data and pictures for the kit, binders for the code. */
export const packages: Step = {
  name: 'packages',
  inputs: [folder, 'content/pictures', 'tools/pictures'],
  async run() {
    const mistakes = new Mistakes();
    const sources = await readSources(mistakes);
    const isPackage = (source: Source) => source.name === 'package';
    const ids = new Map(sources.filter(isPackage).map(({ package: name, root }) => [name, root.take('id')]));
    const outlines = new Map<Source, Outline>();
    for (const source of sources) if (!isPackage(source)) mistakes.watch(() => outlines.set(source, outline(source)));

    const library = new Library([...outlines.values()], uiPictures);
    const components = new Map<string, PackageData['components']>();
    for (const [source, own] of outlines) {
      mistakes.watch(() => {
        const data = component(source.root, own, library);
        components.set(own.package, [...(components.get(own.package) ?? []), data]);
      });
    }
    mistakes.report();

    const find = (address: string) => {
      const [house = '', name] = address.split('/');
      return components.get(house)?.find((data) => data.name === name);
    };
    for (const [name, items] of components) {
      for (const item of items) for (const misfit of misfits(item, find)) console.warn(`${folder}/${name}/${item.name}.xml: ${misfit}`);
    }

    const binders: string[] = [];
    await Promise.all(
      [...components].map(async ([name, items]) => {
        const id = ids.get(name) ?? stableId(name, 8);
        const sheets = await writePages(name, uiPictures[name] ?? []);
        const data: PackageData = { id, name, ...sheets, components: items };
        await write(publicPath(`zh_cn/ui/${name}.bin`), JSON.stringify(data));
        for (const item of items) {
          const made = binder(item, `ui://${id}${item.id}`, name, (address) => library.base(address));
          if (!made) continue;
          binders.push(`${name}/UI_${item.name}`);
          await write(autoPath(`${name}/UI_${item.name}.js`), made.script);
          await write(autoPath(`${name}/UI_${item.name}.d.ts`), made.types);
        }
      }),
    );
    await write(autoPath('binders.js'), listOf(binders.sort()));
    await write(
      autoPath('binders.d.ts'),
      "// Written by the content build.\nimport type { ViewClass } from '../framework';\n\nexport const binders: readonly ViewClass[];\n",
    );
  },
};

/** All binders, for the framework: components without a view of their own are of their binder's class. */
function listOf(binders: string[]): string {
  const names = binders.map((path) => path.slice(path.indexOf('/') + 1));
  return [
    '// Written by the content build.',
    ...binders.map((path, i) => `import { ${names[i]} } from './${path}';`),
    '',
    `export const binders = [${names.join(', ')}];`,
    '',
  ].join('\n');
}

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
