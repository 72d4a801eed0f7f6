let audio: AudioContext | null = null;
let output: AudioNode | undefined;

/** The page's sound output, or null where there is none. */
export function context(): AudioContext | null {
  if (!audio && typeof AudioContext !== 'undefined') audio = new AudioContext();
  return audio;
}

/** Common output of all sounds. It lowers the volume when many play at once, to avoid crackling. */
export function outlet(audio: AudioContext): AudioNode {
  if (!output) {
    output = new DynamicsCompressorNode(audio, { threshold: -6, knee: 0, ratio: 20, attack: 0.002, release: 0.15 });
    output.connect(audio.destination);
  }
  return output;
}
