import { beforeEach, expect, test, vi } from 'vitest';
import { AudioClip, app, audio, loadRemote, setFileReader, step } from '..';

const [start, stop, suspend, resume] = [vi.fn(), vi.fn(), vi.fn(), vi.fn()];
class Part {
  readonly context = { currentTime: 0 };
  start = start;
  stop = stop;
  next?: Part;
  disconnect(): void {}
  connect(next: Part): Part {
    this.next = next;
    return next;
  }
}
const speaker = new Part();
/** Volumes of the sounds, in the order of their start. */
const volumes: number[] = [];
class Gain extends Part {
  readonly gain: { setTargetAtTime(volume: number): void };
  constructor(_: unknown, { gain }: { gain: number }) {
    super();
    const place = volumes.push(gain) - 1;
    this.gain = {
      setTargetAtTime: (volume) => {
        volumes[place] = volume;
      },
    };
  }
}

// In a file of its own, since the sound output stays once there is one.
beforeEach(() => {
  for (const name of ['AudioBufferSourceNode', 'DynamicsCompressorNode']) vi.stubGlobal(name, Part);
  vi.stubGlobal('GainNode', Gain);
  vi.stubGlobal(
    'AudioContext',
    class {
      destination = speaker;
      decodeAudioData = async () => ({ duration: 0.06 });
      suspend = suspend;
      resume = resume;
    },
  );
  vi.clearAllMocks();
  volumes.length = 0;
  return () => vi.unstubAllGlobals();
});

test('a sound is as loud as it should be, music goes on where it was, and both can be switched off', () => {
  audio.play(new AudioClip(1, {} as AudioBuffer), false, 0.4);
  const music = audio.play(new AudioClip(60, {} as AudioBuffer), true, 0.6, 72);
  expect(volumes).toEqual([0.4, 0.6]);
  expect(start).toHaveBeenLastCalledWith(0, 12);
  let part = start.mock.contexts[0] as Part;
  while (part.next) part = part.next;
  expect(part).toBe(speaker);
  audio.setVolume(music, 0.2);
  expect(volumes).toEqual([0.4, 0.2]);
  audio.isResting = true;
  expect([suspend.mock.calls.length, resume.mock.calls.length]).toEqual([1, 0]);
  audio.isResting = false;
  expect([suspend.mock.calls.length, resume.mock.calls.length]).toEqual([1, 1]);
  audio.stop(music);
  expect(volumes).toEqual([0.4, 0]);
});

test('a short sound rings out although the frame before it was slow, music starts among many sounds, and the background is silent', async () => {
  // A silent sound of 0.2 s.
  const file = Buffer.alloc(4044);
  file.write('RIFF');
  file.writeUInt32LE(20000, 28);
  setFileReader(() => file);
  const clip = new Promise<AudioClip>((done) => loadRemote<AudioClip>('/click.wav', (_, loaded) => done(loaded as AudioClip)));
  step(1 / 60);
  audio.play(await clip);
  step(0.3);
  expect(stop).not.toHaveBeenCalled();
  for (let i = 0; i < 60; i++) step(1 / 60);
  expect(stop).toHaveBeenCalledOnce();
  start.mockClear();
  for (let i = 0; i < 30; i++) audio.play(await clip);
  expect(start).toHaveBeenCalledTimes(24);
  audio.play(new AudioClip(60, { duration: 60.5 } as AudioBuffer), true);
  expect(start).toHaveBeenCalledTimes(25);
  // The silence at both ends of the file would be heard as a gap.
  expect(start.mock.contexts.at(-1)).toMatchObject({ loopStart: 0.1, loopEnd: 60.1 });
  app.events.emit('hide');
  expect(suspend).toHaveBeenCalledOnce();
  await audio.resume();
  expect(resume).not.toHaveBeenCalled();
  app.events.emit('show');
  expect(resume).toHaveBeenCalledOnce();
  setFileReader();
});
