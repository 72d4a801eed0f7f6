import { CircleCollider, GameNode } from '../../engine';
import { CLoader } from '../role/CLoader';
import { CSpine } from '../role/CSpine';
import { MapSkill } from '../skill/map/MapSkill';
import { MapSkillWarn, WarnType } from '../skill/map/MapSkillWarn';
import { prefab } from './grow';

// The ring shows the area of the attack from the start; the disc shows when it strikes.
for (const [name, type] of [
  ['warnBlink', WarnType.Blink],
  ['warnGrow', WarnType.Grow],
] as const)
  prefab(
    `prefab/map/${name}`,
    MapSkillWarn,
    {
      children: [
        { name: 'ring', picture: 'warn_ring' },
        { name: 'warn', picture: 'warn_disc', bind: { warnNode: GameNode } },
      ],
    },
    () => ({ type }),
  );

prefab('prefab/map/MapSkill', MapSkill, {
  group: 'bullet',
  circle: { radius: 70 },
  bind: { collider: CircleCollider },
  children: [
    { name: 'img', loader: 'raw', bind: { img: CLoader } },
    { name: 'spine', has: [CSpine], bind: { spine: CSpine } },
  ],
});
