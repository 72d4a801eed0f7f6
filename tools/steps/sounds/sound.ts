// Format of the sounds in content/sounds.

/** The sound of an instrument. Times are in seconds, frequencies in Hz. */
export interface Instrument {
  /** 'string' is plucked, 'noise' has no pitch. Default: 'sine'. */
  wave?: 'sine' | 'triangle' | 'saw' | 'square' | 'string' | 'noise';
  /** Overtones of a sine: multiple of the pitch, volume, and time in which it fades out. */
  partials?: readonly (readonly [multiple: number, level: number, fade: number])[];
  /** Time in which a note fades out by itself. Default: it holds until its end. */
  fade?: number;
  attack?: number;
  /** Time in which a note fades out after its end. */
  release?: number;
  /** Swings per second, and their size as a share of the pitch. */
  vibrato?: readonly [number, number];
  /** High-pass filter: frequencies below this value are removed. */
  above?: number;
  /** Low-pass filter: frequencies above this value are removed. A pair glides from one value to the other during the note. */
  below?: number | readonly [number, number];
  /** Noise at the beginning of a note: volume, and time in which it fades out. */
  hiss?: readonly [number, number];
  /** The note begins at this multiple of its pitch and falls to the pitch in this time, as drums do. */
  drop?: readonly [number, number];
  /** Adds two voices that are higher and lower by this share of the pitch, for a fuller tone. */
  spread?: number;
}

/** "C5", "F#4", "Bb3" or a frequency. */
export type Pitch = string | number;

export interface Note {
  instrument: string;
  /** A pair glides from the first pitch to the second. */
  pitch?: Pitch | readonly [Pitch, Pitch];
  /** Start of the note in seconds. Default: 0. */
  at?: number;
  length: number;
  /** Default: 1. */
  volume?: number;
}

/** A sound that plays once. */
export interface Effect {
  notes: readonly Note[];
  /** Loudness of the highest peak, 0 to 1. */
  volume: number;
  /** Strength of the echo, 0 to 1. */
  room?: number;
}

/** An instrument of a song and how it is played. */
export interface Player {
  instrument: string;
  volume: number;
  /** Stereo position: −1 left to 1 right. */
  side?: number;
  /** Octave of the chord's root, from which its tones are counted. */
  octave?: number;
}

/**
 * A part of a song. Bars are separated by "|". The signs of a bar share its time evenly: a pitch, several joined by "+",
 * a number for a tone of the bar's chord (1, 3, 5, 8, 10, 12), "x" for a drum, "-" to hold the note, "." for a rest.
 * A player with fewer bars than chords repeats them.
 */
export interface SongPart {
  /** Chords, one or more for each bar: "C | Am | F G". */
  chords: string;
  play: Readonly<Record<string, string>>;
}

export interface Song {
  /** Quarter notes per minute. */
  tempo: number;
  players: Readonly<Record<string, Player>>;
  parts: Readonly<Record<string, SongPart>>;
  /** Names of the parts in the order of playing. The song loops. */
  order: string;
  volume: number;
  room?: number;
}
