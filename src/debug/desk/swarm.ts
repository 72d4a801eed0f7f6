import { DoorSpName } from '../../battle/data/names';
import { GameNode, random } from '../../engine';
import { fm } from '../../framework';
import { SteeredVehicle } from '../console/SteeredVehicle';
import { setNodeSprite } from './battle';

const area = { x: -375, y: -600, width: 750, height: 1200 };

/** Releases bodies in the running battle. The rule steers each of them: `desk.swarm((one, all) => one.flock(all))`. */
export function swarm(rule: (one: SteeredVehicle, all: readonly SteeredVehicle[]) => void, count = 12): void {
  const { game } = fm.GameCtrl.GameMgr;
  const all = Array.from({ length: count }, () => new GameNode().addComponent(SteeredVehicle));
  for (const one of all) {
    setNodeSprite(one.node, DoorSpName.Magic);
    game.layers.NodeBullet.addChild(one.node);
    one.position = { x: area.x + random() * area.width, y: area.y + random() * area.height };
    one.velocity.set(random() - 0.5, random() - 0.5).mul(one.maxSpeed);
    one.schedule(() => {
      rule(one, all);
      one.fixedUpdate();
      one.wrap(area);
    });
  }
}
