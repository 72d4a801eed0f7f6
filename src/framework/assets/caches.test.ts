import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { readBuilt } from '../../content.fixture';
import { AudioClip, audio, setFileReader, step } from '../../engine';
import { setup } from '../setup';
import { assetMgr } from './AssetsMgr';
import { caches } from './BaseTickMgr';
import { mcMgr } from './McMgr';
import { pkgMgr } from './PkgMgr';
import { soundMgr } from './SoundMgr';
import { spineMgr } from './SpineMgr';
import { textureMgr } from './TextureMgr';

/** Header of a PNG file of 64 by 32 pixels. */
const png = new Uint8Array(32);
new DataView(png.buffer).setUint32(0, 0x89504e47);
new DataView(png.buffer).setUint32(16, 64);
new DataView(png.buffer).setUint32(20, 32);

const frame = (x: number): string =>
  `<dict><key>spriteOffset</key><string>{0,0}</string><key>spriteSourceSize</key><string>{32,32}</string>
  <key>textureRect</key><string>{{${x},0},{32,32}}</string><key>textureRotated</key><false/></dict>`;
const plist = `<plist><dict><key>frames</key><dict><key>b.png</key>${frame(0)}<key>a.png</key>${frame(32)}</dict></dict></plist>`;

/** A WAV file with one second of silence. */
const wav = new Uint8Array(44 + 1000);
new DataView(wav.buffer).setUint32(0, 0x52494646);
new DataView(wav.buffer).setUint32(28, 1000, true);

/** Extensions of files, by part of the function that names their address. */
const kinds = [
  ['Plist', 'plist'],
  ['Mp3Audio', 'mp3'],
  ['Audio', 'wav'],
] as const;

let fetched: string[] = [];
let broken = '';

beforeEach(() => {
  vi.useFakeTimers({ now: 1_000_000 });
  vi.spyOn(console, 'log').mockImplementation(() => {});
  setup.remoteUtil = new Proxy(setup.remoteUtil, {
    get: (_, name) => (key: string) => `/${key}.${kinds.find(([part]) => String(name).includes(part))?.[1] ?? 'png'}`,
  });
  fetched = [];
  broken = '';
  setFileReader((url) => {
    fetched.push(url);
    if (url.includes(broken || '\n')) throw new Error('no such file');
    return url.endsWith('png') ? png : /(mp3|wav)$/.test(url) ? wav : new TextEncoder().encode(plist);
  });
});

afterEach(() => {
  soundMgr.stopMusic();
  // Pictures last, since other entries still give theirs up.
  for (const cache of [...caches].reverse()) cache.reset();
  setFileReader();
  vi.restoreAllMocks();
  vi.useRealTimers();
});

/** Lets `ms` pass, then frees unused entries. */
function pass(ms: number): void {
  vi.advanceTimersByTime(ms);
  assetMgr.onTickClearPkg();
}

test('requests for a clip share one download, and clip and picture are released one after the other', () => {
  const done: string[] = [];
  mcMgr.loadMc('boom', () => done.push('first'));
  mcMgr.loadMc('boom', () => done.push('second'));
  mcMgr.afterLoads(() => done.push('all'));
  expect(done).toEqual([]);
  step(1 / 60);
  expect([done, fetched.length]).toEqual([['first', 'second', 'all'], 2]);
  const clip = mcMgr.getRes('boom');
  expect(clip?.atlas.getSpriteFrames().map((f) => [f.name, f.rect.x])).toEqual([
    ['b.png', 0],
    ['a.png', 32],
  ]);
  pass(60_000);
  mcMgr.remove('boom');
  pass(10_000);
  expect(mcMgr.size).toBe(1);
  pass(1);
  expect([mcMgr.size, textureMgr.size]).toEqual([0, 1]);
  pass(10_001);
  expect(textureMgr.size).toBe(0);
  mcMgr.loadMc('boom', () => {});
  step(1 / 60);
  expect(fetched).toHaveLength(4);
});

test('skeletons are shared, keep their picture, and can be requested again after a failure', () => {
  const heard: string[] = [];
  const load = (): void =>
    spineMgr.loadSpine(
      'hero/300',
      () => heard.push('here'),
      () => heard.push('failed'),
    );
  vi.spyOn(console, 'error').mockImplementation(() => {});
  setFileReader((url) => {
    if (url.includes(broken || '\n')) throw new Error('no such file');
    return readBuilt(`/zh_cn/spine${url}`);
  });
  setup.remoteUtil = new Proxy(setup.remoteUtil, {
    get: (_, name) => (key: string) => `/${key}.${String(name).replace('getSpine', '').toLowerCase()}`,
  });
  broken = '.skel';
  load();
  step(1 / 60);
  broken = '';
  load();
  load();
  step(1 / 60);
  expect(heard).toEqual(['failed', 'here', 'here']);
  const [first, second] = [spineMgr.getSpine('hero/300'), spineMgr.getSpine('hero/300')];
  expect(first?.getSkelData()?.animations.length).toBeGreaterThan(0);
  expect(second?.getSkelData()).toBe(first?.getSkelData());
  spineMgr.remove('hero/300');
  pass(20_000);
  expect([spineMgr.size, textureMgr.size]).toEqual([1, 1]);
  spineMgr.remove('hero/300');
  pass(10_001);
  pass(10_001);
  expect([spineMgr.size, textureMgr.size, first?.getSkelData()]).toEqual([0, 0, null]);
});

test('above 150 MB of pictures the longest unused packages leave first, and never an open one or the last', () => {
  const page = png.slice();
  new DataView(page.buffer).setUint32(16, 4000);
  new DataView(page.buffer).setUint32(20, 4000);
  setFileReader((url) => {
    const name = /(\w)\.bin/.exec(url)?.[1];
    return name ? new TextEncoder().encode(JSON.stringify({ name, pages: [`${name}.png`], pictures: {}, components: [] })) : page;
  });
  setup.remoteUtil = new Proxy(setup.remoteUtil, { get: (_, kind) => (key: string) => `/${key}.${String(kind).slice(3).toLowerCase()}` });
  const open = (name: string): void => {
    pkgMgr.loadPkg(name, () => {});
    step(1 / 60);
    step(1 / 60);
    vi.advanceTimersByTime(2000);
  };
  open('A');
  for (const name of ['B', 'C', 'D', 'E']) {
    open(name);
    pkgMgr.remove(name);
  }
  open('F');
  expect(['A', 'B', 'C', 'D', 'E', 'F'].filter((name) => pkgMgr.hasRes(name))).toEqual(['A', 'D', 'E', 'F']);
  expect(textureMgr.size).toBe(4);
  // While there is room, pictures wait for their next use.
  textureMgr.loadRes('/sign.png', () => textureMgr.getTex('/sign.png'));
  step(1 / 60);
  textureMgr.remove('/sign.png');
  expect(textureMgr.hasRes('/sign.png')).toBe(true);
});

test('a package without one of its pictures counts as failed, and can be loaded later', () => {
  const answers: boolean[] = [];
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  setFileReader((url) => {
    if (url.includes(broken || '\n')) throw new Error('no such file');
    return url.includes('.bin')
      ? new TextEncoder().encode(JSON.stringify({ id: 'packageA', name: 'A', pages: ['one', 'two'], pictures: {}, components: [] }))
      : png;
  });
  setup.remoteUtil = new Proxy(setup.remoteUtil, { get: (_, kind) => (key: string) => `/${key}.${String(kind).slice(3).toLowerCase()}` });
  for (const file of ['two', '']) {
    broken = file;
    pkgMgr.loadPkg('A', (failed) => answers.push(failed));
    step(1 / 60);
    step(1 / 60);
  }
  expect([answers, pkgMgr.hasRes('A')]).toEqual([[true, false], true]);
});

test('a failed load is tried again', () => {
  const done = vi.fn();
  broken = 'plist';
  mcMgr.loadMc('boom', done);
  step(1 / 60);
  broken = '';
  mcMgr.loadMc('boom', done);
  step(1 / 60);
  expect(done).toHaveBeenCalledOnce();
  expect(textureMgr.getTex('/boom.png')?.count).toBe(2);
});

test('the music requested last plays, and muted music stays muted at any volume', () => {
  const play = vi.spyOn(audio, 'play');
  const volume = vi.spyOn(audio, 'setVolume');
  soundMgr.playBGM('battle');
  step(1 / 60);
  soundMgr.playBGM('home');
  soundMgr.playBGM('battle');
  step(1 / 60);
  expect(play).toHaveBeenCalledTimes(1);
  expect(soundMgr.getRes('battle')?.count).toBe(2);
  soundMgr.setMusicMute(true);
  soundMgr.setMusicVolume(0.5);
  expect(volume.mock.lastCall?.[1]).toBe(0);
  soundMgr.setMusicMute(false);
  expect(volume.mock.lastCall?.[1]).toBe(0.5);
  soundMgr.setMusicVolume(1);
  expect(volume.mock.lastCall?.[1]).toBe(1);
});

test('music and effects are heard although the browser has stopped all sound until the first touch', async () => {
  vi.spyOn(audio, 'state', 'get').mockReturnValue('suspended');
  const resume = vi.spyOn(audio, 'resume').mockResolvedValue();
  for (const play of [() => soundMgr.playBGM('home'), () => soundMgr.playEffect('hit')]) {
    resume.mockClear();
    play();
    step(1 / 60);
    await vi.advanceTimersByTimeAsync(100);
    expect(resume).toHaveBeenCalled();
  }
});

test('sounds that are switched off are not loaded; music that was due meanwhile plays once it is switched on', () => {
  const play = vi.spyOn(audio, 'play');
  soundMgr.playBGM('home');
  step(1 / 60);
  soundMgr.setMusicMute(true);
  soundMgr.setEffectMute(true);
  expect(audio.isResting).toBe(true);
  soundMgr.playBGM('battle');
  soundMgr.playEffect('hit');
  step(1 / 60);
  expect(fetched).toEqual(['/home.mp3']);
  soundMgr.setMusicMute(false);
  expect(audio.isResting).toBe(false);
  soundMgr.setEffectMute(false);
  step(1 / 60);
  expect(fetched).toEqual(['/home.mp3', '/battle.mp3']);
  expect(play).toHaveBeenCalledTimes(2);
});

test('music that other music interrupts goes on where it stopped, until the music ends', () => {
  const play = vi.spyOn(audio, 'play');
  const stop = vi.spyOn(audio, 'stop');
  const start = (key: string): number => {
    soundMgr.playBGM(key);
    step(1 / 60);
    step(0.2);
    return play.mock.lastCall?.[3] ?? 0;
  };
  expect([start('battle'), start('boss')]).toEqual([0, 0]);
  expect(stop.mock.calls).toEqual([[play.mock.results[0]?.value]]);
  // It fades in.
  const volume = vi.spyOn(audio, 'setVolume');
  expect(start('battle')).toBeGreaterThan(0.19);
  expect(volume).toHaveBeenLastCalledWith(play.mock.results.at(-1)?.value, 1);
  soundMgr.stopMusic();
  soundMgr.setMusicVolume(0.5);
  expect(start('battle')).toBe(0);
  expect(play.mock.lastCall?.[2]).toBe(0.5);
  soundMgr.setMusicVolume(1);
  // Music that nobody hears leaves the memory by itself.
  vi.advanceTimersByTime(60_000);
  step(10);
  expect(['boss', 'battle'].map((key) => soundMgr.hasRes(key))).toEqual([false, true]);
});

test('music that fails to load is requested again as long as it is wanted', () => {
  const play = vi.spyOn(audio, 'play');
  soundMgr.playBGM('home');
  step(1 / 60);
  broken = 'battle';
  soundMgr.playBGM('battle');
  step(1 / 60);
  expect(soundMgr.getRes('home')?.count).toBe(1);
  broken = '';
  vi.advanceTimersByTime(10_000);
  step(1 / 60);
  expect(play).toHaveBeenCalledTimes(2);
  broken = 'rain';
  for (const end of [() => soundMgr.setMusicMute(true), () => soundMgr.stopMusic()]) {
    soundMgr.playBGM('rain');
    step(1 / 60);
    end();
    fetched = [];
    vi.advanceTimersByTime(10_000);
    expect(fetched).toEqual([]);
    soundMgr.setMusicMute(false);
  }
});

test('a sound effect starts at most every 100 ms unless it is a tick, whatever the clock says, and is released at its end', () => {
  const play = vi.spyOn(audio, 'play');
  vi.advanceTimersByTime(5000);
  soundMgr.setEffectVolume(0.5);
  soundMgr.playEffect('hit');
  soundMgr.playEffect('hit');
  step(1 / 60);
  vi.advanceTimersByTime(100);
  soundMgr.playEffect('hit');
  vi.advanceTimersByTime(1);
  vi.setSystemTime(0);
  soundMgr.playEffect('hit');
  expect(play).toHaveBeenCalledTimes(2);
  for (const pause of [30, 30]) {
    vi.advanceTimersByTime(pause);
    soundMgr.playTick('hit');
  }
  expect(play).toHaveBeenCalledTimes(4);
  expect(play.mock.calls[0]).toEqual([expect.any(AudioClip), false, 0.5]);
  soundMgr.setEffectVolume(1);
  soundMgr.playEffect('slow');
  vi.advanceTimersByTime(1000);
  for (let i = 0; i < 70; i++) step(1 / 60);
  expect(play).toHaveBeenCalledTimes(4);
  pass(40_001);
  expect(soundMgr.size).toBe(0);
});
