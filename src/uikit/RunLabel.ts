import { type Lettering, type Stretch, textWidth } from '../engine';
import type { Run } from './markup';
import { TextLabel } from './TextLabel';
import type { Box } from './Ties';

/** The part of a run that is on one line. */
interface Piece extends Box {
  run: Run;
}

/** A label whose text consists of runs, each with a look of its own. */
export class RunLabel extends TextLabel {
  #runs: Run[] = [];
  #pieces: Piece[] = [];

  show(runs: Run[]): void {
    this.#runs = runs;
    const text = runs.map((run) => run.text).join('');
    // The same text may come in other colours.
    if (text === this.text) this.refresh();
    else this.text = text;
  }

  /** Places of the runs when they were last drawn, from the top left corner of the text. */
  get pieces(): readonly Piece[] {
    return this.#pieces;
  }

  /** Splits every line where a run ends. */
  protected override stretches(lines: readonly string[], look: Lettering): Stretch[] {
    this.#pieces = [];
    const height = (this.textHeight + this.style.leading) / lines.length;
    let index = 0;
    let at = 0;
    return super.stretches(lines, look).flatMap(({ text: line, x, y }) => {
      const stretches: Stretch[] = [];
      let left = x;
      let rest = line;
      while (rest) {
        const run = this.#runs[index];
        if (!run) return [...stretches, { text: rest, x: left, y }];
        // Line breaks remove only blanks.
        while (at < run.text.length && run.text[at] !== rest[0]) at += 1;
        let length = 0;
        while (length < rest.length && at + length < run.text.length && run.text[at + length] === rest[length]) length += 1;
        if (length) {
          const text = rest.slice(0, length);
          const width = textWidth(text, look);
          this.#pieces.push({ run, left, top: y, width, height });
          stretches.push({ text, x: left, y, color: run.color, heavy: run.bold });
          left += width;
          rest = rest.slice(length);
          at += length;
        }
        if (at >= run.text.length) {
          index += 1;
          at = 0;
        }
      }
      return stretches;
    });
  }
}
