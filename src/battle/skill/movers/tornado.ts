import { WHOLE } from '../../../../content/units';
import { clamp, tween } from '../../../engine';
import { GameConfig } from '../../data/GameConfig';
import { between } from '../../manager/chance';
import { convertPos } from '../../manager/positions';
import type { Skill } from '../Skill';

/** Seconds between two pulls. */
const BREATH = 0.1667;
const WIDE = 225;
const SLOWEST = 0.3;

/** Moves on upwards in random steps, until the hero has passed it. */
export function drift(skill: Skill): void {
  const { node, owner, flight, Config } = skill;
  const { layers } = owner.manager.game;
  if (!skill.isLive) return;
  if (convertPos(layers.NodeMap, node).y < owner.mapPos.y) {
    skill.RemoveSelf();
    return;
  }
  const x = clamp(node.x + between(-100, 100), -WIDE, WIDE);
  const y = node.y + between(-10, 150);
  const speed = (flight.Speed * (Config.AtkModeParam[0] ?? 0)) / WHOLE || SLOWEST;
  flight.moveBy(null);
  const seconds = Math.hypot(x - node.x, y - node.y) / speed / GameConfig.instance.TimeScale;
  tween(node)
    .to(Math.max(seconds, BREATH), { x, y })
    .call(() => drift(skill))
    .start();
}

/** Pulls the monsters that the skill touches towards itself. */
export function drawIn(skill: Skill, dt: number): void {
  const { Config, flight, contacts, owner } = skill;
  flight.pullTime += dt;
  if (flight.pullTime < BREATH) return;
  flight.pullTime = 0;
  const speed = owner.stats.getPullPower(Config);
  const victims = Config.TornadoIsAllScreen ? owner.manager.monsters.getInScreenMons() : contacts.pulled;
  if (!victims.length) return;
  const place = convertPos(owner.manager.game.layers.NodeMap, skill.node);
  for (const { node, pursuit } of victims) pursuit.bePullToPos(skill.traits.pullsDown ? { x: node.x, y: node.y - 30 } : place, speed);
}
