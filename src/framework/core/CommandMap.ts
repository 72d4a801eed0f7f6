export interface ICommand {
  execute(...args: unknown[]): void;
}

/** Runs a new command object for each event that is mapped to its class. */
export class CommandMap {
  readonly #classes = new Map<string, new () => ICommand>();

  cmdMap(event: number | string, command: new () => ICommand): void {
    const key = String(event);
    if (this.#classes.has(key)) throw new Error(`事件和cmd只能一一对应,event:${key}`);
    this.#classes.set(key, command);
  }

  /** Takes the event, then its arguments. */
  emit([event, ...args]: [event: number | string, ...args: unknown[]]): void {
    const command = this.#classes.get(String(event));
    if (command) new command().execute(...args);
  }
}
