import { expect, test } from 'vitest';
import { instruments } from '../../../content/sounds/instruments';
import { mp3 } from './files';
import { mixEffect, mixSong } from './mix';
import type { Instrument, Note, Song } from './sound';
import { RATE } from './synth';

const names = ['C', 'C#', 'D', 'D#', 'E', 'F', 'F#', 'G', 'G#', 'A', 'A#', 'B'];

/** The tones from C2 to B6 that can be heard in a section, which is given in seconds. */
function heard(samples: Float32Array | undefined, from: number, to: number): string {
  const part = samples?.subarray(from * RATE, to * RATE).filter((_, i) => i % 4 === 0) ?? [];
  const tones = Array.from({ length: 60 }, (_, tone) => {
    const step = (4 * 2 * Math.PI * 440 * 2 ** ((tone - 33) / 12)) / RATE;
    let [x, y] = [0, 0];
    for (const [i, sample] of part.entries()) {
      // Faded in and out, so that the cut itself is not heard.
      const faded = sample * (1 - Math.cos((2 * Math.PI * i) / part.length));
      x += faded * Math.cos(i * step);
      y += faded * Math.sin(i * step);
    }
    return Math.hypot(x, y) / Math.max(1, part.length);
  });
  return tones.flatMap((level, tone) => (level > 0.03 ? `${names[tone % 12]}${2 + Math.floor(tone / 12)}` : [])).join('+');
}

test('a song plays the tones of its chords in the order of its parts', () => {
  instruments.pipe = {};
  const song: Song = {
    tempo: 120,
    volume: 0.8,
    players: { tune: { instrument: 'pipe', volume: 1, side: -1 }, bass: { instrument: 'pipe', volume: 1, side: 1, octave: 3 } },
    order: 'A B A',
    parts: {
      A: { chords: 'C | Am F', play: { tune: '1 3 - . | 3 8 5 D4+Bb4', bass: '1 10' } },
      B: { chords: 'G', play: { tune: 'F#4 .' } },
    },
  };
  const [left, right] = mixSong(song);
  const quarters = (channel?: Float32Array) => Array.from({ length: 20 }, (_, i) => heard(channel, i / 2 + 0.1, i / 2 + 0.45)).join(' ');
  const [tune, bass] = ['C4 E4 E4  C5 A5 C5 D4+A#4', 'C3 C3 E4 E4 A3 A3 A4 A4'];
  expect(quarters(left)).toBe(`${tune} F#4 F#4   ${tune}`);
  expect(quarters(right)).toBe(`${bass}     ${bass}`);
  expect(left?.length).toBe(10 * RATE);
  // In a room the first rest is not silent.
  const [echo] = mixSong({ ...song, room: 0.5 });
  expect([heard(left, 1.55, 1.7), heard(echo, 1.55, 1.7)]).toEqual(['', 'E4']);
  // A jump from one sample to the next would be heard as a click.
  expect(Math.max(...(left ?? []).map((sample, i) => Math.abs(sample - (left?.[i - 1] ?? sample))))).toBeLessThan(0.2);
});

test.each<[Instrument, early: string, late: string, after: string]>([
  [{}, 'C4', 'C4', ''],
  [
    {
      partials: [
        [1, 1, 9],
        [3, 0.5, 0.4],
      ],
    },
    'C4+G5',
    'C4',
    'C4',
  ],
  [{ fade: 0.4 }, 'C4', '', ''],
  [{ release: 1 }, 'C4', 'C4', 'C4'],
  [{ wave: 'triangle' }, 'C4', 'C4', ''],
  [{ wave: 'square' }, 'C4+G5', 'C4+G5', ''],
  [{ wave: 'saw' }, 'C4+C5+G5+C6+G6', 'C4+C5+G5+C6+G6', ''],
  [
    {
      partials: [
        [1, 0.2, 9],
        [6, 0.5, 9],
      ],
      above: 3000,
    },
    'G6',
    'G6',
    'G6',
  ],
  [{ wave: 'saw', below: [300, 3000] }, 'C4+C5', 'C4+C5+G5+C6', ''],
  [{ wave: 'string', fade: 2 }, 'C4+G5+C6+G6', '', ''],
  [{ drop: [2, 0.4] }, 'F4+F#4+G4+G#4+A4+A#4', 'C4', ''],
  [{ vibrato: [5, 0.05] }, 'B3+C4', 'B3+C4+C#4', ''],
  [{ wave: 'noise' }, '', '', ''],
  [{ spread: 0.06 }, 'B3+C4+C#4', 'B3+C4+C#4', ''],
])('an instrument with %o sounds like that', (instrument, ...tones) => {
  const name = JSON.stringify(instrument);
  instruments[name] = instrument;
  const [samples] = mixEffect({ notes: [{ instrument: name, pitch: 'C4', length: 1 }], volume: 0.8 });
  expect([heard(samples, 0, 0.2), heard(samples, 0.7, 0.95), heard(samples, 1.1, 1.3)]).toEqual(tones);
  // Around zero, or loudspeakers click.
  expect(Math.abs(samples?.reduce((sum, sample) => sum + sample / samples.length, 0) ?? 1)).toBeLessThan(0.02);
});

test('an effect plays its notes at their times, glides between two tones, and rings on in a room', () => {
  Object.assign(instruments, { pipe: {}, string: { wave: 'string', fade: 2 } });
  const notes: Note[] = [
    { instrument: 'pipe', pitch: 'E4', length: 0.3 },
    { instrument: 'pipe', pitch: ['C5', 'C6'], at: 0.4, length: 0.3 },
    { instrument: 'string', pitch: 'C6', at: 0.8, length: 0.3 },
  ];
  const [samples] = mixEffect({ notes, volume: 0.8 });
  expect([heard(samples, 0.1, 0.3), heard(samples, 0.4, 0.42), heard(samples, 0.66, 0.69), heard(samples, 0.8, 1)]).toEqual([
    'E4',
    expect.stringContaining('C5'),
    expect.stringContaining('B5'),
    'C6',
  ]);
  const after = [0, 0.5].map((room) => heard(mixEffect({ notes: notes.slice(0, 1), volume: 0.8, room })[0], 0.35, 0.5));
  expect(after).toEqual(['', 'E4']);
});

test('after the end of a song its beginning follows, so that players can loop it without a gap', async () => {
  const song = new Float32Array(2 * RATE).map((_, i) => (i < 0.2 * RATE ? Math.sin(i / 7) / 2 : 0));
  const file = await mp3([song, song]);
  // A second takes 12,000 bytes, and those of silence are nearly all the same.
  const isLoud = (from: number, to: number) => new Set(file.subarray(from * 12_000, to * 12_000)).size > 80;
  expect([isLoud(0.05, 0.15), isLoud(1, 1.1), isLoud(2.05, 2.15)]).toEqual([true, false, true]);
});
