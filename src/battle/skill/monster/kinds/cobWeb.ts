import { stopTweens, tween } from '../../../../engine';
import type { MonsterSkillRecord } from '../../../contracts';
import { GameConfig } from '../../../data/GameConfig';
import { pictureOf } from '../../../prefabs/pictures';
import { showHit, strike } from '../hitTest';
import type { MonSkill } from '../MonSkill';
import { grow } from '../warnings';

const FALL = 0.3;
const SEEN = 0.8;

/** A web falls. If it hits the hero, it stays on him for some seconds, in which his cooldowns are longer. */
export function cobWeb(skill: MonSkill, { seconds, cooldown }: MonsterSkillRecord<'CobWeb'>): void {
  const { hero, img, imgWarn, node } = skill;
  const vanish = (after: number): void => {
    stopTweens(node);
    tween(node)
      .delay(after)
      .to(FALL, { opacity: 0 })
      .call(() => skill.removeSelf())
      .start();
  };
  grow(skill, false, () => {
    skill.playSpineAc();
    skill.scheduleOnce(() => {
      strike(skill, () => {
        hero.addSkillCdRate(seconds, cooldown);
        hero.node.addChild(node);
        node.setPosition(0, 0);
        node.depth = 0;
        vanish(seconds / GameConfig.instance.TimeScale);
      });
      showHit(skill);
      if (img) img.spriteFrame = pictureOf('web');
      if (imgWarn) imgWarn.active = false;
      vanish(SEEN);
    }, FALL / GameConfig.instance.TimeScale);
  });
}
