/** Red, green and blue, each 0 to 1. */
export type Tint = readonly [number, number, number];

/** A time of the day, on the cards of stages and in their battles. */
export interface Light {
  /** Sky of the card from top to bottom. Default: the region's own. */
  sky?: [string, string, string];
  /** Colour of the sun or moon, and its position as a share of width and height. */
  sun: readonly [colour: string, x: number, y: number, radius: number];
  /** Factors for the colours of the region and of the boss or elder on the card. */
  land: Tint;
  ruler: Tint;
  stars?: boolean;
  /** In battles: colour factor of the ground, and colour of the mist. Weaker than on the card, so that marks stay readable. */
  battle?: [ground: number, mist: number];
}

const morning: Light = { sun: ['#FFF6CC', 0.52, 0.33, 118], land: [1, 0.99, 0.94], ruler: [1, 1, 1] };
const dusk: Light = {
  sky: ['#7A62C6', '#F48C86', '#FFDC94'],
  sun: ['#FFD978', 0.52, 0.36, 128],
  land: [1, 0.76, 0.7],
  ruler: [1, 0.9, 0.86],
  battle: [0xffd6bc, 0xc98fb4],
};
const night: Light = {
  sky: ['#1D2766', '#33489C', '#6C8AD2'],
  sun: ['#E4ECFF', 0.52, 0.3, 122],
  land: [0.4, 0.5, 0.84],
  ruler: [0.74, 0.8, 1],
  stars: true,
  battle: [0x9ab0fa, 0x3a50a4],
};

/** Light of the n-th picture for a region's stage cards, from 0. */
export const lightOf = (picture: number): Light => [morning, dusk][picture % 3] ?? night;
