import { MILLIS } from '../../../../../content/units';
import { Sprite } from '../../../../engine';
import type { MonsterSkillRecord } from '../../../contracts';
import { FOE_SHOT } from '../../../data/enums';
import { pictureOf } from '../../../prefabs/pictures';
import { straightShoot } from '../flight';
import { showHit } from '../hitTest';
import type { MonSkill } from '../MonSkill';
import { blink, uncoverGround } from '../warnings';

/** Size of the ball, of the part of it that hurts, and of its path. */
const BALL = { size: 60, core: 40, way: 600 };

/** Small monsters throw ice; large ones freeze the ground for a while. */
export function ice(skill: MonSkill, { stay }: MonsterSkillRecord<'Ice'>): void {
  if (skill.isMinor) throwIce(skill);
  else freeze(skill, stay);
}

function throwIce(skill: MonSkill): void {
  const { img, imgWarn, BoxCollider } = skill;
  if (img) {
    img.spriteFrame = pictureOf('foe_ice');
    img.node.setSize(BALL.size, BALL.size);
  }
  if (imgWarn) {
    imgWarn.requireComponent(Sprite).spriteFrame = pictureOf('warn_lane');
    imgWarn.anchorY = 1;
    imgWarn.setSize(BALL.size, BALL.way);
  }
  BoxCollider.size.width = BoxCollider.size.height = BALL.core;
  BoxCollider.tag = FOE_SHOT;
  blink(skill, () => straightShoot(skill));
}

function freeze(skill: MonSkill, ms: number): void {
  const { imgWarn, img } = skill;
  blink(skill, () => {
    // The ice stays visible as long as it does damage.
    if (imgWarn) {
      imgWarn.requireComponent(Sprite).spriteFrame = pictureOf('frozen');
      imgWarn.active = true;
      imgWarn.opacity = 255;
    }
    uncoverGround(skill.gameMgr.game.layers, ms / MILLIS);
    showHit(skill);
    skill.playSpineAc();
    skill.scheduleOnce(() => skill.removeSelf(), ms / MILLIS);
  });
  // The place of the ice is visible from the start.
  if (img) img.node.active = true;
}
