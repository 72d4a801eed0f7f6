import { context } from './context';

/** A sound that can be played any number of times. */
export class AudioClip {
  constructor(
    /** In seconds. */
    readonly duration: number,
    /** Null in headless runs, where nothing can be heard. */
    readonly buffer: AudioBuffer | null,
  ) {}

  static decode(bytes: Uint8Array): AudioClip | Promise<AudioClip> {
    const duration = durationOf(bytes);
    const audio = context();
    if (!audio) return new AudioClip(duration, null);
    return audio.decodeAudioData(bytes.slice().buffer).then((buffer) => new AudioClip(duration || buffer.duration, buffer));
  }
}

/** Length in seconds, from a WAV file's header or an MP3 file's tag; 0: unknown. */
function durationOf(bytes: Uint8Array): number {
  const start = String.fromCharCode(...bytes.subarray(0, 64));
  if (start.startsWith('RIFF') && bytes.length > 44) {
    const bytesPerSecond = new DataView(bytes.buffer, bytes.byteOffset).getUint32(28, true);
    return (bytes.length - 44) / bytesPerSecond;
  }
  const milliseconds = /^ID3.*TLEN.{7}(\d+)/s.exec(start)?.[1];
  return Number(milliseconds ?? 0) / 1000;
}
