import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { extname, join } from 'node:path';
import { filesBelow, project, publicPath, write } from './step';

const texts = ['content', 'src', 'server'];
const source = createRequire(import.meta.url).resolve('@expo-google-fonts/noto-sans-sc/700Bold/NotoSansSC_700Bold.ttf');
/** Numbers of a font's names that tell its licence. Every copy has to contain it. */
const licence = [13, 14];

/** Writes the game's font as two files: the characters of the game's own texts, and other characters that players may type. */
export async function run(): Promise<void> {
  const own = new Set(printable());
  for (const folder of texts) for (const text of await readTexts(join(project, folder))) for (const character of text) own.add(character);
  const rare = commonChinese().filter((character) => !own.has(character));
  await Promise.all([cut('default_font', [...own]), cut('rare_font', rare)]);
}

async function cut(name: string, characters: string[]): Promise<void> {
  const target = publicPath(`bundle/font/${name}.woff2`);
  const text = characters.sort().join('');
  // Reuses the old file if the characters are the same: making a new one takes seconds, and they rarely change.
  const note = join(project, `build/cache/${name}.txt`);
  const last = await readFile(note, 'utf8').catch(() => '');
  if (last === text && existsSync(target)) return;
  const { default: subsetFont } = await import('subset-font');
  await write(target, await subsetFont(await readFile(source), text, { targetFormat: 'woff2', preserveNameIds: licence }));
  await write(note, text);
}

async function readTexts(folder: string): Promise<string[]> {
  const files = (await filesBelow(folder)).filter((path) => ['.ts', '.xml', '.txt', '.proto'].includes(extname(path)));
  return Promise.all(files.map((path) => readFile(join(folder, path), 'utf8')));
}

/** Latin letters, digits and punctuation, also in full width. */
function printable(): string {
  const ranges = [
    [0x20, 0x7e],
    [0xa0, 0xff],
    [0x2010, 0x2026],
    [0x3000, 0x3011],
    [0xff01, 0xff5e],
  ] as const;
  return ranges.map(([from, to]) => String.fromCodePoint(...Array.from({ length: to - from + 1 }, (_, i) => from + i))).join('');
}

/** The 3,755 most common Chinese characters, for players' names: level one of GB 2312. */
function commonChinese(): string[] {
  const bytes: number[] = [];
  for (let row = 0xb0; row <= 0xd7; row++) for (let cell = 0xa1; cell <= (row === 0xd7 ? 0xf9 : 0xfe); cell++) bytes.push(row, cell);
  return [...new TextDecoder('gbk').decode(new Uint8Array(bytes))];
}
