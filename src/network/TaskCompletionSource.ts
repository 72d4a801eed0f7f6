/** A promise that is resolved from outside. */
export class TaskCompletionSource<T> {
  readonly promise: Promise<T>;
  #complete!: (value: T) => void;

  constructor() {
    this.promise = new Promise((resolve) => {
      this.#complete = resolve;
    });
  }

  /** Resolves the promise. Only the first value counts. */
  set result(value: T) {
    this.#complete(value);
  }
}
