import { WHOLE } from '../../../content/units';
import { CLoader } from '../../battle/role/CLoader';
import { CSpine } from '../../battle/role/CSpine';
import { GameNode, MotionTrail, random, Sprite } from '../../engine';
import { Cfg, Geometry, soundMgr } from '../../framework';
import type { SkillEntity } from '../skill/SkillEntity';
import { SkillEntityLaser } from '../skill/SkillEntityLaser';
import { assets } from './assets';
import { depthOf } from './depthOf';

const ONCE = 2;
/** Length of the ray in its picture. It points down there; the pictures of other skills point up. */
const RAY = 400;
/** Row of Effect for missiles, which have a trail. */
const MISSILE = 34;

export class SkillFigure {
  readonly node: GameNode;
  readonly #look = new GameNode('look');
  readonly #spine: CSpine | null = null;
  readonly #once: boolean;
  /** Light where a ray hits its target. */
  readonly #glare: GameNode | null = null;
  readonly #trail: MotionTrail | null = null;

  constructor(readonly skill: SkillEntity) {
    const { Type = 0, Path = '', Scale = 0, Loop = 0, Volume = '' } = Cfg.get('Effect', skill.effectId) ?? {};
    this.node = new GameNode(`skill_${skill._uid}`);
    this.node.addChild(this.#look);
    this.#look.setScale((Scale || WHOLE) / WHOLE);
    this.#once = Type === 1 && Loop === ONCE;
    if (Type === 1) {
      const spine = this.#look.addComponent(CSpine);
      this.#spine = spine;
      spine.loadSpine(Path, () => spine.setAnimation(0, 'animation', !this.#once));
    } else this.#look.addComponent(CLoader).playMc(Path);
    if (Volume) soundMgr.playEffect(Volume);
    if (skill instanceof SkillEntityLaser) {
      this.#glare = new GameNode('glare');
      this.#glare.addComponent(Sprite).spriteFrame = assets.sign('glare');
      this.node.addChild(this.#glare);
    }
    if (skill.effectId === MISSILE) {
      this.#trail = this.node.addComponent(MotionTrail);
      this.#trail.spriteFrame = assets.sign('missile_tail');
    }
  }

  draw(ratio: number): void {
    const { node, skill } = this;
    const x = skill.logicX.getRenderV(ratio);
    const y = skill.logicY.getRenderV(ratio);
    node.setPosition(x, -y);
    node.depth = depthOf(y);
    if (skill instanceof SkillEntityLaser) this.#stretch(skill.targetX.getRenderV(ratio) - x, skill.targetY.getRenderV(ratio) - y);
    else this.#look.angle = 270 - skill.logicAngle.getAnglerRenderV(ratio);
  }

  hold(still: boolean): void {
    if (this.#spine) this.#spine.timeScale = still ? 0 : 1;
    if (this.#trail) this.#trail.active = !still;
  }

  /** Called when the skill has ended. An animation that plays once is shown to its end. */
  leave(): void {
    const { node } = this;
    if (this.#once && this.#spine?.loaded) this.#spine.setCompleteListener(() => node.destroy());
    else node.destroy();
  }

  #stretch(x: number, y: number): void {
    this.#look.angle = 90 - Geometry.verctor2angle(x, y);
    this.#look.scaleY = Math.hypot(x, y) / RAY;
    this.#glare?.setPosition(x, -y);
    this.#glare?.setScale(0.85 + 0.3 * random());
  }
}
