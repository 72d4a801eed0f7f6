// The only import of the drawing library; other files import it from here. Its modules read `navigator` while they
// load, which Node 20 does not have.
import './navigator';

// A renderer only knows the parts that were registered before it was created. These would otherwise be loaded too late.
import 'pixi.js/filters';
import 'pixi.js/graphics';
import 'pixi.js/mesh';
import 'pixi.js/sprite-tiling';

export * from 'pixi.js';
