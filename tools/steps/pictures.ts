import { remotePictures } from '../../content/pictures/remote';
import { uiPictures } from '../../content/pictures/ui';
import { first } from '../../content/pictures/ui/login';
import * as tables from '../../content/tables';
import type { Table } from '../../content/tables/columns';
import { renderPictures } from '../pictures/render';
import { remark } from './remark';
import { publicPath, write } from './step';

/** The pictures that are loaded one by one. */
export async function run(): Promise<void> {
  const all = Object.entries(remotePictures).flatMap(([folder, list]) =>
    list.map((picture) => ({ path: `zh_cn/${folder}/${picture.name}`, picture })),
  );
  all.push(...first.map((picture) => ({ path: `bundle/first/${picture.name}`, picture })));
  const files = await renderPictures(all.map(({ picture }) => picture));
  await Promise.all(all.map(({ path }, i) => write(publicPath(`${path}.png`), files[i] as Uint8Array)));
  const missing = missingPictures(new Set(all.map(({ path }) => path.replace('zh_cn/', ''))));
  await remark('pictures', 'pictures that rows name are not drawn yet', missing);
}

/** Where the pictures lie that a column names: folder, and whether an empty column means the row's id. */
const columns: [table: string, column: string, folder: string, byId?: boolean][] = [
  ['CoreSkill', 'Icon', 'skill/icon/'],
  ['CoreBase', 'Icon', 'skill/icon/', true],
  ['CoreBase', 'SkillIcon', 'skill/icon/'],
  ['HeroSkill', 'Icon', 'skill/icon/'],
  ['HeroCore', 'Icon', 'skill/icon/', true],
  ['PetSkill', 'Icon', 'skill/icon/'],
  ['WeaponSkill', 'Icon', 'skill/icon/'],
  ['Prop', 'Icon', 'gameItem/'],
  ['ElementResistance', 'Icon', 'buffIcon/', true],
  ['WeakAndResImg', 'Path', 'buffIcon/', true],
  ['LoongHead', 'BodyImg', 'snakeBody/', true],
  ['Pokedex', 'Icon', 'monsters/library/', true],
  ['Pokedex', 'Mask', 'monsters/library/', true],
  ['HeroBase', 'Icon', 'hero/icon/', true],
  ['Head', 'Icon', 'head/', true],
  ['Head', 'SkillIcon', 'hero/skillIcon/', true],
  ['Pet', 'Icon', 'pet/icon/', true],
  ['CoreBase', 'Avatar', 'pet/icon/', true],
  ['Talent', 'Icon', 'talent/', true],
  ['Talent2', 'Icon', 'talent/', true],
  ['Stage', 'Icon', 'chapter/', true],
  ['TeamStage', 'Icon', 'chapter/', true],
  ['Jump', 'Icon', ''],
  ['FunctionEnabled', 'Icon', ''],
];

function missingPictures(drawn: ReadonlySet<string>): string[] {
  const missing = new Set<string>();
  const rowsOf = (name: string) =>
    ((Object.values(tables) as unknown as Table[]).find((table) => table.name === name)?.rows ?? []) as readonly Record<string, unknown>[];
  for (const [table, column, folder, byId] of columns) {
    for (const row of rowsOf(table)) {
      const name = row[column] || (byId && row.Id);
      const path = `img/${folder}${String(name).replace('/img/', '')}`;
      if (name && !drawn.has(path)) missing.add(path);
    }
  }
  const common = new Set(uiPictures.Common?.map((picture) => picture.name));
  for (const table of ['Item', 'UmbrixCore']) {
    for (const row of rowsOf(table)) if (!common.has(String(row.Icon || row.Id))) missing.add(`Common/${row.Icon || row.Id}`);
  }
  return [...missing];
}
