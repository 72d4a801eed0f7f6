import { MILLIS } from '../../../../../content/units';
import type { MonsterSkillRecord } from '../../../contracts';
import { pictureOf } from '../../../prefabs/pictures';
import { straightShoot } from '../flight';
import type { MonSkill } from '../MonSkill';
import { blink } from '../warnings';

/** Size of the ball, and of the part of it that hurts. */
const BALL = { size: 60, core: 40 };

/** Small monsters throw ice; large ones freeze the ground for a while. */
export function ice(skill: MonSkill, { stay }: MonsterSkillRecord<'Ice'>): void {
  if (skill.isMinor) throwIce(skill);
  else freeze(skill, stay);
}

function throwIce(skill: MonSkill): void {
  const { img, scale, BoxCollider } = skill;
  if (img) {
    img.spriteFrame = pictureOf('foe_ball');
    img.node.setSize(BALL.size, BALL.size);
  }
  BoxCollider.size.width = BoxCollider.size.height = BALL.core;
  blink(skill, () => {
    // Only the warning has the width of the row.
    scale.setScale(1);
    straightShoot(skill);
  });
}

function freeze(skill: MonSkill, ms: number): void {
  const { imgWarn, img } = skill;
  blink(skill, () => {
    // The mark stays visible as long as the ice does damage.
    if (imgWarn) {
      imgWarn.active = true;
      imgWarn.opacity = 255;
    }
    skill.playSpineAc();
    skill.scheduleOnce(() => skill.removeSelf(), ms / MILLIS);
  });
  // The place of the ice is visible from the start.
  if (img) img.node.active = true;
}
