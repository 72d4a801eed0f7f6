import { readFile, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { uiPictures } from '../../content/pictures/ui';
import { firstScreens } from '../../content/ui/firstScreens';
import type { PackageData } from '../../src/uikit/format';
import type { Picture } from '../pictures/picture';
import { binder } from './packages/binder';
import { compile, type SourceFile } from './packages/compile';
import { writePages } from './packages/pictures';
import { picturesOf } from './packages/shown';
import { remark } from './remark';
import { autoPath, filesBelow, keepOnly, project, publicPath, write } from './step';

const folder = 'content/ui';

/** Writes the interface packages: data and pictures for the kit, and binders for the code. */
export async function run(): Promise<void> {
  const { packages: built, library, mistakes, warnings } = compile(await readSources(), uiPictures);
  await remark('packages', 'texts do not fit their place', warnings);

  const screens = built.flatMap(({ name, components }) => components.map((data) => `${name}/${data.name}`));
  const lost = firstScreens.find((address) => !mistakes.length && !screens.includes(address));
  if (lost) mistakes.push(`content/ui/firstScreens.ts: there is no screen ${lost}`);
  // The earlier packages and binders stay. Without them the compiler would report hundreds of errors in other screens.
  if (mistakes.length) throw new Error(mistakes.join('\n'));
  const first = picturesOf(firstScreens, built);
  const early = new Set(['Common', ...firstScreens.map((address) => address.split('/')[0])]);
  const isLate = (name: string, picture: Picture): boolean => early.has(name) && !first.has(`${name}/${picture.name}`);

  const shown: string[] = [];
  const files = new Map<string, string>();
  await Promise.all(
    built.map(async ({ id, name, components }) => {
      const data: PackageData = {
        id,
        name,
        ...(await writePages(name, uiPictures[name] ?? [], (picture) => isLate(name, picture))),
        components,
      };
      await write(publicPath(`zh_cn/ui/${name}.bin`), JSON.stringify(data));
      shown.push(`${name}.bin`, ...data.pages);
      for (const item of components) {
        const made = binder(item, `ui://${id}${item.id}`, name, (address) => library.base(address));
        if (!made) continue;
        files.set(`${name}/UI_${item.name}.js`, made.script).set(`${name}/UI_${item.name}.d.ts`, made.types);
      }
    }),
  );
  await keepOnly('zh_cn/ui', shown);
  await Promise.all([...files].map(([file, text]) => write(autoPath(file), text)));
  const written = (await filesBelow(autoPath(''))).filter((path) => path.includes('/UI_'));
  // Removes the binders of deleted components, so that code cannot use them any more.
  await Promise.all(written.filter((path) => !files.has(path)).map((path) => rm(autoPath(path), { force: true })));
  const binders = written.filter((path) => files.has(path) && path.endsWith('.js')).map((path) => path.slice(0, -'.js'.length));
  await write(autoPath('binders.js'), listOf(binders));
  await write(
    autoPath('binders.d.ts'),
    [
      '// Written by the content build.',
      "import type { ViewClass } from '../framework';",
      '',
      'export const binders: readonly ViewClass[];',
      `export type BinderName = ${binders.map((path) => `'${path.slice(path.indexOf('/') + 1)}'`).join(' | ')};`,
      '',
    ].join('\n'),
  );
}

/** A module with all binders. The framework uses the binder as class of a component that has no view. */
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

async function readSources(): Promise<SourceFile[]> {
  const paths = (await filesBelow(join(project, folder))).filter((path) => path.endsWith('.xml'));
  return Promise.all(
    paths.map(async (path) => {
      const [house = '', file = ''] = path.split('/');
      const text = await readFile(join(project, folder, path), 'utf8');
      return { package: house, name: file.slice(0, -'.xml'.length), path: `${folder}/${path}`, text };
    }),
  );
}
