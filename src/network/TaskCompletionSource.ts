/** A promise that is kept from outside, once. */
export class TaskCompletionSource<T> {
  readonly promise: Promise<T>;
  #complete!: (value: T) => void;

  constructor() {
    this.promise = new Promise((resolve) => {
      this.#complete = resolve;
    });
  }

  /** The first value counts. */
  set result(value: T) {
    this.#complete(value);
  }
}
