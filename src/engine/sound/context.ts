let audio: AudioContext | null = null;

/** The page's sound output, or null where there is none. */
export function context(): AudioContext | null {
  if (!audio && typeof AudioContext !== 'undefined') {
    audio = new AudioContext();
    // Browsers let sound start only inside the event of a touch or a key.
    const wake = (): void => {
      if (audio?.state === 'suspended' && !document.hidden) void audio.resume();
    };
    for (const event of ['pointerdown', 'pointerup', 'keydown']) window.addEventListener(event, wake, true);
  }
  return audio;
}
