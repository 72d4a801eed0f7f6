import type { EffectRow } from '../../auto/tables';
import { MotionTrail, Sprite } from '../../engine';
import { E_EffectType } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { changeEffect } from '../manager/effectRow';
import type { Skill } from './Skill';

const WHOLE = 10_000;

/** What is seen of it: skeleton, frames or picture, tail, ground. */
export class SkillLook {
  #row: EffectRow | undefined;

  constructor(protected readonly skill: Skill) {}

  show(row: EffectRow | undefined): void {
    const { skill } = this;
    this.#row = row;
    if (!row) return;
    if (skill.isTail) this.#showTail(row);
    else if (row.Type === E_EffectType.Animation) this.#showClip(row);
    else this.#showOther(row);
  }

  /** The ground below it, anew. */
  updateEffDi(): void {}

  growGround(_factor: number): void {}

  update(_dt: number): void {}

  hold(on: boolean): void {
    const { spine } = this.skill;
    if (spine) spine.timeScale = on ? 0 : 1;
  }

  /** It goes when it has been played, not before. */
  get endsItself(): boolean {
    return this.#row?.Type === E_EffectType.Skeleton && this.#row.Loop !== 1 && !this.skill.Config.Duration;
  }

  /** Lets it go in its own way; that ends it. */
  hide(): void {
    const { skill } = this;
    const { spine } = skill;
    const row = this.#row;
    if (row?.Type === E_EffectType.Skeleton && spine?.findAnimation('hide')) {
      spine.setCompleteListener(this.#once(() => skill.RemoveSelf()));
      spine.setAnimation(1, 'hide');
    } else if (row?.Type !== E_EffectType.Animation || row.Loop < 2) {
      if (row?.HidePath && row.Type === E_EffectType.Animation)
        skill.ani?.playMc(
          row.HidePath,
          1,
          this.#once(() => skill.RemoveSelf()),
        );
      else skill.RemoveSelf();
    } else if (skill.Config.Duration) skill.RemoveSelf();
  }

  /** It has been taken off the field. */
  end(): void {
    this.skill.spine?.setCompleteListener(null);
  }

  playHit(): void {
    const { node, owner, Config } = this.skill;
    const { damage, effects, game } = owner.manager;
    const id = damage.getHitEffect(Config.HeroBulletId);
    if (id) effects.playMcOrSpine(id, node, game.layers.NodeHit);
  }

  #showClip(row: EffectRow): void {
    const { ani } = this.skill;
    if (!ani) return;
    const [x = 0, y = 0] = row.Offset;
    ani.node.setScale((row.Scale || WHOLE) / WHOLE);
    ani.node.setPosition(x, y);
    ani.playSpeed = (row.PlaySpeed || WHOLE) / WHOLE;
    const loops = row.Loop < 2;
    ani.playMc(row.Path, loops ? -1 : 1, loops ? null : this.#once(() => this.#played()));
  }

  #showOther(row: EffectRow): void {
    const { spine, ani, motionStreak } = this.skill;
    spine?.setCompleteListener(null);
    const done = this.#once(() => {
      if (spine && row.Loop !== 1) spine.setCompleteListener(this.#once(() => this.#played()));
    });
    changeEffect(row, spine, ani, 'animation', motionStreak, done);
  }

  /** A head with a ribbon behind it. */
  #showTail(row: EffectRow): void {
    const { node, owner } = this.skill;
    const { effects } = owner.manager;
    const [x = 0, y = 0] = row.Offset;
    const head = node.getChild('img');
    const sprite = head?.getComponent(Sprite);
    if (sprite) sprite.spriteFrame = effects.getSpriteByName(row.Path);
    head?.setPosition(x, y);
    const trail = node.getChild('motion');
    trail?.setPosition(x, y);
    const ribbon = trail?.getComponent(MotionTrail);
    if (!ribbon) return;
    ribbon.spriteFrame = effects.getSpriteByName(row.MotionStreak);
    ribbon.active = true;
  }

  /** What plays once has ended; what lasts stays until its time is over. */
  #played(): void {
    if (!this.skill.Config.Duration) this.skill.RemoveSelf();
  }

  /** For what may come late: does nothing in another life. */
  #once(callback: () => void): () => void {
    const { life } = this.skill;
    return () => {
      if (this.skill.life === life) callback();
    };
  }
}
void GameConfig;
