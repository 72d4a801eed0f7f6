import { guard } from '../core/guard';
import { phases } from '../core/Loop';
import { app } from '../scene/App';
import type { AudioClip } from './AudioClip';
import { context, outlet } from './context';

interface Voice {
  clip: AudioClip;
  loop: boolean;
  /** Seconds since the beginning of the clip; counted in frames, so that silent and headless sounds end as well. */
  played: number;
  onEnd?: () => void;
  source?: AudioBufferSourceNode;
  gain?: GainNode;
}

/** Maximum number of audible sounds. A cleared wave starts dozens, which would only be noise. */
const AUDIBLE = 24;
/** Sounds shorter than this vary in pitch. In seconds. */
const SHORT = 0.3;
/** Seconds that a loop leaves out at the beginning of its file. */
const LEAD = 0.1;
/** Seconds that a sound gets to ring out. It starts late after a page's first touch, and frames are no exact clock. */
const GRACE = 0.5;
/** Seconds in which music fades, because a sudden change of volume crackles. */
const FADE = 0.1;

/** Plays clips. Each playing sound has a number. */
class Audio {
  readonly #voices = new Map<number, Voice>();
  #last = 0;
  #paused = false;
  #isResting = false;

  /** True while the player has switched off all sound. The device's output then sleeps, which would use power for silence, too. */
  get isResting(): boolean {
    return this.#isResting;
  }

  set isResting(isResting: boolean) {
    if (isResting === this.#isResting) return;
    this.#isResting = isResting;
    if (isResting) void context()?.suspend();
    else void this.resume();
  }

  /** Starts a clip and returns its number. `from`: where it starts, in seconds; it then fades in. */
  play(clip: AudioClip, loop = false, volume = 1, from = 0): number {
    const voice: Voice = { clip, loop, played: from };
    const id = ++this.#last;
    const audio = context();
    if (audio && clip.buffer && (loop || this.#audible() < AUDIBLE)) {
      voice.gain = new GainNode(audio, { gain: from ? 0 : volume });
      // Short sounds vary in pitch, since many equal hits sound unpleasant.
      const playbackRate = clip.duration < SHORT ? 0.95 + 0.1 * Math.random() : 1;
      voice.source = new AudioBufferSourceNode(audio, { buffer: clip.buffer, loop, playbackRate });
      // The file repeats its beginning after the end of the music. So the loop can leave out the silence that MP3 files have at both ends.
      if (clip.buffer.duration > clip.duration) Object.assign(voice.source, { loopStart: LEAD, loopEnd: LEAD + clip.duration });
      voice.source.connect(voice.gain).connect(outlet(audio));
      voice.source.start(0, from % clip.duration);
    }
    this.#voices.set(id, voice);
    if (from) this.setVolume(id, volume);
    return id;
  }

  setVolume(id: number, volume: number): void {
    const gain = this.#voices.get(id)?.gain;
    gain?.gain.setTargetAtTime(volume, gain.context.currentTime, FADE / 5);
  }

  /** Seconds since the beginning of the clip, all rounds of a loop together. */
  played(id: number): number {
    return this.#voices.get(id)?.played ?? 0;
  }

  /** Runs `callback` once when the sound has ended, even if it was not audible. */
  setEndCallback(id: number, callback: () => void): void {
    const voice = this.#voices.get(id);
    if (voice) voice.onEnd = callback;
  }

  /** Ends a sound; its end callback does not run. */
  stop(id: number): void {
    const voice = this.#voices.get(id);
    if (!voice) return;
    if (voice.loop) this.setVolume(id, 0);
    this.#voices.delete(id);
    voice.source?.stop(voice.loop ? voice.source.context.currentTime + FADE : 0);
  }

  /** Pauses all sounds. Called when the app goes to the background. */
  pauseAll(): void {
    this.#paused = true;
    void context()?.suspend();
  }

  resumeAll(): void {
    this.#paused = false;
    void this.resume();
  }

  /** 'suspended' until the player has touched the page. */
  get state(): AudioContextState {
    return context()?.state ?? 'closed';
  }

  /** Asks the browser to let sound through; it only does inside a touch event. */
  async resume(): Promise<void> {
    if (!this.#paused && !this.#isResting) await context()?.resume();
  }

  advance(dt: number): void {
    if (this.#paused) return;
    for (const [id, voice] of this.#voices) {
      voice.played += dt;
      if (voice.loop || voice.played < voice.clip.duration + (voice.source ? GRACE : 0)) continue;
      this.stop(id);
      if (voice.onEnd) guard(voice.onEnd);
    }
  }

  #audible(): number {
    let count = 0;
    for (const voice of this.#voices.values()) if (voice.source && (voice.loop || voice.played < voice.clip.duration)) count++;
    return count;
  }
}

export const audio = new Audio();
phases.animate.push((dt) => audio.advance(dt));
app.events.on('hide', () => audio.pauseAll());
app.events.on('show', () => audio.resumeAll());
// Browsers let sound start only inside the event of a touch or a key. iPhones also stop it for calls, as 'interrupted'.
if (typeof AudioContext !== 'undefined')
  for (const event of ['pointerdown', 'pointerup', 'keydown']) window.addEventListener(event, () => audio.resume(), true);
