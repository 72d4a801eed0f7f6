import { Component } from '../core/Component';
import { frame } from '../core/clock';
import type { GameNode } from '../core/GameNode';
import { guard } from '../core/guard';
import { phases } from '../core/Loop';
import { parseKeys } from '../skeleton/format';
import { Timeline } from '../skeleton/Timeline';

type Value = 'x' | 'y' | 'angle' | 'scaleX' | 'scaleY' | 'opacity' | 'width' | 'height';

/** A short animation of a prefab's nodes. */
export interface NodeClip {
  seconds: number;
  loop?: boolean;
  /**
   * Keys by node and value. A node is given by its path, such as "scale/ani"; "" is the node that plays. Keys are
   * seconds, value and easing to the next key: "0:0 0.2:60:backOut 0.6:80".
   */
  moves: Readonly<Record<string, Partial<Readonly<Record<Value, string>>>>>;
}

interface Playing {
  clip: NodeClip;
  moves: { node: GameNode; value: Value; line: Timeline }[];
}

/** Parsed keys, since many nodes play the same clips over and over. */
const lines = new Map<string, Timeline>();
function lineOf(keys: string): Timeline {
  let line = lines.get(keys);
  if (!line) {
    line = new Timeline(parseKeys(keys));
    lines.set(keys, line);
  }
  return line;
}

const awake = new Map<ClipPlayer, number>();
phases.animate.push((dt) => {
  for (const [player, born] of awake) if (born !== frame.count) player.advance(dt);
});

/** Plays the clips of a prefab, one at a time. */
export class ClipPlayer extends Component {
  /** Clips by name. The first one plays by default. */
  clips: Readonly<Record<string, NodeClip>> = {};
  /** Starts the first clip whenever the node appears. */
  auto = false;
  #playing: Playing | null = null;
  #time = 0;
  #paused = false;
  #onEnd: (() => void) | null = null;

  /** `onEnd` runs once when the clip has reached its end, not when another one begins. */
  play(name = Object.keys(this.clips)[0] ?? '', onEnd: (() => void) | null = null): void {
    const clip = this.clips[name];
    if (!clip) {
      console.warn(`there is no clip "${name}", only ${Object.keys(this.clips).join(', ')}`);
      return;
    }
    const moves = Object.entries(clip.moves).flatMap(([path, values]) => {
      const node = path ? this.node.find(...path.split('/')) : this.node;
      return node ? Object.entries(values).map(([value, keys]) => ({ node, value: value as Value, line: lineOf(keys) })) : [];
    });
    this.#playing = { clip, moves };
    this.#time = 0;
    this.#paused = false;
    this.#onEnd = onEnd;
    this.#show();
  }

  pause(): void {
    this.#paused = true;
  }

  resume(): void {
    this.#paused = false;
  }

  override onEnable(): void {
    awake.set(this, frame.count);
    if (this.auto) this.play();
  }

  override onDisable(): void {
    awake.delete(this);
  }

  /** Called once a frame. */
  advance(dt: number): void {
    const playing = this.#playing;
    if (!playing || this.#paused) return;
    const { seconds, loop } = playing.clip;
    this.#time += dt;
    const ended = this.#time >= seconds;
    if (ended) this.#time = loop ? this.#time % seconds : seconds;
    this.#show();
    if (!ended || loop) return;
    this.#playing = null;
    if (this.#onEnd) guard(this.#onEnd);
  }

  #show(): void {
    for (const { node, value, line } of this.#playing?.moves ?? []) node[value] = line.at(this.#time);
  }
}
