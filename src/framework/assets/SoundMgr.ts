import { type AudioClip, audio, releaseRemote, scheduler } from '../../engine';
import { log } from '../log';
import { setup } from '../setup';
import { assetMgr } from './AssetsMgr';
import { BaseRes } from './BaseRes';
import { BaseTickMgr, type Fetched, type Waiting } from './BaseTickMgr';

export class MP3Res extends BaseRes {
  constructor(
    url: string,
    /** Null if an effect could not be loaded. It is requested again once the entry has been freed. */
    public clip: AudioClip | null,
  ) {
    super(url);
  }

  protected override release(): void {
    if (this.clip) releaseRemote(this.clip);
    this.clip = null;
  }
}

/** Milliseconds within which the tick of a wheel does not start again. */
const TICK = 20;
/** Milliseconds that an effect may take to load. Later it is not played, because its cause has passed. */
const LATE = 1000;
/** Seconds between two sweeps. */
const SWEEP_SECONDS = 10;

/** Plays one track of music and any number of effects, by the keys of their files. Files that nobody would hear are not loaded. */
class SoundMgr extends BaseTickMgr<MP3Res> {
  override clearTime = 40_000;
  /** If true, an effect does not start again within `safeIndent` milliseconds. */
  safeModel = true;
  safeIndent = 100;
  /** Time of each effect's last start, by `performance.now`. */
  readonly #safeObj = new Map<string, number>();
  #musicMute = false;
  #effectMute = false;
  #musicVolume = 1;
  #effectVolume = 1;
  /** Runs in battles, too, which sweep no other cache: the music of the home page takes 20 MB. */
  readonly #sweep = (): void => this.onTickClearPkg();
  /** Key of the music requested last. */
  #bgmUrl = '';
  /** The music that is playing. */
  #bgm: { id: number; res: MP3Res } | null = null;
  /** Seconds after which music was interrupted by other music, by key. It goes on from there. */
  readonly #interrupted = new Map<string, number>();

  setMusicMute(mute: boolean): void {
    this.#musicMute = mute;
    this.#applyMusicVolume();
    if (!mute && this.#bgmUrl) this.playBGM(this.#bgmUrl);
    this.#restIfSilent();
  }

  /** Applies to effects that start from now on. */
  setEffectMute(mute: boolean): void {
    this.#effectMute = mute;
    this.#restIfSilent();
  }

  setMusicVolume(volume: number): void {
    this.#musicVolume = volume;
    this.#applyMusicVolume();
  }

  /** Applies to effects that start from now on. */
  setEffectVolume(volume: number): void {
    this.#effectVolume = volume;
  }

  /** `isMp3`: true for music, whose files have another format than effects. */
  loadMp3(key: string, isMp3: boolean, ...waiting: Waiting): void {
    const { remoteUtil } = setup;
    const start = (finish: Fetched<MP3Res>): void =>
      assetMgr.loadRemote<AudioClip>(isMp3 ? remoteUtil.getMp3Audio(key) : remoteUtil.getAudio(key), (_, clip) =>
        finish(() => (clip || !isMp3 ? new MP3Res(key, clip ?? null) : null)),
      );
    this.load(key, start, ...waiting);
  }

  /**
   * Replaces the present music once the new one is loaded, unless other music was requested meanwhile. The same music
   * goes on.
   */
  playBGM(key: string, volume = 1): void {
    this.#bgmUrl = key;
    if (this.#bgm?.res.url === key) return;
    if (this.#musicMute) {
      this.#endMusic();
      return;
    }
    const isWanted = (): boolean => !this.#musicMute && this.#bgmUrl === key && this.#bgm?.res.url !== key;
    const start = (): void => {
      if (isWanted()) this.#startMusic(key, volume);
    };
    const wait = (): void => {
      if (isWanted()) this.#endMusic();
    };
    this.loadMp3(key, true, start, wait, isWanted);
  }

  playEffect(key: string, volume = 1, indent = this.safeIndent): void {
    if (this.hasRes(key)) this.#startEffect(key, volume, indent);
    else if (!this.#effectMute) {
      const asked = performance.now();
      this.loadMp3(key, false, () => {
        if (performance.now() - asked < LATE) this.#startEffect(key, volume, indent);
      });
    }
  }

  /** Plays the tick of a turning wheel. All ticks are heard, because their pace tells its speed. */
  playTick(key: string): void {
    this.playEffect(key, 1, TICK);
  }

  stopMusic(): void {
    this.#bgmUrl = '';
    this.#endMusic();
    this.#interrupted.clear();
  }

  #endMusic(): void {
    if (!this.#bgm) return;
    this.#interrupted.set(this.#bgm.res.url, audio.played(this.#bgm.id));
    audio.stop(this.#bgm.id);
    this.#bgm.res.dec();
    this.#bgm = null;
  }

  /** Resumes sound, which browsers suspend until the player has touched the page. */
  ensurePlay(): void {
    if (audio.state !== 'suspended') return;
    setTimeout(async () => {
      log('audio', audio.state);
      await audio.resume();
      log('audio', audio.state);
    }, 10);
  }

  #startMusic(key: string, volume: number): void {
    const res = this.getRes(key);
    if (!res) return;
    this.#endMusic();
    const id = res.clip ? audio.play(res.clip, true, volume * this.#musicVolume, this.#interrupted.get(key)) : 0;
    this.#bgm = { id, res };
    this.ensurePlay();
    scheduler.schedule(this, this.#sweep, SWEEP_SECONDS);
  }

  #startEffect(key: string, volume: number, indent: number): void {
    if (this.#effectMute) return;
    const now = performance.now();
    if (this.safeModel) {
      if (now - indent <= (this.#safeObj.get(key) ?? Number.NEGATIVE_INFINITY)) return;
      this.#safeObj.set(key, now);
    }
    if (!this.resCache.get(key)?.clip) return;
    const res = this.getRes(key) as MP3Res & { clip: AudioClip };
    const id = audio.play(res.clip, false, this.#effectVolume * volume);
    audio.setEndCallback(id, () => res.dec());
    this.ensurePlay();
  }

  #restIfSilent(): void {
    audio.isResting = this.#musicMute && this.#effectMute;
  }

  #applyMusicVolume(): void {
    if (this.#bgm) audio.setVolume(this.#bgm.id, this.#musicMute ? 0 : this.#musicVolume);
  }
}

export const soundMgr = new SoundMgr();
