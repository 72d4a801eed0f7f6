import { context } from './context';

/** A sound that can be played any number of times. */
export class AudioClip {
  constructor(
    /** In seconds. */
    readonly duration: number,
    /** Missing where nothing can be heard. */
    readonly buffer: AudioBuffer | null,
  ) {}

  /** A file that cannot be decoded is silent, but lasts as long as it says. */
  static decode(url: string, bytes: Uint8Array): AudioClip | Promise<AudioClip> {
    const silent = (): AudioClip => new AudioClip(durationOf(bytes), null);
    const audio = context();
    if (!audio) return silent();
    return audio.decodeAudioData(bytes.slice().buffer).then(
      (buffer) => new AudioClip(buffer.duration, buffer),
      () => {
        console.warn(`${url} cannot be played`);
        return silent();
      },
    );
  }
}

const rates = [0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320, 0];

/** Length of a WAV file or of an MP3 file with a constant bit rate; 0 for anything else. */
function durationOf(bytes: Uint8Array): number {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  if (view.byteLength > 44 && view.getUint32(0) === 0x52494646) return (view.byteLength - 44) / view.getUint32(28, true);
  if (view.byteLength > 4 && view.getUint16(0) >= 0xffe0) {
    const rate = rates[view.getUint8(2) >> 4] ?? 0;
    return rate ? (view.byteLength * 8) / (rate * 1000) : 0;
  }
  return 0;
}
