// White signs for skills, from game-icons.net (CC BY 3.0; Lorc, Delapouite and others).
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';

interface IconSet {
  icons: Record<string, { body: string }>;
}

const file = createRequire(import.meta.url).resolve('@iconify-json/game-icons/icons.json');
const { icons } = JSON.parse(readFileSync(file, 'utf8')) as IconSet;

/** Outline of a sign from game-icons.net, in a box of 512 x 512. */
export function glyphPath(name: string): string {
  const icon = icons[name];
  if (!icon) throw new Error(`there is no glyph "${name}"`);
  return [...icon.body.matchAll(/ d="([^"]+)"/g)].map((match) => match[1]).join('');
}
