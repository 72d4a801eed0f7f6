// Measures how long it takes to draw a battle in which everything happens at once.
import '../../dev/battle';
import type { Game } from '../../src/battle/scene/Game';
import { phases, step } from '../../src/engine';
import { fullField } from './fullField';

const DT = 1 / 60;
const WARM_UP = 200;

const nextFrame = (): Promise<number> => new Promise((resolve) => requestAnimationFrame(resolve));

/** Script time for drawing a frame, in milliseconds, sorted ascending. */
async function measure(frames: number): Promise<number[]> {
  const { game } = (globalThis as unknown as { battle: { game: Game } }).battle;
  // The space key pauses the battle; from here on the loop below steps it.
  dispatchEvent(new KeyboardEvent('keydown', { key: ' ' }));
  const drawing = phases.draw.splice(0);
  const field = fullField(game, () => step(DT));
  const times: number[] = [];
  for (let i = 0; i < WARM_UP + frames; i++) {
    await nextFrame();
    field.refill();
    step(DT);
    const begin = performance.now();
    for (const draw of drawing) draw(DT);
    if (i >= WARM_UP) times.push(performance.now() - begin);
  }
  return times.sort((a, b) => a - b);
}

Object.assign(globalThis, { measure });
