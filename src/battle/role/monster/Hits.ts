import { E_MonsterType } from '../../../../content/enums';
import { Material } from '../../../engine';
import type { HitData } from '../../contracts';
import { E_HurtMode } from '../../data/enums';
import { convertPos } from '../../manager/positions';
import { traitsOf } from '../../skill/traits';
import type { Slime } from './Slime';

/** Seconds between two hit effects on the same monster. */
const PAUSE = 0.1;
/** Minimum seconds between two flashes. Without it a monster under constant fire would stay white. */
const REST = 0.35;
/** Key frames of the body's shape after a hit: seconds, width, height. */
type Press = readonly (readonly [time: number, wide: number, high: number])[];
/** Squashed, and back. */
const HIT: Press = [
  [0, 1.14, 0.84],
  [0.06, 1.14, 0.84],
  [0.15, 1, 1],
];
/** Squashed flat before the monster is knocked away. */
export const DEATH: Press = [
  [0, 1.14, 0.84],
  [0.08, 1.34, 0.5],
  [0.16, 0.8, 0.8],
];
const WHITE_LOOK = new Material('white');

/** Applies a skill's hits to the monster, and shows them. */
export class Hits {
  #press: Press | null = null;
  /** Seconds since the last flash. */
  #time = 0;
  #pause = 0;
  #rest = 0;
  #isWhite = false;

  constructor(private readonly monster: Slime) {}

  reset(): void {
    this.#pause = 0;
    this.#rest = 0;
    this.#press = null;
    this.#white(false);
    this.#shape(1, 1);
  }

  /** True during the white flash. */
  get isWhite(): boolean {
    return this.#isWhite;
  }

  /** `onTick` runs at every tick of lasting damage. */
  beHurtMode(mode: E_HurtMode, hit: HitData, onTick?: () => void): void {
    const { monster } = this;
    if (mode === E_HurtMode.Once || mode === E_HurtMode.Contact) this.#strike(hit);
    else if (mode === E_HurtMode.Interval) monster.dots.addDotHarm(hit, onTick);
    monster.buffs.countMagic(hit.id, hit.isTeammales);
  }

  /** Shows a hit, at most every `PAUSE` seconds: a flash, and the effect if its id is above 0. */
  show(effectId: number | undefined): void {
    if (effectId === undefined || this.#pause > 0) return;
    const { manager, hitPos, IsShow } = this.monster;
    const { layers, bosses } = manager.game;
    this.#pause = PAUSE;
    if (effectId > 0) manager.effects.playMcOrSpine(effectId, convertPos(layers.NodeHit, hitPos), layers.NodeHit);
    // A hit on an outer part of a boss is shown on the middle one.
    if (IsShow) this.flash();
    else bosses.bossRed();
  }

  /** Turns the monster white for a moment, and squashes it for a little longer. */
  flash(press = HIT): void {
    if (press === HIT && this.#rest > 0) return;
    // A boss fills half of the screen: frequent flashes would flicker.
    this.#rest = this.monster.MonsterType === E_MonsterType.Boss ? 2 * REST : REST;
    this.#time = 0;
    this.#press = press;
    this.#white(true);
    this.#bend(press);
  }

  update(dt: number): void {
    if (this.#pause > 0) this.#pause -= dt;
    if (this.#rest > 0) this.#rest -= dt;
    if (!this.#press) return;
    this.#time += dt;
    if (this.#time >= (this.#press[1]?.[0] ?? 0)) this.#white(false);
    this.#bend(this.#press);
  }

  #bend(press: Press): void {
    const next = press.findIndex(([time]) => time > this.#time);
    const [end, wide, high] = press[next < 0 ? press.length - 1 : next] ?? [0, 1, 1];
    const [begin, wideBefore, highBefore] = press[next - 1] ?? [0, wide, high];
    const part = next < 0 ? 1 : (this.#time - begin) / (end - begin);
    this.#shape(wideBefore + (wide - wideBefore) * part, highBefore + (high - highBefore) * part);
    if (next < 0) this.#press = null;
  }

  #white(on: boolean): void {
    if (on === this.#isWhite) return;
    this.#isWhite = on;
    const material = on ? WHITE_LOOK : null;
    this.monster.cLoader.setMaterial(material);
    this.monster.skeleton?.setMaterial(material);
  }

  /** Scales the body. The feet stay where they are, except during a leap. */
  #shape(wide: number, high: number): void {
    const { node, NodeScale, scale, isLeaping } = this.monster;
    NodeScale?.setScale(scale * wide, scale * high);
    if (!isLeaping) NodeScale?.setPosition(0, (-node.height / 2) * scale * (1 - high));
  }

  #strike({ id, uuid, harm, isCrit, crit, critDmg, isTeammales, dmgType, isSeckill, killAdd, effectId = -1 }: HitData): void {
    const { manager, MaxHp, life } = this.monster;
    const isImpact = traitsOf(id).impact !== undefined;
    const rolled = manager.damage.getCritHarm(isTeammales, harm, isCrit ? Infinity : crit, critDmg, MaxHp, isImpact);
    life.reduceHp({ ...rolled, harmFrom: id, uuid, dmgType, isSeckill, killAdd }, effectId);
  }
}
