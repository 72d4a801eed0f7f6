import { XMLParser, XMLValidator } from 'fast-xml-parser';
import { looks } from '../../../content/ui/styles';

/** A mistake in a source file. The message begins with file and line. */
export class SourceError extends Error {}

/** Number of letters to change, add or remove to turn one word into the other. */
function distance(from: string, to: string): number {
  let row = Array.from({ length: to.length + 1 }, (_, i) => i);
  for (const [i, letter] of [...from].entries()) {
    const next = [i + 1];
    for (let j = 0; j < to.length; j++)
      next.push(Math.min((row[j] as number) + (letter === to[j] ? 0 : 1), (row[j + 1] as number) + 1, (next[j] as number) + 1));
    row = next;
  }
  return row[to.length] as number;
}

const FEW = 12;

/** Suggestions for an unknown name: all names if there are few, else the most similar ones. */
export function known(names: Iterable<string>, written: string): string {
  const all = [...new Set(names)];
  if (all.length <= FEW) return `; there is ${all.join(', ') || 'none'}`;
  const rank = (name: string): number =>
    distance(written.toLowerCase(), name.toLowerCase()) - (name.includes(written) ? written.length : 0);
  return `; the nearest are ${all
    .toSorted((a, b) => rank(a) - rank(b))
    .slice(0, 4)
    .join(', ')}`;
}

/** A tag of a source file. Each attribute is taken by the code that reads it. Attributes that are left are mistakes. */
export class Tag {
  readonly #attributes: Map<string, string>;
  /** Names of attributes that were asked for, as suggestions in error messages. */
  readonly #known = new Set<string>();

  constructor(
    readonly name: string,
    /** File and line. */
    readonly place: string,
    attributes: Record<string, string>,
    readonly children: readonly Tag[],
  ) {
    this.#attributes = new Map(Object.entries(attributes));
  }

  fail(message: string): never {
    throw new SourceError(`${this.place}: ${message}`);
  }

  peek(name: string): string | undefined {
    return this.#attributes.get(name);
  }

  take(name: string): string | undefined {
    this.#known.add(name);
    const value = this.#attributes.get(name);
    this.#attributes.delete(name);
    return value;
  }

  number(name: string): number | undefined {
    return this.numbers(name, 1)?.[0];
  }

  /** Reads numbers separated by commas. A single number counts for all. */
  numbers(name: string, count: number): number[] | undefined {
    const text = this.take(name);
    if (text === undefined) return undefined;
    const values = text.split(',').map(Number);
    if (values.some(Number.isNaN) || (values.length !== count && values.length !== 1)) {
      this.fail(`${name}="${text}": ${count === 1 ? 'a number' : `${count} numbers`} expected`);
    }
    return values.length === count ? values : new Array<number>(count).fill(values[0] as number);
  }

  flag(name: string): boolean | undefined {
    const value = this.choice(name, ['yes', 'no']);
    return value && value === 'yes';
  }

  choice<T extends string>(name: string, options: readonly T[]): T | undefined {
    const value = this.take(name);
    if (value === undefined) return undefined;
    return options.find((option) => option === value) ?? this.fail(`${name}="${value}": one of ${options.join(', ')} expected`);
  }

  /** The attributes that were not taken yet. */
  left(): [string, string][] {
    return [...this.#attributes];
  }

  /** Fails if an attribute was not taken. */
  finish(): void {
    const [first] = this.#attributes.keys();
    if (first) this.fail(`<${this.name}> has no attribute ${first}${known(this.#known, first)}`);
  }
}

/** Numbers separated by commas. */
export function numbersIn(text: string, tag: Tag): number[] {
  const values = text.split(',').map(Number);
  return values.some(Number.isNaN) ? tag.fail(`"${text}": a number expected`) : values;
}

export const isYes = (text: string, tag: Tag): boolean => text === 'yes' || (text !== 'no' && tag.fail(`"${text}": yes or no expected`));

/** Tags whose `style` is a text style. For all other tags it is a name in `looks`. */
const letterTags = ['text', 'richtext', 'input'];

type Parsed = Record<string, unknown>;

const options = { ignoreAttributes: false, attributeNamePrefix: '', parseAttributeValue: false, parseTagValue: false };
const parser = new XMLParser({ ...options, preserveOrder: true, captureMetaData: true, ignoreDeclaration: true });
const meta = XMLParser.getMetaDataSymbol() as symbol;

/** Parses a source file. Returns its only tag. */
export function readSource(text: string, file: string): Tag {
  const valid = XMLValidator.validate(text);
  if (valid !== true) throw new SourceError(`${file}:${valid.err.line}: ${valid.err.msg}`);

  const starts = [0];
  for (let i = text.indexOf('\n'); i >= 0; i = text.indexOf('\n', i + 1)) starts.push(i + 1);
  const lineOf = (position: number): number => starts.findLastIndex((start) => start <= position) + 1;

  const convert = (parsed: Parsed): Tag => {
    const name = Object.keys(parsed).find((key) => key !== ':@') as string;
    const { startIndex } = (parsed as Record<symbol, { startIndex: number }>)[meta] ?? { startIndex: 0 };
    const place = `${file}:${lineOf(startIndex)}`;
    if (name === '#text') throw new SourceError(`${place}: text belongs into an attribute`);
    const attributes = (parsed[':@'] ?? {}) as Record<string, string>;
    for (const key in attributes) attributes[key] = (attributes[key] as string).replaceAll('\\n', '\n');
    const { style } = attributes;
    if (style !== undefined && !letterTags.includes(name)) {
      if (!(style in looks)) throw new SourceError(`${place}: <${name}> has no style ${style}${known(Object.keys(looks), style)}`);
      delete attributes.style;
      Object.assign(attributes, { ...looks[style as keyof typeof looks], ...attributes });
    }
    return new Tag(name, place, attributes, (parsed[name] as Parsed[]).map(convert));
  };
  const [root] = (parser.parse(text) as Parsed[]).map(convert);
  return root ?? new Tag('', `${file}:1`, {}, []).fail('the file is empty');
}
