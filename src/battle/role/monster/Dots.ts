import { MILLIS, WHOLE } from '../../../../content/units';
import type { DotRecord, HitData } from '../../contracts';
import { traitsOf } from '../../skill/traits';
import type { Slime } from './Slime';

/** Lasting damage: a first tick at once, the others at even intervals. */
export class Dots {
  #dots: DotRecord[] = [];

  constructor(private readonly monster: Slime) {}

  reset(): void {
    this.#dots = [];
  }

  /** A skill whose damage still runs extends it. Skills with the trait `restartsDamage` start a new one. */
  addDotHarm(hit: HitData, onTick?: () => void): void {
    const running = traitsOf(hit.id).restartsDamage ? undefined : this.#dots.find(({ id, open }) => id === hit.id && open);
    if (running) running.duration += hit.duration;
    else this.#dots.push({ ...hit, harmCnt: 0, timing: 0, open: true, call: onTick });
  }

  /** Lasting damage of a buff. Given again it adds up; the end of the buff ends all of it. */
  addBuff(hit: Pick<DotRecord, 'id' | 'harm' | 'dmgType' | 'coreBaseId' | 'interval' | 'duration' | 'isTeammales'>): void {
    this.#dots.push({ ...hit, addHarm: 0, crit: 0, critDmg: 0, harmCnt: 0, timing: 0, open: true });
  }

  removeDotHarm(skillId: number): void {
    for (const dot of this.#dots) if (dot.id === skillId) dot.open = false;
  }

  updateDotHarm(dt: number): void {
    if (!this.#dots.length) return;
    if (!this.#dots.every(({ open }) => open)) this.#dots = this.#dots.filter(({ open }) => open);
    for (const dot of this.#dots) {
      const { duration, interval, harmCnt } = dot;
      if (duration && interval && harmCnt >= duration / interval) continue;
      if (!harmCnt) this.#tick(dot);
      else if (interval) {
        dot.timing += dt * MILLIS;
        if (dot.timing < interval) continue;
        dot.timing -= interval;
        this.#tick(dot);
      }
    }
  }

  #tick(dot: DotRecord): void {
    const { monster } = this;
    const { damage } = monster.manager;
    const { id, harm, crit, critDmg, dmgType, isTeammales, isSeckill, killAdd, effectId } = dot;
    dot.harmCnt += 1;
    const rolled = damage.getCritHarm(isTeammales, harm, crit, critDmg, monster.MaxHp, false);
    rolled.harm = damage.dotHarmGetUnderBuffHarm(isTeammales, id, rolled.harm, monster.buffs.BuffData);
    monster.life.reduceHp({ ...rolled, harmFrom: id, dmgType, isSeckill, killAdd }, effectId);
    dot.call?.();
    if (dot.addHarm > 0) dot.harm *= 1 + dot.addHarm / WHOLE;
  }
}
