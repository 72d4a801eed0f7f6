import { type Point, random, tween } from '../../../engine';
import { E_EffectId } from '../../data/enums';
import type { Boss } from './Boss';

// `every` and `after` are shares of the fall.
const BLASTS = { count: 5, every: 0.16 };
const RAIN = { count: 18, after: 0.7, every: 0.02 };
const FADE = 0.4;
const BODY = { width: 420, height: 300 };

/** Death of a boss's visible part: explosions, then a rain of orbs. `seconds`: length of the fall; `worth`: experience in each orb. */
export function bossFall(boss: Boss, seconds: number, worth: number): void {
  const { node, manager, skeleton, fallPose } = boss;
  const { game, effects } = manager;
  const { x, y } = node;
  const somewhere = (): Point => ({ x: x + BODY.width * (random() - 0.5), y: y + BODY.height * (random() - 0.5) });
  for (let i = 0; i < BLASTS.count; i++)
    game.scheduleOnce(() => effects.playMcOrSpine(E_EffectId.BossBlast, somewhere(), game.layers.NodeHit), i * BLASTS.every * seconds);
  for (let i = 0; i < RAIN.count; i++)
    game.scheduleOnce(() => game.drops.createExp(somewhere(), worth, true), (RAIN.after + i * RAIN.every) * seconds);

  const leave = (): void => {
    tween(node)
      .to(FADE, { opacity: 0 })
      .call(() => node.destroy())
      .start();
  };
  if (!skeleton?.findAnimation(fallPose)) {
    leave();
    return;
  }
  skeleton.setAnimation(0, fallPose);
  skeleton.setCompleteListener(() => {
    skeleton.setCompleteListener(null);
    leave();
  });
}
