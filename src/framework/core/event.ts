import { EventEmitter } from '../../engine';

/** Events of the whole client, such as those of the layers. */
export const event = new EventEmitter();
