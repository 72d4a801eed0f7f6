import { readFileSync } from 'node:fs';
import { setFileReader } from './engine';
import { Cfg } from './framework';
import { parseSchema } from './network';

/** A file of the content build, by the path under which the game fetches it. */
export const readBuilt = (path: string): Buffer => readFileSync(`build/public${path}`);

/** Makes the game read its files from the content build instead of a server. */
export const serveBuilt = (): void => setFileReader((url) => readBuilt(new URL(url, 'http://localhost').pathname));

/** Loads the tables of the content build. */
export function loadTables(): void {
  Cfg.setRoot(parseSchema(readBuilt('/config/config.proto').toString()));
  Cfg.loadCfg(readBuilt('/config/config.bin'), 'Cfg');
}
