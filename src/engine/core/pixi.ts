// The one door to the drawing library. Its modules read `navigator` while they load, which Node 20 does not have.
import './navigator';

export * from 'pixi.js';
