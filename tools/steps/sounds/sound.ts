// How sounds are written down in content/sounds.

/** What a voice is made of. Times are seconds, frequencies Hz. */
export interface Instrument {
  /** 'string' is plucked, 'noise' has no pitch; 'sine' when left out. */
  wave?: 'sine' | 'triangle' | 'saw' | 'square' | 'string' | 'noise';
  /** Overtones of a sine: multiple of the pitch, loudness, time in which it fades away. */
  partials?: readonly (readonly [multiple: number, level: number, fade: number])[];
  /** Time in which the voice fades away by itself; without it the tone holds. */
  fade?: number;
  attack?: number;
  /** Time in which it dies down after the note's end. */
  release?: number;
  /** Swings per second, and how far, in parts of the pitch. */
  vibrato?: readonly [number, number];
  /** Only what lies above passes. */
  above?: number;
  /** Only what lies below passes; a pair glides from one to the other while the note lasts. */
  below?: number | readonly [number, number];
  /** A blow or a breath of noise: loudness, and the time in which it fades away. */
  hiss?: readonly [number, number];
  /** Begins at this multiple of the pitch and falls to it in this time, as drums do. */
  drop?: readonly [number, number];
  /** A second voice beside the pitch, in parts of it: a fuller tone. */
  spread?: number;
}

/** "C5", "F#4", "Bb3" or a frequency. */
export type Pitch = string | number;

export interface Note {
  instrument: string;
  /** A pair glides from one to the other. */
  pitch?: Pitch | readonly [Pitch, Pitch];
  /** When it begins; 0 when left out. */
  at?: number;
  length: number;
  /** 1 when left out. */
  volume?: number;
}

/** A sound that plays once. */
export interface Effect {
  notes: readonly Note[];
  /** Loudness of the highest peak, 0 to 1. */
  volume: number;
  /** How much room is heard around it, 0 to 1. */
  room?: number;
}

/** Who plays in a song. */
export interface Player {
  instrument: string;
  volume: number;
  /** −1 left to 1 right. */
  side?: number;
  /** From which the tones of a chord count. */
  octave?: number;
}

/**
 * Bars are parted by "|", and what stands in a bar shares its time evenly: a pitch, several joined by "+",
 * a number for that tone of the bar's chord (1, 3, 5, 8, 10, 12), "x" for a drum, "-" to hold on, "." to rest.
 * A player with fewer bars than chords begins anew.
 */
export interface SongPart {
  /** One or more for each bar: "C | Am | F G". */
  chords: string;
  play: Readonly<Record<string, string>>;
}

export interface Song {
  /** Quarters in a minute. */
  tempo: number;
  players: Readonly<Record<string, Player>>;
  parts: Readonly<Record<string, SongPart>>;
  /** Names of the parts, one after another; the last leads back to the first. */
  order: string;
  volume: number;
  room?: number;
}
