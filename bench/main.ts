// Prints how much of its budget each measure uses: npm run bench [part of the name of a measure or its file]
import { readdirSync } from 'node:fs';
import { Container, Sprite } from '../src/engine/core/pixi';
import { type Measure, median } from './measure';

/** Milliseconds that this machine needs to move so many bare sprites by one step. */
function plainLoop(count: number): number {
  const stage = new Container();
  const sprites = Array.from({ length: count }, () => stage.addChild(new Sprite()));
  let time = 0;
  return median(() => {
    time += 1;
    for (const sprite of sprites) {
      sprite.position.set(sprite.x + 1, time);
      sprite.updateLocalTransform();
    }
  });
}

const wanted = process.argv[2] ?? '';
const files = readdirSync(import.meta.dirname).filter((file) => file.endsWith('.ts') && !['main.ts', 'measure.ts'].includes(file));
for (const file of files.sort()) {
  const measures = Object.values((await import(`./${file}`)) as Record<string, Measure>);
  for (const { name, unit, budget, things, run } of measures.filter((measure) => `${file} ${measure.name}`.includes(wanted))) {
    const used = await run();
    const parts = [`${(used / budget).toFixed(2).padStart(6)} of budget`, `${used.toFixed(2)} of ${budget} ${unit}`];
    if (things) parts.push(`${(used / plainLoop(things)).toFixed(0)} × moving ${things} sprites`);
    console.log(`${name.padEnd(44)}${parts.join('   ')}${used > budget ? '   OVER' : ''}`);
  }
}
