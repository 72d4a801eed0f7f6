import { createMp3Encoder } from 'wasm-media-encoders';
import type { Channels } from './mix';
import { RATE } from './synth';

/** Highest value of a sample, and what it is multiplied by to fill 16 bits. Finer steps cannot be heard, but do not compress. */
const HIGHEST = 2047;
const STEP = 16;

/** Encodes a WAV file with one channel of 16 bits. */
export function wav(samples: Float32Array): Uint8Array {
  const file = Buffer.alloc(44 + samples.length * 2);
  file.write('RIFF', 0);
  file.writeUInt32LE(36 + samples.length * 2, 4);
  file.write('WAVEfmt ', 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(RATE, 24);
  file.writeUInt32LE(RATE * 2, 28);
  file.writeUInt16LE(2, 32);
  file.writeUInt16LE(16, 34);
  file.write('data', 36);
  file.writeUInt32LE(samples.length * 2, 40);
  samples.forEach((sample, i) => {
    file.writeInt16LE(STEP * Math.round(Math.max(-1, Math.min(1, sample)) * HIGHEST), 44 + i * 2);
  });
  return file;
}

/** Seconds of the beginning that are repeated after the end, so that a player can loop the song without a gap. */
const OVERLAP = 0.2;

/** Encodes an MP3 file. A tag holds the exact length of the song, because encoders add silence at both ends. */
export async function mp3(channels: Channels): Promise<Uint8Array> {
  const encoder = await createMp3Encoder();
  encoder.configure({ sampleRate: RATE, channels: 2, bitrate: 96 });
  const length = channels[0]?.length ?? 0;
  const longer = channels.map((channel) => {
    const samples = new Float32Array(length + OVERLAP * RATE);
    samples.set(channel);
    samples.set(channel.subarray(0, OVERLAP * RATE), length);
    return samples;
  });
  const body = Buffer.from(encoder.encode(longer as [Float32Array, Float32Array]));
  const end = Buffer.from(encoder.finalize());
  return Buffer.concat([lengthTag((length * 1000) / RATE), body, end]);
}

/** An ID3 tag with a single frame, TLEN: the length in milliseconds. */
function lengthTag(milliseconds: number): Buffer {
  const text = String(Math.round(milliseconds));
  const tag = Buffer.alloc(21 + text.length);
  tag.write('ID3\x03', 0, 'latin1');
  tag.writeUInt8(11 + text.length, 9);
  tag.write('TLEN', 10, 'latin1');
  tag.writeUInt32BE(1 + text.length, 14);
  tag.write(text, 21, 'latin1');
  return tag;
}
