import { textWidth } from '../engine';
import type { TextStyleOptions } from '../engine/core/pixi';
import type { Run } from './markup';
import { TextLabel } from './TextLabel';
import type { Box } from './Ties';

/** No text holds this letter, so that none can be taken for a tag. */
const MARK = '\ue000';
const share = { left: 0, center: 0.5, right: 1, top: 0, middle: 0.5, bottom: 1 };

/** What one line shows of a run. */
interface Piece extends Box {
  run: Run;
}

/** A label whose text is made of runs, each in a look of its own. */
export class RunLabel extends TextLabel {
  #runs: Run[] = [];
  #pieces: Piece[] = [];

  show(runs: Run[]): void {
    this.#runs = runs.map((run) => ({ ...run, text: run.text.replaceAll(MARK, '') }));
    const text = this.#runs.map((run) => run.text).join('');
    // The same letters may come in other colours.
    if (text === this.text) this.refresh();
    else this.text = text;
  }

  /** Where the runs were last drawn, from the top left corner of the text. */
  get pieces(): readonly Piece[] {
    return this.#pieces;
  }

  protected override get tagStyles(): Record<string, TextStyleOptions> {
    return Object.fromEntries(
      this.#runs.map((run, index) => [
        MARK + index,
        { ...(run.color !== undefined && { fill: run.color }), ...(run.bold && { fontWeight: '900' as const }) },
      ]),
    );
  }

  protected override markUp(lines: string[]): string {
    const { style, node } = this;
    this.#pieces = [];
    const height = (this.textHeight + style.leading) / lines.length;
    const top = (node.height - this.textHeight) * share[style.valign];
    let index = 0;
    let at = 0;
    return lines
      .map((line, row) => {
        let left = (node.width - textWidth(line, style)) * share[style.align];
        let marked = '';
        let rest = line;
        while (rest) {
          const run = this.#runs[index];
          if (!run) return marked + rest;
          // Only blanks are lost where a line breaks.
          while (at < run.text.length && run.text[at] !== rest[0]) at += 1;
          let length = 0;
          while (length < rest.length && at + length < run.text.length && run.text[at + length] === rest[length]) length += 1;
          if (length) {
            const text = rest.slice(0, length);
            const width = textWidth(text, style);
            this.#pieces.push({ run, left, top: top + row * height, width, height });
            left += width;
            marked += `<${MARK}${index}>${text}</${MARK}${index}>`;
            rest = rest.slice(length);
            at += length;
          }
          if (at >= run.text.length) {
            index += 1;
            at = 0;
          }
        }
        return marked;
      })
      .join('\n');
  }
}
