import { type AudioClip, audio, releaseRemote, wallTime } from '../../engine';
import { log } from '../log';
import { setup } from '../setup';
import { assetMgr } from './AssetsMgr';
import { BaseRes } from './BaseRes';
import { BaseTickMgr, type Fetched, type Loaded } from './BaseTickMgr';

export class MP3Res extends BaseRes {
  constructor(
    url: string,
    /** Missing when the file could not be had; that is tried again once the entry has gone. */
    public clip: AudioClip | null,
  ) {
    super(url);
  }

  protected override release(): void {
    if (this.clip) releaseRemote(this.clip);
    this.clip = null;
  }
}

/** Plays one track of music and any number of effects, by the keys of their files. */
class SoundMgr extends BaseTickMgr<MP3Res> {
  override clearTime = 40_000;
  /** Holds each effect back that started less than `safeIndent` milliseconds ago. */
  safeModel = true;
  safeIndent = 100;
  readonly #started = new Map<string, number>();
  /** Keys of music, which lies in files of another kind than effects. */
  readonly #music = new Set<string>();
  #musicMute = false;
  #effectMute = false;
  #musicVolume = 1;
  #effectVolume = 1;
  /** The music asked for last. */
  #wanted = '';
  #playing: { id: number; res: MP3Res } | null = null;

  setMusicMute(mute: boolean): void {
    this.#musicMute = mute;
    this.#applyMusicVolume();
  }

  /** For effects that start from now on. */
  setEffectMute(mute: boolean): void {
    this.#effectMute = mute;
  }

  setMusicVolume(volume: number): void {
    this.#musicVolume = volume;
    this.#applyMusicVolume();
  }

  /** For effects that start from now on. */
  setEffectVolume(volume: number): void {
    this.#effectVolume = volume;
  }

  loadMp3(key: string, isMusic: boolean, done: Loaded): void {
    if (isMusic) this.#music.add(key);
    this.load(key, done);
  }

  /** Takes the place of the music that plays, once it is loaded and if nothing else was asked for meanwhile. */
  playBGM(key: string, volume = 1): void {
    this.#wanted = key;
    this.loadMp3(key, true, () => {
      if (this.#wanted === key) this.#startMusic(key, volume);
    });
  }

  playEffect(key: string, volume = 1): void {
    this.loadMp3(key, false, () => this.#startEffect(key, volume));
  }

  stopMusic(): void {
    if (!this.#playing) return;
    audio.stop(this.#playing.id);
    this.#playing.res.dec();
    this.#playing = null;
  }

  /** Browsers suspend sound until the player has touched the page. */
  ensurePlay(): void {
    if (audio.state !== 'suspended') return;
    setTimeout(async () => {
      log('audio', audio.state);
      await audio.resume();
      log('audio', audio.state);
    }, 10);
  }

  protected override fetch(key: string, done: Fetched<MP3Res>): void {
    const url = this.#music.has(key) ? setup.remoteUtil.getMp3Audio(key) : setup.remoteUtil.getAudio(key);
    assetMgr.loadRemote<AudioClip>(url, (_, clip) => done(() => new MP3Res(key, clip ?? null)));
  }

  #startMusic(key: string, volume: number): void {
    const res = this.getRes(key);
    if (!res) return;
    this.stopMusic();
    const id = res.clip ? audio.play(res.clip, true, volume * this.#musicVolume * (this.#musicMute ? 0 : 1)) : 0;
    this.#playing = { id, res };
    this.ensurePlay();
  }

  #startEffect(key: string, volume: number): void {
    const now = wallTime();
    if (this.safeModel) {
      if (now - this.safeIndent <= (this.#started.get(key) ?? 0)) return;
      this.#started.set(key, now);
    }
    if (!this.cache.get(key)?.clip) return;
    const res = this.getRes(key) as MP3Res & { clip: AudioClip };
    const id = audio.play(res.clip, false, this.#effectVolume * volume * (this.#effectMute ? 0 : 1));
    audio.setEndCallback(id, () => res.dec());
    this.ensurePlay();
  }

  #applyMusicVolume(): void {
    if (this.#playing) audio.setVolume(this.#playing.id, this.#musicMute ? 0 : this.#musicVolume);
  }
}

export const soundMgr = new SoundMgr();
