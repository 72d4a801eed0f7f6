import type { Song } from '../../tools/steps/sounds/sound';

/** A calm walk through the forest: plucked strings, major. */
const home: Song = {
  tempo: 100,
  volume: 0.36,
  room: 0.35,
  players: {
    tune: { instrument: 'kalimba', volume: 0.5, side: 0.1 },
    second: { instrument: 'marimba', volume: 0.26, side: -0.35 },
    song: { instrument: 'flute', volume: 0.2, side: 0.2 },
    chime: { instrument: 'bell', volume: 0.14, side: 0.5 },
    guitar: { instrument: 'guitar', volume: 0.75, side: -0.25, octave: 3 },
    bass: { instrument: 'bass', volume: 0.4, octave: 2 },
    kick: { instrument: 'kick', volume: 0.3, octave: 2 },
    rim: { instrument: 'rim', volume: 0.14, side: 0.15, octave: 6 },
    shaker: { instrument: 'shaker', volume: 0.26, side: 0.4, octave: 4 },
  },
  order: 'A B C D',
  parts: {
    A: {
      chords: 'C | G | Am | F | C | G | F G | C',
      play: {
        tune: 'E5 - G5 - C6 - G5 E5 | D5 - G5 - B5 - A5 G5 | C5 E5 A5 - G5 E5 C5 - | A5 - G5 F5 E5 - D5 - | E5 - G5 - C6 - D6 C6 | B5 - G5 - D5 - G5 - | A5 - F5 A5 B5 - G5 B5 | C6 - - - . . G5 E5',
        guitar: '1 5 8 10 8 5 8 5',
        bass: '1 - - . 5 - 1 .',
        shaker: '. x . x . x . x',
      },
    },
    B: {
      chords: 'C | G | Am | F | C | G | F G | C',
      play: {
        tune: 'E5 - G5 - C6 - G5 E5 | D5 - G5 - B5 - D6 B5 | C6 B5 A5 - E5 - A5 - | A5 C6 A5 F5 G5 - F5 - | E5 - G5 - C6 - D6 E6 | D6 - B5 - G5 - B5 - | A5 - C6 A5 B5 - D6 B5 | C6 - - - G5 - . .',
        second:
          'C5 - E5 - G5 - E5 C5 | B4 - D5 - G5 - G5 D5 | A4 G4 E5 - C5 - E5 - | F5 A5 F5 C5 E5 - C5 - | C5 - E5 - G5 - G5 G5 | G5 - G5 - D5 - G5 - | F5 - A5 F5 G5 - G5 G5 | E5 - - - E5 - . .',
        guitar: '1 5 8 10 8 5 8 5',
        bass: '1 - - . 5 - 1 .',
        kick: 'x . . x x . . .',
        rim: '. . x . . . x .',
        shaker: 'x x x x x x x x',
      },
    },
    C: {
      chords: 'Am | Em | F | C | Dm | Am | F | G',
      play: {
        song: 'C6 - - B5 A5 - E5 - | G5 - - A5 B5 - - - | A5 - - G5 F5 - C5 - | E5 - G5 - E5 - - . | F5 - A5 - D6 - C6 A5 | C6 - E6 - C6 - A5 - | A5 C6 - A5 F5 - A5 - | G5 - B5 - D6 - - .',
        chime:
          '. . . . . . E6 A6 | . . . . . . G6 B6 | . . . . . . A6 C7 | . . . . G6 C7 E7 . | . . . . . . A6 D7 | . . . . . . E6 A6 | . . . . . . C7 A6 | . . . . D7 B6 G6 D7',
        guitar: '1 5 10 5 8 5 10 5',
        bass: '1 - - - 5 - - .',
        shaker: 'x . x . x . x .',
      },
    },
    D: {
      chords: 'C | G | Am | F | C | G | F G | C G',
      play: {
        tune: 'G5 - E5 G5 C6 - - E6 | D6 - B5 D6 G5 - - B5 | C6 - A5 C6 E6 - D6 C6 | A5 - C6 - A5 G5 F5 A5 | G5 - E5 G5 C6 - E6 G6 | D6 - B5 - G5 - D6 - | C6 - A5 - B5 - D6 - | C6 - G5 - E5 - D5 -',
        song: 'E5 - - - G5 - - - | G5 - - - D5 - - - | E5 - - - A5 - - - | F5 - - - C5 - - - | E5 - - - G5 - - - | G5 - - - B5 - - - | A5 - - - G5 - - - | E5 - - - - - . .',
        second:
          '. E5 . G5 . E5 . G5 | . D5 . G5 . D5 . G5 | . E5 . A5 . E5 . A5 | . F5 . A5 . F5 . A5 | . E5 . G5 . E5 . G5 | . D5 . G5 . D5 . G5 | . F5 . A5 . G5 . B5 | E5 . G5 . . . . .',
        guitar: '1 5 8 10 8 5 8 5',
        bass: '1 - 1 . 5 - 1 5',
        kick: 'x . . x x . . .',
        rim: '. . x . . . x .',
        shaker: 'x x x x x x x x',
      },
    },
  },
};

/** Running: drums, bass and a tune that pushes on. */
const battle: Song = {
  tempo: 130,
  volume: 0.32,
  room: 0.25,
  players: {
    tune: { instrument: 'lead', volume: 0.2, side: 0.1 },
    horn: { instrument: 'horn', volume: 0.26, side: -0.2 },
    strings: { instrument: 'strings', volume: 0.22, side: 0.3, octave: 4 },
    pulse: { instrument: 'marimba', volume: 0.3, side: -0.35, octave: 4 },
    bass: { instrument: 'bass', volume: 0.38, octave: 2 },
    kick: { instrument: 'kick', volume: 0.62, octave: 2 },
    snare: { instrument: 'snare', volume: 0.42, octave: 3 },
    tom: { instrument: 'tom', volume: 0.35, side: -0.2, octave: 2 },
    hat: { instrument: 'hat', volume: 0.32, side: 0.3, octave: 4 },
  },
  order: 'A B C D',
  parts: {
    A: {
      chords: 'Am | F | G | Em | Am | F | G | E',
      play: {
        pulse: '1 8 5 8 10 8 5 8 1 8 5 8 10 8 5 8',
        strings: '1+3+5 - - - - - - -',
        bass: '1 1 . 1 1 . 1 8',
        kick: 'x . . . x . . . x . . . x . x .',
        snare: '. . x . . . x .',
        hat: 'x x x x x x x x',
        tom: '. | . | . | . . . . . . A2 G2 | . | . | . | . . . . C3 A2 G2 E2',
      },
    },
    B: {
      chords: 'Am | F | G | Em | Am | F | G | E',
      play: {
        tune: 'A5 - - E5 A5 - B5 C6 | C6 - - A5 F5 - A5 - | B5 - - G5 D5 - G5 B5 | B5 - G5 - E5 - - . | A5 - - E5 A5 - B5 C6 | C6 - D6 C6 A5 - F5 - | D6 - - B5 G5 - B5 D6 | E6 - - - B5 - G#5 -',
        pulse: '1 8 5 8 10 8 5 8 1 8 5 8 10 8 5 8',
        bass: '1 1 . 1 1 . 1 8',
        kick: 'x . . . x . . . x . . . x . x .',
        snare: '. . x . . . x .',
        hat: 'x x x x x x x x',
      },
    },
    C: {
      chords: 'F | G | Am | Am | F | G | C | E',
      play: {
        horn: 'A4+C5 - - - F4+A4 - C5+F5 - | B4+D5 - - - G4+B4 - D5+G5 - | C5+E5 - - - - - B4+D5 C5+E5 | A4+C5 - - - - - - . | A4+C5 - - - F4+A4 - C5+F5 - | B4+D5 - - - G4+B4 - D5+G5 - | E5+G5 - - - D5+G5 - C5+E5 - | B4+E5 - - - G#4+B4 - - .',
        pulse: '1 . 5 . 8 . 5 . 10 . 8 . 5 . 8 .',
        strings: '1+5+8 - - - - - - -',
        bass: '1 - . 1 5 - 8 -',
        kick: 'x . . x . . x .',
        snare: '. . . . x . . .',
        hat: '. x . x . x . x',
        tom: '. | . | . | . . . . C3 C3 A2 A2 | . | . | . | C3 C3 A2 A2 G2 G2 E2 E2',
      },
    },
    D: {
      chords: 'Am | F | G | Em | Am | F | G | E',
      play: {
        tune: 'A5 - C6 - E6 - D6 C6 | C6 - A5 - F5 - A5 C6 | B5 - D6 - G6 - D6 B5 | B5 - - G5 E5 - G5 B5 | A5 - C6 - E6 - D6 C6 | F6 - E6 - C6 - A5 - | D6 - E6 D6 B5 - G5 - | G#5 - B5 - E6 - - .',
        horn: 'A4 - - - E4 - - - | F4 - - - C5 - - - | G4 - - - D5 - - - | E4 - - - B4 - - - | A4 - - - E5 - - - | F4 - - - C5 - - - | G4 - - - D5 - - - | E4 - - - G#4 - - .',
        pulse: '1 8 5 8 10 8 5 8 1 8 5 8 10 8 5 8',
        bass: '1 1 8 1 1 1 8 5',
        kick: 'x . . . x . . . x . . . x . x .',
        snare: '. . x . . . x . | . . x . . . x x',
        hat: 'x x x x x x x x x x x x x x x x',
      },
    },
  },
};

/** A boss comes near: low horns and heavy drums. */
const boss: Song = {
  tempo: 116,
  volume: 0.36,
  room: 0.4,
  players: {
    horn: { instrument: 'horn', volume: 0.52, side: -0.15 },
    strings: { instrument: 'strings', volume: 0.36, side: 0.25, octave: 4 },
    bell: { instrument: 'bell', volume: 0.22, side: 0.4 },
    bass: { instrument: 'bass', volume: 0.55, octave: 2 },
    tom: { instrument: 'tom', volume: 0.5, side: -0.1 },
    kick: { instrument: 'kick', volume: 0.6, octave: 2 },
    hat: { instrument: 'hat', volume: 0.3, side: 0.3, octave: 4 },
  },
  order: 'A B',
  parts: {
    A: {
      chords: 'Dm | Dm | Bb | A | Dm | Dm | Gm | A',
      play: {
        horn: 'D4 - - - . . D4 E4 | F4 - E4 - D4 - - . | D4 - - - F4 - - - | E4 - - - C#4 - - . | D4 - - - . . D4 E4 | F4 - G4 - A4 - - . | A#4 - A4 - G4 - - - | A4 - - - - - - .',
        strings: '1+5+8 - - - - - - -',
        bass: '1 1 . 1 . 1 1 .',
        tom: 'D2 . . D2 . . A2 . G2 . . G2 . F2 D2 .',
        kick: 'x . . . . . . . x . . . . . . .',
        hat: 'x . x . x . x .',
      },
    },
    B: {
      chords: 'Bb | C | Dm | Dm | Gm | Dm | A | A',
      play: {
        horn: 'F4+A#4 - - - D4+F4 - A#4+D5 - | G4+C5 - - - E4+G4 - C5+E5 - | A4+D5 - - - - - F4+A4 - | D4+F4 - - - - - - . | G4+A#4 - - - D5 - A#4 - | A4 - F4 - D4 - - - | E4+A4 - - - C#5+E5 - - - | A4+C#5 - - - - - - .',
        bell: '. . D6 . . . A5 . | . . E6 . . . G5 . | . . F6 . . . D6 . | . . A5 . F5 . D5 . | . . G6 . . . D6 . | . . F6 . . . A5 . | . . E6 . . . C#6 . | . . A5 . C#6 . E6 .',
        strings: '1+5+8 - - - - - - -',
        bass: '1 1 8 1 1 1 8 1',
        tom: 'D2 . D2 . A2 . D2 . G2 . G2 . F2 F2 D2 D2',
        kick: 'x . . . x . . . x . . . x . . .',
        hat: 'x x x x x x x x',
      },
    },
  },
};

/** Music by key. */
export const songs: Record<string, Song> = { a_bgm_main: home, a_bgm_game: battle, a_bgm_boss: boss };
