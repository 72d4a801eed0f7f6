import { expect, test, vi } from 'vitest';
import { type AudioClip, app, audio, loadRemote, setFileReader, step } from '..';

// In a file of its own, since the sound output stays once there is one.
test('a short sound rings out although the frame before it was slow, and nothing is heard in the background', async () => {
  const stop = vi.fn();
  const suspend = vi.fn();
  class Part {
    stop = stop;
    start(): void {}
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
      resume(): void {}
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
  app.events.emit('hide');
  expect(suspend).toHaveBeenCalledOnce();
  app.events.emit('show');
  vi.unstubAllGlobals();
  setFileReader();
});
