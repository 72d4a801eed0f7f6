/** An object on the screen that follows a red dot. */
export interface RedTarget {
  visible: boolean;
  grayed: boolean;
}

interface Binding {
  key: string;
  property: keyof RedTarget;
  obj: RedTarget;
  /** Receiver of the binding, usually the view. */
  target: object;
}

/** Objects on the screen that red dots show or grey. A key may be bound before it has a node. */
class RedBindings {
  #list: Binding[] = [];

  /** Replaces an earlier binding of the same property, since list cells are reused for other keys. */
  bind(key: string, property: keyof RedTarget, obj: RedTarget, target: object): void {
    this.#list = this.#list.filter((binding) => binding.obj !== obj || binding.property !== property);
    this.#list.push({ key, property, obj, target });
  }

  apply(key: string, red: boolean): void {
    for (const { key: bound, property, obj } of this.#list) if (bound === key) obj[property] = property === 'visible' ? red : !red;
  }

  /** Removes the bindings of a receiver, for one key or for all. */
  unBind(target: object, key?: string): void {
    this.#list = this.#list.filter((binding) => binding.target !== target || (key !== undefined && binding.key !== key));
  }

  clear(): void {
    this.#list = [];
  }
}

export const redBindings = new RedBindings();
