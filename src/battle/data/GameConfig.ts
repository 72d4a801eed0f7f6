/** What battles are tuned by. It lasts as long as the client runs: what one battle changes, the next one finds. */
export class GameConfig {
  static readonly instance = new GameConfig();

  /** Testers may cheat. */
  OpenCheat = false;
}
