import type { Effect, Song } from './sound';
import { play, RATE, toneNumber } from './synth';

/** The left and the right channel. Effects have a single channel. */
export type Channels = Float32Array[];

function add(out: Float32Array, samples: Float32Array, at: number, volume: number): void {
  const start = Math.round(at * RATE);
  for (let i = 0; i < samples.length; i++) {
    // Songs loop, so notes that ring beyond the end continue at the beginning.
    const to = (start + i) % out.length;
    out[to] = (out[to] as number) + (samples[i] as number) * volume;
  }
}

export function mixEffect(effect: Effect): Channels {
  const voices = effect.notes.map((note) => ({ samples: play(note), at: note.at ?? 0, volume: note.volume ?? 1 }));
  const tail = effect.room ? 0.35 : 0;
  const end = Math.max(...voices.map(({ samples, at }) => at + samples.length / RATE));
  const out = new Float32Array(Math.ceil((end + tail) * RATE) + 1);
  for (const { samples, at, volume } of voices) add(out, samples, at, volume);
  const mixed = effect.room ? inRoom(out, effect.room, 0) : out;
  level([mixed], effect.volume);
  return [trimmed(mixed)];
}

/** Removes the silence at the end. */
function trimmed(samples: Float32Array): Float32Array {
  let end = samples.length;
  while (end > 1 && Math.abs(samples[end - 1] as number) < 0.002) end--;
  const cut = samples.slice(0, end);
  const soft = Math.min(end, Math.round(0.008 * RATE));
  for (let i = 0; i < soft; i++) cut[end - 1 - i] = (cut[end - 1 - i] as number) * (i / soft);
  return cut;
}

export function mixSong(song: Song): Channels {
  const bar = 240 / song.tempo;
  const parts = song.order.split(' ').map((name) => {
    const part = song.parts[name];
    if (!part) throw new Error(`the song has no part "${name}"`);
    return { ...part, bars: bars(part.chords) };
  });
  // Rounded to whole milliseconds, because the file's tag holds the length in milliseconds.
  const milliseconds = Math.round(parts.reduce((sum, part) => sum + part.bars.length, 0) * bar * 1000);
  const length = (milliseconds * RATE) / 1000;
  const out = [new Float32Array(length), new Float32Array(length)] as const;
  let begin = 0;
  for (const part of parts) {
    for (const [name, text] of Object.entries(part.play)) {
      const player = song.players[name];
      if (!player) throw new Error(`nobody plays "${name}"`);
      const { instrument, volume, side = 0, octave = 4 } = player;
      for (const note of notesOf(bars(text), part.bars, octave)) {
        const samples = play({ instrument, pitch: note.pitch, length: +(note.length * bar).toFixed(4) });
        const at = (begin + note.at) * bar;
        add(out[0], samples, at, volume * Math.sqrt((1 - side) / 2));
        add(out[1], samples, at, volume * Math.sqrt((1 + side) / 2));
      }
    }
    begin += part.bars.length;
  }
  const mixed = song.room ? out.map((channel, i) => inRoom(channel, song.room ?? 0, i, true)) : [...out];
  level(mixed, song.volume);
  return mixed;
}

const bars = (text: string): string[] => text.split('|').map((bar) => bar.trim());

interface Played {
  /** Start and length of the note in bars. */
  at: number;
  length: number;
  pitch: string;
}

function notesOf(text: string[], chords: string[], octave: number): Played[] {
  const notes: Played[] = [];
  let held: Played[] = [];
  for (const [index, chordText] of chords.entries()) {
    const signs = (text[index % text.length] as string).split(/\s+/);
    const chord = chordText.split(/\s+/);
    for (const [i, sign] of signs.entries()) {
      const length = 1 / signs.length;
      if (sign === '-') {
        for (const note of held) note.length += length;
        continue;
      }
      held = [];
      if (sign === '.') continue;
      const root = chord[Math.floor((i * chord.length) / signs.length)] as string;
      held = sign.split('+').map((one) => ({ at: index + i * length, length, pitch: pitchOf(one, root, octave) }));
      notes.push(...held);
    }
  }
  return notes;
}

const names = ['C', 'C#', 'D', 'D#', 'E', 'F', 'F#', 'G', 'G#', 'A', 'A#', 'B'];

function pitchOf(sign: string, chord: string, octave: number): string {
  if (sign === 'x') return `C${octave}`;
  if (!/^\d+$/.test(sign)) return sign;
  const [, root = '', minor] = /^([A-G][#b]?)(m?)$/.exec(chord) ?? [];
  if (!root) throw new Error(`"${chord}" is no chord`);
  const third = minor ? 3 : 4;
  const above: Record<string, number> = { 1: 0, 3: third, 5: 7, 8: 12, 10: 12 + third, 12: 19 };
  const distance = above[sign];
  if (distance === undefined) throw new Error(`"${sign}" is no tone of a chord`);
  const tone = toneNumber(`${root}${octave}`) + distance;
  return `${names[tone % 12]}${Math.floor(tone / 12)}`;
}

/** Scales the highest peak to `volume`. Single peaks far above the others are softened. */
function level(channels: Channels, volume: number): void {
  let power = 0;
  let peak = 1e-9;
  let count = 0;
  for (const channel of channels)
    for (const sample of channel) {
      if (!sample) continue;
      power += sample * sample;
      peak = Math.max(peak, Math.abs(sample));
      count++;
    }
  const loud = Math.min(peak, 4.5 * Math.sqrt(power / Math.max(1, count)));
  for (const channel of channels)
    for (let i = 0; i < channel.length; i++) channel[i] = (volume * Math.tanh((channel[i] as number) / loud)) / Math.tanh(peak / loud);
}

const combs = [1116, 1188, 1277, 1356, 1422, 1491];
const spreads = [225, 341, 441, 556];

/** Adds the echo of a small room. `endless`: the song loops, so the echo of its end is heard at the beginning. */
function inRoom(dry: Float32Array, amount: number, channel: number, endless = false): Float32Array {
  const wet = new Float32Array(dry.length);
  const scale = RATE / 44100;
  const lead = endless ? Math.min(dry.length, 2 * RATE) : 0;
  for (const delay of combs) {
    const line = new Float32Array(Math.round((delay + channel * 23) * scale));
    let soft = 0;
    for (let i = -lead, at = 0; i < dry.length; i++, at = (at + 1) % line.length) {
      const echo = line[at] as number;
      soft = echo * 0.75 + soft * 0.25;
      line[at] = (dry[i < 0 ? i + dry.length : i] as number) + soft * 0.78;
      if (i >= 0) wet[i] = (wet[i] as number) + echo / combs.length;
    }
  }
  for (const delay of spreads) {
    const line = new Float32Array(Math.round((delay + channel * 23) * scale));
    for (let i = 0, at = 0; i < wet.length; i++, at = (at + 1) % line.length) {
      const echo = line[at] as number;
      line[at] = (wet[i] as number) + echo * 0.5;
      wet[i] = echo - (wet[i] as number) * 0.5;
    }
  }
  for (let i = 0; i < dry.length; i++) wet[i] = (dry[i] as number) + (wet[i] as number) * amount;
  return wet;
}
