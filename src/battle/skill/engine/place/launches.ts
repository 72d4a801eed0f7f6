import type { GameNode } from '../../../../engine';
import { E_AtkMode } from '../../../data/enums';
import { GameConfig } from '../../../data/GameConfig';
import { convertPos } from '../../../manager/positions';
import type { Skill } from '../../Skill';
import type { Start } from './starts';

/** One that stands in its layer and waits to be sent off. */
export interface Launch extends Start {
  skill: Skill;
  node: GameNode;
}

/** How each mode sends a projectile off. Those that are missing stay where they were put. */
export const launches: { readonly [mode: number]: (launch: Launch) => void } = {
  [E_AtkMode.Straight]: (launch) => {
    const { node, shot } = launch;
    const { ShadowLight, FireLoongBallId } = GameConfig.instance;
    if (shot.record.Id === ShadowLight) node.x = 0;
    if (shot.record.Id === FireLoongBallId && shot.node?.isValid) shot.angle = shot.node.angle;
    straight(launch);
  },
  [E_AtkMode.Random]: straight,
  [E_AtkMode.StraightLine]: (launch) => {
    const { engine, node, skill, shot } = launch;
    node.x = convertPos(engine.manager.game.layers.NodeMap, engine.actor.node).x + shot.aside;
    skill.flight.Shoot(shot.angle);
  },
};

function straight({ skill, shot }: Launch): void {
  skill.flight.Shoot(shot.angle, () => skill.RemoveSelf());
}
