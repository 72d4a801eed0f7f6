type Step = (end: () => void) => void;

export interface SeqStep {
  a?: Step;
  /** Runs when `curFinish` ends the step from outside. */
  b?: () => void;
}

/** Runs steps one after another; each one calls `end` when the next may start. */
export class Seq {
  readonly #steps: SeqStep[];
  #onFinish: (() => void) | undefined;

  constructor(steps: SeqStep[] = []) {
    this.#steps = steps;
  }

  static Alloc(): Seq {
    return new Seq();
  }

  // biome-ignore lint/suspicious/noThenProperty: a chain of steps, never awaited
  then(callback?: Step, context?: object, endState?: () => void): this {
    this.#steps.push(context ? { a: callback?.bind(context), b: endState?.bind(context) } : { a: callback, b: endState });
    return this;
  }

  run(): this {
    this.resolve();
    return this;
  }

  /** Starts the next step. Returns true if there was none. */
  resolve(): true | undefined {
    const step = this.getnext();
    if (!step) return true;
    step.a?.(() => this.resolve());
    this.#onFinish = step.b;
    return undefined;
  }

  /** Ends the running step from outside. */
  curFinish(): true | undefined {
    const onFinish = this.#onFinish;
    this.#onFinish = undefined;
    onFinish?.();
    return this.resolve();
  }

  getnext(): SeqStep | undefined {
    return this.#steps.shift();
  }

  clear(): void {
    this.#steps.length = 0;
  }
}
