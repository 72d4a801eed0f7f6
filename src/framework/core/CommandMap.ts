export type CommandClass = new () => { execute(...args: unknown[]): void };

/** Runs a new command object for each event that is mapped to its class. */
export class CommandMap {
  readonly #classes = new Map<string, CommandClass>();

  cmdMap(event: number | string, command: CommandClass): void {
    const key = String(event);
    if (this.#classes.has(key)) throw new Error(`事件和cmd只能一一对应,event:${key}`);
    this.#classes.set(key, command);
  }

  emitCmd(event: number | string, ...args: unknown[]): void {
    const command = this.#classes.get(String(event));
    if (command) new command().execute(...args);
  }
}
