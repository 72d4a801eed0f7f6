// The one door to the drawing library. Its modules read `navigator` while they load, which Node 20 does not have.
import './navigator';

// What draws registers itself, but a renderer only knows what was there when it began: these parts come later.
import 'pixi.js/filters';
import 'pixi.js/graphics';
import 'pixi.js/mesh';
import 'pixi.js/sprite-tiling';

export * from 'pixi.js';
