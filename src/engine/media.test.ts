import { beforeEach, expect, test, vi } from 'vitest';
import {
  type AudioClip,
  audio,
  bundle,
  ClipPlayer,
  cutFrames,
  GameNode,
  loadRemote,
  ParticleSystem,
  type PropertyList,
  releaseRemote,
  Skeleton,
  SkeletonData,
  type SpriteFrame,
  setFileReader,
  step,
  type Texture,
  world,
} from '.';
import { Texture as PlainTexture } from './core/pixi';

const frames = (count: number): void => {
  for (let i = 0; i < count; i++) step(1 / 60);
};
const placed = (): GameNode => {
  const node = new GameNode();
  world.addChild(node);
  return node;
};

beforeEach(() => {
  for (const node of [...world.childNodes]) node.destroy();
  frames(1);
  return () => setFileReader();
});

const bytes = (text: string): Uint8Array => new TextEncoder().encode(text);
const png = (width: number, height: number): Uint8Array => {
  const file = Buffer.alloc(32);
  file.writeUInt32BE(0x89504e47, 0);
  file.writeUInt32BE(width, 16);
  file.writeUInt32BE(height, 20);
  return file;
};
/** A silent sound that lasts 0.1 s for each thousand samples. */
const wav = (samples: number): Uint8Array => {
  const file = Buffer.alloc(44 + samples * 2);
  file.write('RIFF');
  file.writeUInt32LE(20000, 28);
  return file;
};

test('cached files are delivered within the call, others later, and simultaneous requests share a download', () => {
  const reader = vi.fn(() => png(64, 32));
  setFileReader(reader);
  const got: Texture[] = [];
  const done = (_: Error | null, texture?: Texture): void => void got.push(texture as Texture);
  loadRemote<Texture>('/a/one.png?v=2', done);
  loadRemote<Texture>('/a/one.png?v=2', done);
  expect(got).toEqual([]);
  frames(1);
  expect(got.map((texture) => [texture.width, texture.height])).toEqual([
    [64, 32],
    [64, 32],
  ]);
  loadRemote<Texture>('/a/one.png?v=2', done);
  expect(got).toHaveLength(3);
  expect(reader).toHaveBeenCalledTimes(1);
  releaseRemote(got[0] as Texture);
  loadRemote<Texture>('/a/one.png?v=2', done);
  expect(got).toHaveLength(3);
});

test('pictures of a bundle leave the memory when they are released', () => {
  const reader = vi.fn(() => png(64, 32));
  setFileReader(reader);
  const done = vi.fn();
  for (const type of ['texture', 'spriteFrame'] as const) {
    for (let i = 0; i < 2; i++) {
      bundle('/c').load('one', type, done);
      frames(1);
    }
    bundle('/c').release('one', type);
  }
  expect([reader.mock.calls.length, done.mock.calls.length]).toEqual([2, 4]);
});

test('a failed load is reported and can be tried again', () => {
  const results: (string | undefined)[] = [];
  const ask = (): void => loadRemote<string>('/b.txt', (error, text) => void results.push(error ? 'failed' : text));
  setFileReader(() => {
    throw new Error('offline');
  });
  ask();
  frames(1);
  setFileReader(() => bytes('hello'));
  ask();
  frames(1);
  expect(results).toEqual(['failed', 'hello']);
});

test.each([
  ['texture', 'png'],
  ['spriteFrame', 'png'],
  ['atlas', 'png'],
  ['atlas', 'plist'],
  ['particles', 'json'],
  ['particles', 'png'],
  ['font', 'woff2'],
  ['prefab', 'prefab'],
] as const)('whoever waits for a %s is told that its %s file is lost', (type, lost) => {
  setFileReader((url) => {
    if (url.endsWith(lost)) throw new Error('offline');
    return url.endsWith('png') ? png(8, 8) : bytes('{}');
  });
  const done = vi.fn();
  bundle(`/lost/${lost}`).load(type, type, done);
  frames(2);
  expect(done.mock.calls).toEqual([[expect.any(Error), undefined]]);
});

test('frames of a clip keep their order, border and rotation', () => {
  setFileReader(() =>
    bytes(`<?xml version="1.0"?><plist version="1.0"><dict><key>frames</key><dict>
    <key>z &amp; y.png</key><dict><key>aliases</key><array/><key>spriteOffset</key><string>{3,-5}</string>
    <key>spriteSourceSize</key><string>{100,80}</string><key>textureRect</key><string>{{10,20},{40,30}}</string><key>textureRotated</key><true/></dict>
    <key>a.png</key><dict><key>textureRect</key><string>{{0,0},{8,8}}</string><key>textureRotated</key><false/></dict>
    </dict></dict></plist>`),
  );
  let list: PropertyList = {};
  loadRemote<PropertyList>('/out.plist', (_, asset) => {
    list = asset ?? {};
  });
  frames(1);
  const [first, second] = cutFrames(new PlainTexture(), list).getSpriteFrames() as [SpriteFrame, SpriteFrame];
  expect([first.name, second.name]).toEqual(['z & y.png', 'a.png']);
  const { orig, trim, frame } = first.view();
  expect([orig.width, orig.height]).toEqual([100, 80]);
  expect([trim?.x, trim?.y, trim?.width, trim?.height]).toEqual([33, 30, 40, 30]);
  expect([frame.x, frame.y, frame.width, frame.height]).toEqual([10, 20, 30, 40]);
});

test('of two particle effects the one requested last is shown, whatever the order of arrival', async () => {
  const look = (rate: number): Uint8Array => bytes(JSON.stringify({ picture: 'dot', rate }));
  let arrive = (): void => {};
  setFileReader((url) => {
    if (url.endsWith('.png')) return png(8, 8);
    return url.includes('slow') ? new Promise((resolve) => (arrive = () => resolve(look(1)))) : look(2);
  });
  const particles = placed().addComponent(new ParticleSystem());
  particles.play('slow');
  particles.play('quick');
  frames(3);
  arrive();
  await new Promise((resolve) => setTimeout(resolve));
  expect(particles.look?.rate).toBe(2);
});

test.each([
  ['sound', 's.wav', wav(2000)],
  ['music', 's.mp3', bytes('ID3 TLEN       200')],
])('muted %s ends after its duration, but not during a pause', (_, name, file) => {
  setFileReader(() => file);
  const end = vi.fn();
  loadRemote<AudioClip>(`/${name}`, (_, clip) => audio.setEndCallback(audio.play(clip as AudioClip), end));
  frames(1);
  frames(9);
  audio.pauseAll();
  frames(60);
  audio.resumeAll();
  expect(end).not.toHaveBeenCalled();
  frames(4);
  expect(end).toHaveBeenCalledTimes(1);
});

const data = (): SkeletonData => {
  const animation = (duration: number) => ({ duration, bones: [], slots: [] });
  const file = {
    bones: [{ x: 0, y: 0 }],
    slots: [{ name: 'body', bone: 0 }],
    skins: { default: { body: 'p0' }, red: {} },
    animations: { run: animation(0.5), hurt: animation(0.3), death: animation(1) },
  };
  return new SkeletonData(bytes(JSON.stringify(file)), 'page.png\np0 0 0 8 8 -4 -4 1', new PlainTexture());
};

test('the animation track set last is visible, and each track reports the end of every loop', () => {
  const skeleton = placed().addComponent(Skeleton);
  const rounds: string[] = [];
  skeleton.setCompleteListener(() => void rounds.push(skeleton.animation));
  skeleton.skeletonData = data();
  frames(1);
  skeleton.setAnimation(2, 'run', true);
  skeleton.setAnimation(1, 'hurt');
  expect(skeleton.animation).toBe('hurt');
  skeleton.setAnimation(0, 'death');
  expect(skeleton.animation).toBe('death');
  skeleton.setAnimation(0, 'fly');
  expect(skeleton.animation).toBe('death');
  frames(61);
  // Two rounds of "run", one of "hurt" and one of "death".
  expect(rounds).toHaveLength(4);
  skeleton.clearTrack(0);
  expect(skeleton.animation).toBe('hurt');
});

test('a listener may remove itself and destroy the node; an interrupted animation does not complete', () => {
  const node = placed();
  const skeleton = node.addComponent(Skeleton);
  skeleton.skeletonData = data();
  const listener = vi.fn(() => {
    skeleton.setCompleteListener(null);
    node.removeFromParent();
  });
  skeleton.setCompleteListener(listener);
  skeleton.setAnimation(0, 'run');
  frames(20);
  skeleton.setAnimation(0, 'hurt');
  skeleton.addAnimation(0, 'run', true);
  frames(20);
  expect(listener).toHaveBeenCalledTimes(1);
  expect(skeleton.animation).toBe('run');
});

test('a clip animates the nodes of its prefab, waits while it is paused or not shown, and ends once', () => {
  const node = placed();
  const label = new GameNode('label');
  node.addChild(label);
  const player = node.addComponent(ClipPlayer);
  player.clips = { rise: { seconds: 0.2, moves: { label: { y: '0:0:linear 0.2:60' } } } };
  const end = vi.fn();
  player.play('rise', end);
  frames(6);
  expect(label.y).toBeCloseTo(30);
  player.pause();
  frames(30);
  player.resume();
  node.active = false;
  frames(30);
  node.active = true;
  expect(label.y).toBeCloseTo(30);
  frames(20);
  expect(label.y).toBe(60);
  expect(end).toHaveBeenCalledTimes(1);
});

test('a clip can repeat, and begin whenever its node appears', () => {
  const node = new GameNode();
  const player = node.addComponent(ClipPlayer);
  player.clips = { spin: { seconds: 0.2, loop: true, moves: { '': { y: '0:0:linear 0.2:60' } } } };
  player.auto = true;
  const placesAfter = (count: number): number => {
    frames(count);
    return Math.round(node.y);
  };
  world.addChild(node);
  expect(placesAfter(18)).toBe(30);
  player.pause();
  node.active = false;
  node.active = true;
  expect([node.y, placesAfter(6)]).toEqual([0, 30]);
});
