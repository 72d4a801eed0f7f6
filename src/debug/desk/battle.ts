// Commands for the running battle.
import type { GameManager } from '../../battle/manager/GameManager';
import { pictureOf } from '../../battle/prefabs/pictures';
import { type GameNode, Sprite } from '../../engine';
import { Cfg, fm, type Row } from '../../framework';

const manager = (): GameManager => fm.GameCtrl.GameMgr;

/** The cards of a core, each as often as it can be learnt. */
export const getAllSkill = (core: number): Row<'CoreSkill'>[] =>
  Cfg.allArr('CoreSkill').flatMap((card) => (card.CoreBaseId === core ? Array(card.CountMax).fill(card) : []));

/** Learns cards, as far as they can be drawn: `desk.TestSkillLearn(desk.getAllSkill(50001).map(({ Id }) => Id))`. */
export function TestSkillLearn(cards: readonly number[]): void {
  for (const card of cards) manager().skills.learning.LearnSkillOne(card);
}

/** Takes a skill from the hero for the rest of the battle. */
export function delCoreMore(skill: number): void {
  const { MySkillArr } = manager().skills.records;
  const index = MySkillArr.findIndex(({ Id }) => Id === skill);
  if (index >= 0) MySkillArr.splice(index, 1);
}

/** Total damage of the teammate's skills; 0 without a teammate. */
export function getTeammaleAllHarm(): number {
  const { outcome, Teammales } = manager().game;
  return Teammales ? outcome.getAllHarm(Teammales.skills) : 0;
}

/** Shows another picture on a node: `desk.setNodeSprite(fm.GameCtrl.GameMgr.HeroNode, 'energy_ring')`. */
export function setNodeSprite(node: GameNode, name: string): void {
  const picture = pictureOf(name);
  if (picture) (node.getComponent(Sprite) ?? node.addComponent(Sprite)).spriteFrame = picture;
}
