import type { Picture } from '../../tools/pictures/picture';
import { grounds } from './grounds';
import { monsters } from './monsters';

/** Frames by key, in the order in which they run. */
export const clips: Record<string, readonly Picture[]> = { ...grounds, ...monsters };
