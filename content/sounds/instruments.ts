import type { Instrument } from '../../tools/steps/sounds/sound';

export const instruments: Record<string, Instrument> = {
  // Struck
  wood: {
    attack: 0.001,
    partials: [
      [1, 1, 0.07],
      [2.75, 0.35, 0.03],
    ],
    hiss: [0.15, 0.01],
  },
  stone: {
    attack: 0.001,
    partials: [
      [1, 0.8, 0.05],
      [1.62, 0.7, 0.04],
      [3.1, 0.5, 0.03],
    ],
    hiss: [0.3, 0.015],
  },
  marimba: {
    partials: [
      [1, 1, 0.7],
      [3.93, 0.28, 0.16],
      [9.2, 0.08, 0.05],
    ],
  },
  kalimba: {
    partials: [
      [1, 1, 1],
      [2, 0.12, 0.6],
      [5.4, 0.2, 0.12],
      [8.2, 0.06, 0.05],
    ],
  },
  bell: {
    partials: [
      [1, 1, 0.9],
      [2.76, 0.35, 0.4],
      [5.4, 0.14, 0.2],
      [8.93, 0.05, 0.08],
    ],
  },
  glass: {
    attack: 0.001,
    partials: [
      [1, 1, 0.22],
      [2.32, 0.3, 0.1],
      [4.9, 0.14, 0.05],
    ],
  },
  metal: {
    attack: 0.001,
    partials: [
      [1, 0.8, 0.5],
      [1.51, 0.6, 0.4],
      [2.63, 0.5, 0.3],
      [4.15, 0.35, 0.2],
      [6.8, 0.2, 0.1],
    ],
    hiss: [0.2, 0.02],
  },
  // Plucked
  harp: { wave: 'string', fade: 1.8, below: 6000 },
  guitar: { wave: 'string', fade: 0.9, below: 5500 },
  bass: {
    attack: 0.006,
    partials: [
      [1, 1, 1.1],
      [2, 0.5, 0.6],
      [3, 0.15, 0.3],
    ],
    release: 0.09,
  },
  // Blown and bowed
  flute: {
    attack: 0.05,
    release: 0.14,
    vibrato: [5.2, 0.005],
    partials: [
      [1, 1, 30],
      [2, 0.2, 30],
      [3, 0.07, 30],
    ],
  },
  horn: { wave: 'saw', spread: 0.0025, attack: 0.03, release: 0.12, below: [2600, 1300] },
  strings: { wave: 'saw', spread: 0.005, attack: 0.12, release: 0.35, below: 1500, vibrato: [5, 0.003] },
  lead: { wave: 'square', spread: 0.003, attack: 0.012, release: 0.1, below: [3400, 1700], vibrato: [5.6, 0.005] },
  // Without much pitch
  air: { wave: 'noise', attack: 0.06, release: 0.08, above: 700, below: [1500, 7000] },
  breath: { wave: 'noise', attack: 0.02, release: 0.1, above: 500, below: [5000, 900] },
  slap: { wave: 'noise', attack: 0.001, fade: 0.07, above: 500, below: 3600 },
  spark: { wave: 'noise', attack: 0.001, fade: 0.05, above: 3500 },
  blip: { wave: 'triangle', attack: 0.006, release: 0.05 },
  soft: { attack: 0.008, release: 0.06 },
  creak: { wave: 'saw', attack: 0.03, release: 0.04, vibrato: [23, 0.06], above: 350, below: 1700 },
  // Drums
  kick: { drop: [4.5, 0.06], fade: 0.28, hiss: [0.08, 0.01] },
  tom: { drop: [1.7, 0.1], fade: 0.45, hiss: [0.1, 0.03] },
  snare: { drop: [1.5, 0.03], fade: 0.11, hiss: [0.8, 0.16], above: 160, below: 7000 },
  rim: {
    attack: 0.001,
    partials: [
      [1, 1, 0.04],
      [1.9, 0.6, 0.03],
    ],
  },
  shaker: { wave: 'noise', attack: 0.014, fade: 0.08, above: 5200 },
  hat: { wave: 'noise', attack: 0.001, fade: 0.06, above: 7000 },
  cymbal: { wave: 'noise', attack: 0.003, fade: 1.3, above: 4500 },
  boom: { drop: [3, 0.2], fade: 1.5, hiss: [0.35, 0.3], below: 900 },
};
