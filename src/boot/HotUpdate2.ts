import { HotUpdater } from './HotUpdate';
import { HttpClient } from './Http';

/** The same for the running game. Its requests have settings of their own. */
export const HotUpdate2 = new HotUpdater(new HttpClient());
