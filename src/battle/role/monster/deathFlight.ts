import { E_MonsterType } from '../../../../content/enums';
import { random, stopTweens, tween } from '../../../engine';
import { E_EffectId } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { DEATH } from './Hits';
import type { Slime } from './Slime';

/** Chests burst like minor monsters, whatever their type. */
const CHEST = 701;
const SPEED = 1100;
// Seconds after the last hit.
const FLAT = 0.08;
const SMOKE = 0.16;
const GONE = 0.4;
/** The same for an elite, which collapses on the spot. */
const COLLAPSED = 0.6;

const side = (): number => (random() < 0.5 ? -1 : 1);

/** Takes a dying monster off the field. The experience `exp` appears where the monster stood. */
export function deathFlight(monster: Slime, exp: number): void {
  const { node, manager, MonsterType, Config, poses, hits } = monster;
  const { drops, layers } = manager.game;
  const { TimeScale } = GameConfig.instance;
  const place = { x: node.x, y: node.y };
  const leave = (): void => monster.removeSelf();
  stopTweens(node);
  if (MonsterType !== E_MonsterType.Minor && Config.Avatar !== CHEST) {
    poses.setSpineAni('death', false);
    if (MonsterType !== E_MonsterType.Elite) return;
    hits.flash();
    manager.effects.showFeat();
    if (exp > 0) drops.createExp(place, exp);
    tween(node)
      .to(COLLAPSED / TimeScale, { opacity: 0 }, 'quartIn')
      .call(leave)
      .start();
    return;
  }
  // The monster is squashed, then knocked away. Smoke and experience appear where it stood.
  hits.flash(DEATH);
  const x = side() * 100;
  const y = 200 + 300 * random();
  const seconds = Math.min(GONE - FLAT, Math.hypot(x, y) / (SPEED + side() * 100 * random()));
  tween(node)
    .delay(FLAT / TimeScale)
    .by(seconds / TimeScale, { x, y, angle: 180 * random() - 360 })
    .start();
  tween(node)
    .delay(FLAT / TimeScale)
    .to((GONE - FLAT) / TimeScale, { opacity: 0 })
    .call(leave)
    .start();
  tween(node)
    .delay(SMOKE / TimeScale)
    .call(() => {
      manager.effects.playMcOrSpine(E_EffectId.MonDieSmoke, place, layers.NodeEffect);
      if (exp > 0) drops.createExp(place, exp);
    })
    .start();
}
