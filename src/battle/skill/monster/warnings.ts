import { MILLIS } from '../../../../content/units';
import { tween } from '../../../engine';
import { GameConfig } from '../../data/GameConfig';
import type { MonSkill } from './MonSkill';

const BLINKS = { count: 5, every: 0.2 };

/** Warning by a mark on the ground, which fills until the attack comes. `isStrip`: it fills from the monster on. */
export function grow(skill: MonSkill, isStrip: boolean, done: () => void): void {
  const mark = skill.imgWarn;
  if (!mark) return;
  mark.setScale(isStrip ? 1 : 0, 0);
  tween(skill.moves(mark))
    .to(skill.Config.warningTime / MILLIS / GameConfig.instance.TimeScale, isStrip ? { scaleY: 1 } : { scaleX: 1, scaleY: 1 })
    .call(done)
    .start();
}

/** Warning before a shot, whose lane blinks. Summoned monsters shoot without a warning. */
export function blink(skill: MonSkill, done: () => void): void {
  const { imgWarn, img, monster } = skill;
  const fire = (): void => {
    if (imgWarn) imgWarn.active = false;
    if (img) img.node.active = true;
    skill.isWarning = false;
    skill.BoxCollider.enabled = true;
    done();
  };
  if (monster.IsSummon) {
    fire();
    return;
  }
  skill.isWarning = true;
  skill.BoxCollider.enabled = false;
  if (img) img.node.active = false;
  let left = BLINKS.count;
  const every = BLINKS.every / GameConfig.instance.TimeScale;
  skill.schedule(
    () => {
      left -= 1;
      if (left === 0) fire();
      else if (imgWarn) imgWarn.opacity = left % 2 ? 255 : 0;
    },
    every,
    BLINKS.count - 1,
    every,
  );
}
