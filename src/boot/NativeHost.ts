/** Functions that the app around the game offers to its scripts. */
export interface NativeHost {
  /** Folder that belongs to the game; ends with a slash. */
  readonly writablePath: string;
  /** Where files are looked for, first match first. */
  readonly searchPaths: readonly string[];
  exists(path: string): boolean;
  createFolder(path: string): void;
  readText(path: string): string;
  write(path: string, data: string | Uint8Array): void;
  /** Moves a file. Replaces an existing target. */
  move(from: string, to: string): void;
  /** Removes a file, or a folder with everything in it. */
  remove(path: string): void;
  /** Path of a file that comes with the app. Fails when there is none. */
  resourcePath(name: string): Promise<string>;
  /** Calls a static method of the app's own code. */
  callStatic(className: string, method: string, signature: string, ...args: string[]): void;
  /** Loads every script anew and starts from the boot scene. */
  restart(): void;
}

/** The host that the app installs before the first script runs; undefined in a browser. */
export const nativeHost = (): NativeHost | undefined => (globalThis as { nativeHost?: NativeHost }).nativeHost;
