import { WHOLE } from '../../../content/units';
import type { EffectRow } from '../../auto/tables';
import { Cfg } from '../../framework';
import { E_AtkMode, E_EffectId, E_EffectKind } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { changeEffect, playClip } from '../manager/effectRow';
import { convertPos } from '../manager/positions';
import type { CLoader } from '../role/CLoader';
import { GroundEffect } from './GroundEffect';
import type { Skill } from './Skill';
import { showRibbon, showTail } from './tails';

const rowOf = (id: number): EffectRow | undefined => Cfg.get('Effect', id, true);

const tornados: readonly number[] = [E_EffectId.Tornado, E_EffectId.SmallTornado];
/** Seconds for which a magic light is invisible at first. */
const LATENESS = 0.5;
/** Opacity of the red warning while it blinks. */
const BRIGHT = 200;
const DIM = 50;

/** The visible parts of a skill: skeleton, frames or picture, tail, ground. */
export class SkillLook {
  #row: EffectRow | undefined;
  /** True once a falling meteor has become a small stone. */
  isSmallStone = false;
  /** True for the first link of a chain. It begins with a flash, and ends without an animation. */
  #isFirstLink = false;
  #timeScale = 1;
  readonly #ground: GroundEffect;

  constructor(private readonly skill: Skill) {
    this.#ground = new GroundEffect(skill);
  }

  show(row: EffectRow | undefined): void {
    const { skill } = this;
    this.#row = row;
    this.#isFirstLink = this.isSmallStone = false;
    this.#timeScale = GameConfig.instance.TimeScale;
    if (!row) return;
    if (skill.isTail) {
      showTail(skill, row);
      return;
    }
    if (skill.ani2) skill.ani2.node.active = false;
    showRibbon(skill, row);
    if (row.Type === E_EffectKind.Animation) this.#showClip(row);
    else this.#showOther(row);
    this.#ground.lay(row.GroundId);
  }

  /** Turns a meteor into a small stone. */
  shrink(): void {
    const row = rowOf(GameConfig.instance.SmallFireStoneEffectId);
    if (!row) return;
    this.#row = row;
    this.isSmallStone = true;
    if (row.Type === E_EffectKind.Animation) this.skill.ani?.playMc(row.Path, row.Loop < 2 ? -1 : 1);
    else changeEffect(row, this.skill.spine, this.skill.ani, 'animation');
  }

  /** Renews the effect on the ground after the skill has been moved. */
  updateEffDi(): void {
    this.#ground.move();
  }

  growGround(factor: number): void {
    this.#ground.grow(factor);
  }

  update(): void {
    // The ribbon lasts for a time of battle, so it changes with the battle's speed.
    const { TimeScale } = GameConfig.instance;
    if (TimeScale === this.#timeScale) return;
    this.#timeScale = TimeScale;
    if (this.#row?.MotionStreak && !this.skill.isTail) showRibbon(this.skill, this.#row);
  }

  hold(on: boolean): void {
    const { spine } = this.skill;
    if (spine) spine.timeScale = on ? 0 : 1;
  }

  /** True if the skill ends together with its animation. */
  get endsItself(): boolean {
    return this.#row !== undefined && this.#row.Loop !== 1 && this.#row.Type !== E_EffectKind.Sprite && !this.skill.Config.Duration;
  }

  /** Plays the closing animation, if there is one. Then the skill ends. */
  hide(): void {
    const { skill } = this;
    const { spine, ani } = skill;
    const row = this.#row;
    const end = skill.whileLive(() => skill.RemoveSelf());
    if (row?.Type === E_EffectKind.Skeleton && !this.#isFirstLink && spine?.findAnimation('hide')) {
      spine.setCompleteListener(end);
      spine.setAnimation(1, 'hide');
    } else if (row?.Type === E_EffectKind.Animation && row.Loop < 2 && row.HidePath && ani) ani.playMc(row.HidePath, 1, end);
    else if (row?.Type !== E_EffectKind.Animation || !this.endsItself) end();
  }

  /** Called when the skill has been removed from the field. */
  end(): void {
    const { spine } = this.skill;
    spine?.setCompleteListener(null);
    spine?.clearTrack(1);
    this.#ground.end();
  }

  playHit(): void {
    const { node, owner, Config } = this.skill;
    const { rows, effects, game } = owner.manager;
    const id = rows.getHitEffect(Config.HeroBulletId);
    if (id) effects.playMcOrSpine(id, convertPos(game.layers.NodeHit, node), game.layers.NodeHit);
  }

  /** Blinks in red before the blades around the hero explode. */
  warn(isBright: boolean): void {
    const { ani2 } = this.skill;
    const row = rowOf(GameConfig.instance.SurBladeRedEffectId);
    if (!ani2 || !row) return;
    if (!ani2.node.active) {
      ani2.node.active = true;
      play(ani2, row);
    }
    ani2.node.opacity = isBright ? BRIGHT : DIM;
  }

  #showClip(row: EffectRow): void {
    const { skill } = this;
    const { ani, ani2, owner } = skill;
    if (!ani) return;
    ani.node.opacity = 255;
    const played = row.Loop < 2 ? null : skill.whileLive(() => this.#played());
    play(ani, row, played);
    if (row.Id === E_EffectId.MagicLight) {
      ani.node.opacity = 0;
      skill.scheduleOnce(() => {
        ani.node.opacity = 255;
      }, LATENESS);
    }
    const whirl = owner.entries.TornadoEle && tornados.includes(row.Id) ? rowOf(E_EffectId.LightningWhirl) : undefined;
    if (whirl && ani2) {
      ani2.node.active = true;
      play(ani2, whirl);
    }
  }

  #showOther(row: EffectRow): void {
    const { skill } = this;
    const { spine, ani, traits, owner } = skill;
    // With another weapon than the default one, the skeleton of an impact is not seen.
    if (spine) spine.node.opacity = traits.impact === 'main' && !owner.actor.followers.IsDefaultUmbrix ? 0 : 255;
    spine?.setCompleteListener(null);
    changeEffect(
      row,
      spine,
      ani,
      'animation',
      null,
      skill.whileLive(() => this.#begin(row)),
      skill.whileLive(() => {
        console.error('Effect change failed', row.Id);
        // Otherwise a skill that ends with its animation would stay for ever.
        if (row.Loop !== 1) this.#played();
      }),
    );
  }

  /** Called when the skeleton is loaded. Some begin with an opening animation. */
  #begin({ Id, Loop }: EffectRow): void {
    const { spine, isChain, Config } = this.skill;
    if (!spine) return;
    this.#isFirstLink = isChain && !Config.TouchedUuids && Config.AtkMode !== E_AtkMode.Laser1;
    const sign = Id === E_EffectId.LightBolt || this.#isFirstLink ? 'light' : 'show';
    let rounds = 1;
    if (spine.findAnimation(sign)) {
      rounds = 2;
      spine.setAnimation(0, sign);
      spine.addAnimation(0, 'animation', Loop === 1);
    }
    if (Loop === 1) return;
    const played = this.skill.whileLive(() => {
      rounds -= 1;
      if (!rounds) this.#played();
    });
    spine.setCompleteListener(played);
  }

  /** Called at the end of the animation. Skills with a duration stay until it is over. */
  #played(): void {
    if (!this.skill.Config.Duration) this.skill.RemoveSelf();
  }
}

function play(loader: CLoader, row: EffectRow, played: (() => void) | null = null): void {
  loader.playSpeed = (row.PlaySpeed || WHOLE) / WHOLE;
  playClip(loader, row, played);
}
