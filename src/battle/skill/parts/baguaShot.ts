import { MILLIS } from '../../../../content/units';
import { stopTweens, tween } from '../../../engine';
import type { Target } from '../../contracts';
import { GameConfig } from '../../data/GameConfig';
import { convertPos } from '../../manager/positions';
import type { OtherPet } from '../../role/followers/OtherPet';
import type { SkillEngine } from '../engine/SkillEngine';
import type { Skill } from '../Skill';

const USUAL_STAY = 300;

/** The companion of the core carries the shot to a monster: the first one from the hero, later ones from monster to monster. */
export function sendCompanion(skill: Skill, pet: OtherPet, target: Target, count: number, onArrive: () => void): void {
  const { owner, Config, flight } = skill;
  const { stats, companions, manager, actor } = owner;
  const layer = manager.game.layers.NodeFollowHigh;
  const waves = stats.getAllWaveNum(Config);
  const { node } = pet;
  // There can be more shots than waves. Without a duration the last one would never end.
  flight.BaguaDuration = Math.max(1, waves - (count - 1)) * stats.getSkillDuration(Config);
  companions.stopBaguaTimer();
  pet.drop?.();
  stopTweens(node);
  pet.IsMoving = false;
  if (count === 1) {
    const start = convertPos(layer, actor.node);
    layer.addChild(node);
    node.setPosition(start.x, start.y + pet.delY);
  }
  const { x, y } = convertPos(layer, target.node);
  const seconds = Math.hypot(x - node.x, y - node.y) / flight.Speed / GameConfig.instance.TimeScale;
  node.opacity = 0;
  const arrive = skill.whileLive(onArrive);
  pet.drop = () => {
    pet.drop = null;
    arrive();
  };
  tween(node)
    .to(seconds, { x, y }, 'expoOut')
    .call(() => {
      const goHome = (): void => {
        companions.BaguaShootCount = 0;
        callHome(owner, pet, Config.Id);
      };
      if (count >= waves) companions.setBaguaTimer(goHome, (Config.AS || USUAL_STAY) / MILLIS);
      pet.drop?.();
    })
    .start();
}

/** The companion follows the hero again. */
export function callHome({ manager, actor }: SkillEngine, pet: OtherPet, skillId: number): void {
  const { PetPos } = manager.game.layers;
  const { node } = pet;
  const { x, y } = convertPos(PetPos, node);
  pet.drop?.();
  stopTweens(node);
  PetPos.addChild(node);
  node.setPosition(x, y);
  node.opacity = 255;
  pet.IsMoving = true;
  actor.life.addImmnuneHarmTimes(skillId);
}
