import type { Point } from '../../engine';
import type { Box, Target } from '../contracts';
import type { Game } from './Game';

/** Blows of monsters, which hit the hero if he is inside their area. */
export class Blows {
  constructor(private readonly game: Game) {}

  /** After `s` seconds the hero takes the damage if he is inside the area then. `pos` is its centre. */
  BossSkillHarm(
    monster: Target,
    pos: Point,
    height: number,
    width: number,
    harm: number,
    sound: string,
    s = 0.3,
    callback?: () => void,
  ): void {
    const { game } = this;
    const { x, y } = pos;
    game.scheduleOnce(() => {
      if (!game.HeroObj || !this.isHitHero({ x, y }, height, width)) return;
      callback?.();
      if (harm > 0) game.HeroObj.life.reduceHp(harm, monster);
      game.gameMgr.effects.playSound(sound);
    }, s);
  }

  isHitHero(pos: Point, height: number, width: number): boolean {
    const { HeroNode, HeroNodeMapPos } = this.game.gameMgr;
    if (!HeroNode) return false;
    return this.isRectIntersect(boxOf(pos, height, width), boxOf(HeroNodeMapPos, HeroNode.height, HeroNode.width));
  }

  /** True also if the boxes only touch. */
  isRectIntersect(a: Box, b: Box): boolean {
    return a.x <= b.x + b.width && b.x <= a.x + a.width && a.y <= b.y + b.height && b.y <= a.y + a.height;
  }
}

const boxOf = ({ x, y }: Point, height: number, width: number): Box => ({ x: x - width / 2, y: y - height / 2, width, height });
