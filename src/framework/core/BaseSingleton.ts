/** A service of which each class has exactly one. */
export class BaseSingleton {
  private static readonly instances = new Map<new () => BaseSingleton, BaseSingleton>();

  /** The one object of this class, made on the first call. */
  static inst<T extends BaseSingleton>(this: new () => T): T {
    const made = BaseSingleton.instances.get(this) ?? new this();
    BaseSingleton.instances.set(this, made);
    return made as T;
  }

  reset(): void {}
}
