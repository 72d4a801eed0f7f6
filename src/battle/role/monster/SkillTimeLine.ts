import { MILLIS, WHOLE } from '../../../../content/units';
import { random } from '../../../engine';
import { Cfg, log } from '../../../framework';
import { weightedRandom } from '../../manager/chance';
import type { Boss } from './Boss';

/** `ConditionType` of a skill group: the boss's hp lie between two bounds. */
const HP = 1;

interface Step {
  /** Moment of the step, drawn between `from` and `to`: seconds from the start of the cycle. */
  from: number;
  to: number;
  groups: readonly number[];
}

/** Repeats its steps, at slightly different moments in each cycle. */
class TimeLine {
  readonly #steps: Step[];
  #moments: number[] = [];
  #next = 0;
  #time = 0;

  constructor(
    ids: readonly number[],
    private readonly boss: Boss,
  ) {
    this.#steps = ids.flatMap((id) => {
      const row = Cfg.get('MonsterTimeLine', id);
      return row ? { from: row.Time1 / MILLIS, to: row.Time2 / MILLIS, groups: row.SkillGroup } : [];
    });
    this.reset();
  }

  reset(): void {
    this.#next = this.#time = 0;
    this.#moments = this.#steps.map(({ from, to }) => from + random() * (to - from));
    log('resetTimeLine', this.#moments);
  }

  /** Runs at most one step a frame. An overdue step runs in the next frame. */
  update(dt: number): void {
    const step = this.#steps[this.#next];
    if (!step) return;
    this.#time += dt;
    if (this.#time < (this.#moments[this.#next] ?? 0)) return;
    for (const group of step.groups) this.#cast(group);
    this.#next += 1;
    if (this.#next === this.#steps.length) this.reset();
  }

  #cast(groupId: number): void {
    const group = Cfg.get('MonsterSkillGroup', groupId);
    if (!group) return;
    const hp = WHOLE * this.boss.manager.game.bosses.BossHpRate;
    const isFit = group.ConditionType.every((type, i) => {
      const [a = 0, b = 0] = group.CF[i] ?? [];
      return type !== HP || (hp >= Math.min(a, b) && hp <= Math.max(a, b));
    });
    const skill = isFit && weightedRandom(group.SkillWeight);
    if (skill) this.boss.casts.ShootBossSkillType(skill);
  }
}

/** A boss's skills by time and hp. All lines run at the same time. */
export class SkillTimeLine {
  readonly #lines: TimeLine[];

  /** Each line is a list of `MonsterTimeLine` rows. */
  constructor(lines: readonly (readonly number[])[], boss: Boss) {
    this.#lines = lines.filter(({ length }) => length).map((ids) => new TimeLine(ids, boss));
  }

  resetTimeLine(): void {
    for (const line of this.#lines) line.reset();
  }

  /** `dt` is battle time in seconds. */
  update(dt: number): void {
    for (const line of this.#lines) line.update(dt);
  }
}
