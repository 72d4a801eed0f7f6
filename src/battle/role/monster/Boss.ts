import type { GameNode } from '../../../engine';
import { T_GameMode } from '../../../modules/shared/E_Game';
import type { MonsterConfig } from '../../contracts';
import { GameConfig } from '../../data/GameConfig';
import { GameData } from '../../data/GameData';
import type { GameManager } from '../../manager/GameManager';
import { bossFall } from './bossFall';
import { SkillTimeLine } from './SkillTimeLine';
import { Slime } from './Slime';

/** `MonsterSkill` rows that bosses cast besides their own in the second test mode. */
const inTests = [11100, 9990];

/** Length of a boss's death animation in seconds. The last boss of a battle falls more slowly, at any speed of the battle. */
const FALL = { last: 1.6, others: 0.9 };

/** One of the three parts of a boss. The middle one is visible; the outer ones have the colliders. In waves all three have one. */
export class Boss extends Slime {
  /** `MonsterSkill` rows of what the boss leaves at its death. */
  DeadDrop: readonly number[] = [];
  /** Middle part that this outer part follows, at the distance `OffsetX`. */
  MainBoss: GameNode | null = null;
  OffsetX = 0;
  /** Death animation. */
  readonly fallPose: string = 'death';
  /** True from the moment when the boss may use its skills. */
  timeLineStart = false;
  /** Null if the boss casts the skills of its row by their cooldowns. */
  #timeLine: SkillTimeLine | null = null;
  /** Playback speed of the death animation. */
  #fall = 1;

  override init(manager: GameManager, config: MonsterConfig, atkCF = 1, hpCF = 1): boolean {
    this.timeLineStart = false;
    this.#timeLine = null;
    if (!super.init(manager, config, atkCF, hpCF)) return false;
    if (!this.IsShow) this.node.opacity = 0;
    else if (this.#hasTimeLine) this.#timeLine = new SkillTimeLine(config.TimeLine, this);
    return true;
  }

  /** Outer parts are invisible: the middle one shows their effects. */
  override get figureNode(): GameNode {
    return this.MainBoss?.isValid ? this.MainBoss : this.node;
  }

  /** Outer parts have no skills. */
  override get ownSkills(): readonly number[] {
    if (!this.IsShow || this.#hasTimeLine) return [];
    return GameData.I.GAME_MODE === T_GameMode.Test_2 ? [...this.Config.Skill, ...inTests] : this.Config.Skill;
  }

  /** False in modes without time lines: there a boss casts like other monsters. */
  get #hasTimeLine(): boolean {
    return this.manager.game.mode.hasTimeLines && !!this.Config.TimeLine[0]?.length;
  }

  override update(dt: number): void {
    super.update(dt);
    const main = this.MainBoss?.isValid ? this.MainBoss.getComponent(Boss) : null;
    if (main) {
      this.node.setPosition(main.node.x + this.OffsetX, main.node.y);
      // Hits reach the outer parts, but the middle one moves and casts.
      main.buffs.vertigoTime = Math.max(main.buffs.vertigoTime, this.buffs.vertigoTime);
    }
    const { IsPause, TimeScale } = GameConfig.instance;
    // The death animation does not follow the slow motion.
    if (this.IsDie && this.skeleton) this.skeleton.timeScale = IsPause ? 0 : this.#fall;
    else if (!IsPause && this.timeLineStart) this.#timeLine?.update(dt * TimeScale);
  }

  /** Resets skills and time line for the next phase. */
  resetBossSkillTimeLine(): void {
    for (const part of [this.casts, this.defence, this.moves]) part.reset();
    this.#timeLine?.resetTimeLine();
  }

  /** `index`: 0 left, 1 middle, 2 right. */
  bossDie(isLast: boolean, index: number): void {
    if (this.boxCollider) this.boxCollider.enabled = false;
    this.IsDie = this.ReadyDie = true;
    this.defence.summonSlimesDie();
    this.buffLooks.removeAllBuffEfx();
    this.life.removeHpNode();
    this.manager.monsters.updateSlimeArr();
    if (index !== 1) {
      this.node.destroy();
      return;
    }
    const seconds = isLast ? FALL.last : FALL.others / GameConfig.instance.TimeScale;
    this.#fall = (this.skeleton?.findAnimation(this.fallPose)?.duration ?? seconds) / seconds;
    this.remains.createBossDeadDrop(isLast, this.DeadDrop);
    if (isLast) this.manager.game.clock.lowTimer();
    bossFall(this, seconds, isLast ? 0 : 1);
  }
}
