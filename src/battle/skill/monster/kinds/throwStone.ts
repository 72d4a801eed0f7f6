import { MILLIS } from '../../../../../content/units';
import { tween } from '../../../../engine';
import { GameConfig } from '../../../data/GameConfig';
import { strike } from '../hitTest';
import type { MonSkill } from '../MonSkill';
import { grow } from '../warnings';

const HAND = 100;
const ARC = 500;
/** `Effect` id of the dust where the stone lands. */
const DUST = 99;

/** A stone flies up, and lands on the mark when that is full. */
export function throwStone(skill: MonSkill): void {
  const { node, monster, gameMgr, Config } = skill;
  const { effects, pools, game } = gameMgr;
  const { NodeHammer } = game.layers;
  const from = { x: monster.node.x, y: monster.node.y + HAND };
  const to = { x: node.x, y: node.y };
  const top = { x: (from.x + to.x) / 2, y: from.y + ARC };
  const seconds = Config.warningTime / MILLIS / GameConfig.instance.TimeScale;
  skill.playSpineAc();
  effects.playMcOrSpine(Config.spine, from, NodeHammer, null, ({ node: stone }) => {
    skill.moves(stone);
    stone.setScale(1);
    tween(stone)
      .curve(seconds, [top, to])
      .call(() => pools.putNodePool(`effect_${Config.spine}`, stone))
      .start();
    tween(stone)
      .to(seconds * 0.4, { scaleX: 1.5, scaleY: 1.5 })
      .to(seconds * 0.6, { scaleX: 1, scaleY: 1 })
      .start();
  });
  grow(skill, false, () => {
    strike(skill);
    effects.playMcOrSpine(DUST, to, NodeHammer);
    skill.removeSelf();
  });
}
