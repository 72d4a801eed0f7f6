// The one door to the drawing library. Its modules read `navigator` while they load, which Node 20 does not have.
import './navigator';

// Whole-picture effects; all else that draws registers itself.
import 'pixi.js/filters';

export * from 'pixi.js';
