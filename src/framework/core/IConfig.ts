/** A configuration object that the facade sets up before the controllers are created. */
export class IConfig {
  name = '';

  configure(): void {
    throw new Error(`configure need override,${this.name}`);
  }

  init(): void {}

  /** Calls `done` when the start may go on. */
  gameStart(done: () => void): void {
    done();
  }
}
