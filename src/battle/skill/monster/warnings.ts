import { MILLIS } from '../../../../content/units';
import { stopTweens, tween } from '../../../engine';
import { GameConfig } from '../../data/GameConfig';
import type { Layers } from '../../scene/Layers';
import type { MonSkill } from './MonSkill';

/** Height of the hero's feet, where marks lie, relative to his middle. */
export const FEET = -50;
const BLINKS = { count: 5, every: 0.2 };
/** Seconds of a blinking warning. */
export const BLINKING = BLINKS.count * BLINKS.every;
/** Opacity of the hero's followers while there is a mark on the ground. */
const FAINT = 110;
const FADE = 0.15;
/** Longest time from a full mark to the hit. */
const UNTIL_HIT = 0.3;

/** Makes the hero's followers transparent for so many seconds, because they would hide the mark. */
export function uncoverGround({ PetPos }: Layers, seconds: number): void {
  stopTweens(PetPos);
  tween(PetPos).to(FADE, { opacity: FAINT }).delay(seconds).to(FADE, { opacity: 255 }).start();
}

/** Warning by a mark on the ground, which fills until the attack comes. `isStrip`: it fills from the monster on. */
export function grow(skill: MonSkill, isStrip: boolean, done: () => void): void {
  const mark = skill.imgWarn;
  if (!mark) return;
  const seconds = skill.Config.warningTime / MILLIS / GameConfig.instance.TimeScale;
  uncoverGround(skill.gameMgr.game.layers, seconds + UNTIL_HIT);
  mark.setScale(isStrip ? 1 : 0, 0);
  tween(skill.moves(mark))
    .to(seconds, isStrip ? { scaleY: 1 } : { scaleX: 1, scaleY: 1 })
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
  uncoverGround(skill.gameMgr.game.layers, every * left);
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
