// biome-ignore-all lint/complexity/noThisInStatic: it is the class on which `inst` is called that counts

/** Base of services with one object for each class. */
export class BaseSingleton {
  declare static instance?: BaseSingleton;

  /** The one object of this class, made at the first call. */
  static inst<T extends BaseSingleton>(this: { new (): T; instance?: BaseSingleton }): T {
    // A subclass has an object of its own.
    if (!Object.hasOwn(this, 'instance')) this.instance = new this();
    return this.instance as T;
  }

  reset(): void {}
}
