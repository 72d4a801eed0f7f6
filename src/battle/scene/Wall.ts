import { type Collider, Component } from '../../engine';
import { E_AtkMode, E_ColliderGroup } from '../data/enums';
import { PropDrop } from '../prop/PropDrop';
import { Slime } from '../role/monster/Slime';
import { Skill } from '../skill/Skill';

const TOP = 1;
const BOTTOM = 2;
/** Attack modes that are allowed above the field. */
const staying: readonly number[] = [E_AtkMode.Laser1, E_AtkMode.HighFall, E_AtkMode.Laser2, E_AtkMode.FlySword];

/** Removes what leaves the field. Tag 1 is the upper wall, 2 the lower one. */
export class Wall extends Component {
  override onCollisionEnter({ node }: Collider, { tag }: Collider): void {
    if (!node.isValid) return;
    if (tag === TOP && node.group === E_ColliderGroup.Bullet) {
      const skill = node.getComponent(Skill);
      if (skill?.isLive && !staying.includes(skill.Config.AtkMode)) skill.RemoveSelf();
    } else if (tag === BOTTOM && node.group === E_ColliderGroup.Slime) node.getComponent(Slime)?.removeSelf();
    else if (tag === BOTTOM && node.group === E_ColliderGroup.Prop) {
      const drop = node.getComponent(PropDrop);
      if (drop) drop.removeSelf();
      else node.destroy();
    }
  }
}
