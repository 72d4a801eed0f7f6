import { tween } from '../../../../engine';
import type { MonsterSkillRecord } from '../../../contracts';
import { GameConfig } from '../../../data/GameConfig';
import { pictureOf } from '../../../prefabs/pictures';
import { showHit, strike } from '../hitTest';
import type { MonSkill } from '../MonSkill';
import { grow } from '../warnings';

const FALL = 0.3;
const SEEN = 0.8;

/** A web falls. If it hits the hero, his cooldowns are longer for some seconds. */
export function cobWeb(skill: MonSkill, { seconds, cooldown }: MonsterSkillRecord<'CobWeb'>): void {
  const { hero, img, imgWarn, node } = skill;
  grow(skill, false, () => {
    skill.playSpineAc();
    skill.scheduleOnce(() => {
      strike(skill, () => hero.addSkillCdRate(seconds, cooldown));
      showHit(skill);
      if (img) img.spriteFrame = pictureOf('web');
      if (imgWarn) imgWarn.active = false;
      tween(node)
        .delay(SEEN)
        .to(FALL, { opacity: 0 })
        .call(() => skill.removeSelf())
        .start();
    }, FALL / GameConfig.instance.TimeScale);
  });
}
