import { HotUpdater } from './HotUpdate';
import { HttpClient } from './Http';

/** The updater for the running game. Its HTTP client has its own settings. */
export const HotUpdate2 = new HotUpdater(new HttpClient());
