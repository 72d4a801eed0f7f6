import { instruments } from '../../../content/sounds/instruments';
import type { Instrument, Note, Pitch } from './sound';

export const RATE = 32000;
/** Natural logarithm of the factor by which a voice has to fade until it is inaudible. */
const SILENCE = Math.log(1000);

const steps: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };

/** Number of a tone in half tones above C0. */
export function toneNumber(name: string): number {
  const [, letter = '', sign, octave] = /^([A-G])([#b]?)(\d)$/.exec(name) ?? [];
  const step = steps[letter];
  if (step === undefined) throw new Error(`"${name}" is no pitch`);
  return Number(octave) * 12 + step + (sign === '#' ? 1 : sign === 'b' ? -1 : 0);
}

const frequency = (pitch: Pitch): number => (typeof pitch === 'number' ? pitch : 440 * 2 ** ((toneNumber(pitch) - 57) / 12));

const rendered = new Map<string, Float32Array>();

/** Samples of a note. Equal notes are rendered once. */
export function play(note: Pick<Note, 'instrument' | 'pitch' | 'length'>): Float32Array {
  const key = JSON.stringify([note.instrument, note.pitch, note.length]);
  const known = rendered.get(key);
  if (known) return known;
  const instrument = instruments[note.instrument];
  if (!instrument) throw new Error(`there is no instrument "${note.instrument}"`);
  const { pitch = 440, length } = note;
  const [from, to] = Array.isArray(pitch)
    ? [frequency(pitch[0]), frequency(pitch[1])]
    : [frequency(pitch as Pitch), frequency(pitch as Pitch)];
  const samples = voice(instrument, from, to, length);
  rendered.set(key, samples);
  return samples;
}

function voice(instrument: Instrument, from: number, to: number, length: number): Float32Array {
  const { attack = 0.002, release = 0.04, fade, partials } = instrument;
  // Notes that fade out by themselves ring on after their end. Others stop there.
  const ringing = partials ? Math.max(...partials.map((p) => p[2])) : (fade ?? 0);
  const seconds = ringing && !instrument.release ? ringing : length + release;
  const samples = new Float32Array(Math.ceil(seconds * RATE));
  if (partials)
    for (const [multiple, level, time] of partials) tone(samples, instrument, from * multiple, to * multiple, length, level, time);
  else {
    const copies = instrument.spread ? [1, 1 + instrument.spread, 1 - instrument.spread] : [1];
    for (const copy of copies) tone(samples, instrument, from * copy, to * copy, length, 1 / copies.length, fade);
  }
  if (instrument.hiss) {
    const [level, time] = instrument.hiss;
    tone(samples, { wave: 'noise' }, from, from, length, level, time);
  }
  filter(samples, instrument, length);
  const end = Math.min(samples.length, Math.round(length * RATE));
  for (let i = 0; i < samples.length; i++) {
    let level = Math.min(1, i / (attack * RATE));
    if (instrument.release && i > end) level *= Math.exp((-SILENCE * (i - end)) / (release * RATE));
    // Fades out the last hundredth of a second, so that the note does not end with a click.
    samples[i] = (samples[i] as number) * level * Math.min(1, (samples.length - i) / (0.01 * RATE));
  }
  return samples;
}

function tone(out: Float32Array, instrument: Instrument, from: number, to: number, length: number, level: number, fade?: number): void {
  const { wave = 'sine', vibrato, drop } = instrument;
  if (wave === 'string') {
    pluck(out, from, level, fade ?? 1);
    return;
  }
  const random = noise(Math.round(from) + 1);
  const glide = Math.log(to / from);
  const loss = fade ? Math.exp(-SILENCE / (fade * RATE)) : 1;
  let phase = 0;
  let loudness = level;
  for (let i = 0; i < out.length; i++) {
    const time = i / RATE;
    let pitch = glide ? from * Math.exp(glide * Math.min(1, time / length)) : from;
    if (drop && time < drop[1]) pitch *= 1 + (drop[0] - 1) * (1 - time / drop[1]) ** 2;
    if (vibrato) pitch *= 1 + vibrato[1] * Math.sin(2 * Math.PI * vibrato[0] * time) * Math.min(1, time * 4);
    const step = pitch / RATE;
    phase += step;
    if (phase >= 1) phase -= 1;
    out[i] = (out[i] as number) + loudness * shape(wave, phase, step, random);
    loudness *= loss;
  }
}

function shape(wave: Instrument['wave'], phase: number, step: number, random: () => number): number {
  if (wave === 'noise') return random();
  if (wave === 'triangle') return 1 - 4 * Math.abs(phase - 0.5);
  if (wave === 'saw') return 2 * phase - 1 - edge(phase, step);
  if (wave === 'square') return (phase < 0.5 ? 1 : -1) + edge(phase, step) - edge((phase + 0.5) % 1, step);
  return Math.sin(2 * Math.PI * phase);
}

/** Smooths the jump in a wave, which would otherwise sound harsh. */
function edge(phase: number, step: number): number {
  if (phase < step) {
    const t = phase / step;
    return t + t - t * t - 1;
  }
  if (phase > 1 - step) {
    const t = (phase - 1) / step;
    return t * t + t + t + 1;
  }
  return 0;
}

/** A plucked string: a short noise that circulates in a loop and loses its high frequencies. */
function pluck(out: Float32Array, pitch: number, level: number, fade: number): void {
  // Averaging two samples below adds a delay of half a sample.
  const period = RATE / pitch - 0.5;
  const size = Math.floor(period);
  const part = period - size;
  const random = noise(size);
  const line = new Float32Array(size + 1);
  let last = 0;
  for (let i = 0; i < line.length; i++) {
    last = last * 0.5 + random() * 0.5;
    line[i] = last;
  }
  // Removes the offset, which would click in an echo and where a song loops.
  const middle = line.reduce((sum, sample) => sum + sample, 0) / line.length;
  for (let i = 0; i < line.length; i++) line[i] = (line[i] as number) - middle;
  const loss = Math.exp(-SILENCE / (fade * pitch));
  let at = 0;
  let before = 0;
  for (let i = 0; i < out.length; i++) {
    const next = (at + 1) % line.length;
    const now = (line[at] as number) * part + (line[next] as number) * (1 - part);
    out[i] = (out[i] as number) + level * 2 * now;
    line[at] = loss * 0.5 * (now + before);
    before = now;
    at = next;
  }
}

/** Applies the high-pass and the low-pass filter of an instrument. */
function filter(samples: Float32Array, { above, below }: Instrument, length: number): void {
  if (below) {
    const [from, to] = typeof below === 'number' ? [below, below] : below;
    let one = 0;
    let two = 0;
    for (let i = 0; i < samples.length; i++) {
      const cut = from === to ? from : from * (to / from) ** Math.min(1, i / (length * RATE));
      const pass = 1 - Math.exp((-2 * Math.PI * cut) / RATE);
      one += pass * ((samples[i] as number) - one);
      two += pass * (one - two);
      samples[i] = two;
    }
  }
  if (above) {
    const pass = 1 - Math.exp((-2 * Math.PI * above) / RATE);
    let one = 0;
    for (let i = 0; i < samples.length; i++) {
      one += pass * ((samples[i] as number) - one);
      samples[i] = (samples[i] as number) - one;
    }
  }
}

/** Makes a generator of random numbers from −1 to 1. The same seed gives the same numbers. */
export function noise(seed: number): () => number {
  let state = (seed * 7919 + 17) >>> 0;
  return () => {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
    return state / 2147483648 - 1;
  };
}
