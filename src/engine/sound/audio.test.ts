import { expect, test, vi } from 'vitest';
import { AudioClip, app, audio, loadRemote, setFileReader, step } from '..';

// In a file of its own, since the sound output stays once there is one.
test('a short sound rings out although the frame before it was slow, music starts among many sounds, and the background is silent', async () => {
  const [start, stop, suspend, resume] = [vi.fn(), vi.fn(), vi.fn(), vi.fn()];
  class Part {
    start = start;
    stop = stop;
    disconnect(): void {}
    connect(next: Part): Part {
      return next;
    }
  }
  for (const name of ['GainNode', 'AudioBufferSourceNode', 'DynamicsCompressorNode']) vi.stubGlobal(name, Part);
  vi.stubGlobal(
    'AudioContext',
    class {
      decodeAudioData = async () => ({ duration: 0.06 });
      suspend = suspend;
      resume = resume;
    },
  );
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
  vi.unstubAllGlobals();
  setFileReader();
});
