import { WHOLE } from '../../../../../content/units';
import { Cfg } from '../../../../framework';
import type { MonsterSkillRecord } from '../../../contracts';
import { E_EffectKind } from '../../../data/enums';
import { changeEffect } from '../../../manager/effectRow';
import { straightShoot } from '../flight';
import type { MonSkill } from '../MonSkill';
import { blink } from '../warnings';

const LANE = { width: 100, height: 600 };

/** Balls that fall straight down their lanes. */
export function fire(skill: MonSkill, { speed }: MonsterSkillRecord<'Fire'>): void {
  const { isMinor } = skill;
  if (!isMinor) showLarge(skill);
  blink(skill, () => {
    if (!isMinor) skill.playSpineAc();
    straightShoot(skill, speed || undefined);
  });
}

/** Balls of elites and bosses have a look of their own. */
function showLarge({ Config, scale, imgWarn, spine }: MonSkill): void {
  const row = Cfg.get('Effect', Config.spine);
  const size = (row?.Scale || WHOLE) / WHOLE;
  scale.setScale(size);
  if (row?.Type === E_EffectKind.Skeleton) changeEffect(row, spine, null, 'animation');
  imgWarn?.setSize((LANE.width * Config.width) / WHOLE / size, LANE.height / size);
}
