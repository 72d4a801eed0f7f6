import { WHOLE } from '../../../../content/units';
import { GameNode, type Point, tween, Vec2 } from '../../../engine';
import { Cfg, log } from '../../../framework';
import { GameConfig } from '../../data/GameConfig';
import { NodeType } from '../../data/names';
import { changeEffect } from '../../manager/effectRow';
import { CLoader } from '../CLoader';
import type { Hero } from '../Hero';

/** Rows of `HeroBullet`. */
const BUN = 618;
const BOTTLE = 619;
/** Seconds from one throw to the next, and of each way, up and down. */
const PAUSE = 0.5;
const RISE = 0.6;
/** Above the hero's hat. */
const HEIGHT = 240;

/** Start points of beams, by the number of beams. */
const beams: Readonly<Record<number, readonly Point[]>> = {
  1: [{ x: 0, y: 80 }],
  2: [
    { x: -50, y: 70 },
    { x: 50, y: 70 },
  ],
};
const threeBeams: readonly Point[] = [
  { x: 0, y: 80 },
  { x: -80, y: 70 },
  { x: 80, y: 70 },
];

/** Buns and bottles that the hero throws into the air, and the start points of his beams. */
export class HeroThrows {
  /** Items in the air. Their tweens are paused with the battle. */
  readonly flying = new Set<GameNode>();
  #beams: readonly Point[] = [];
  /** Metres that the hero has covered. */
  #metres = 0;

  constructor(private readonly hero: Hero) {}

  /** Each bun heals `rate` ten-thousandths of the full hp. */
  ThrowFoodToAddHp(count: number, rate: number): void {
    const { game, life: own, isTeammales } = this.hero;
    // The teammate loses no hp; his food heals the player.
    const life = (isTeammales && game.HeroObj?.life) || own;
    log(`扔${count}个包子，回${rate * count}血`);
    this.#throwAll(count, NodeType.heroFood, BUN, () => life.reduceHp((-life.RealHpAll * rate) / WHOLE));
  }

  /** Each bottle strengthens one of the learnt skills. */
  ThrowBottleToAddBuff(count: number, rate: number): void {
    const { manager, isTeammales } = this.hero;
    log(`扔${count}个药瓶`);
    this.#throwAll(count, NodeType.heroMagicBottle, BOTTLE, () => manager.skillBonuses.randAddHarmCF(rate, isTeammales));
  }

  /** Called with the metres covered. With `MoveYToAddBuff` the hero throws bottles at regular distances. */
  updateHeroMoveY(metres: number): void {
    const step = metres - this.#metres;
    const rule = this.hero.stats.PlayerAttr.MoveYToAddBuff;
    this.#metres = metres;
    if (!step || !rule) return;
    rule.Moving += step;
    if (rule.Moving < rule.MoveDis) return;
    rule.Moving = 0;
    this.ThrowBottleToAddBuff(rule.Count, rule.Value);
  }

  createLaserPos(count: number): void {
    this.#beams = (beams[count] ?? threeBeams).slice(0, count);
  }

  /** Offset from the hero. */
  getLaserPos(index: number): Vec2 {
    const { x, y } = this.#beams[index] ?? { x: 0, y: 0 };
    return new Vec2(x, y);
  }

  #throwAll(count: number, pool: string, bulletId: number, caught: () => void): void {
    const { game, isTeammales } = this.hero;
    game.heroPower.playHeroSkillEff(isTeammales);
    const throwOne = (): void => {
      if (!GameConfig.instance.IsHeroDie) this.#throw(pool, bulletId, caught);
    };
    throwOne();
    if (count > 1) this.hero.schedule(throwOne, PAUSE, count - 2);
  }

  #throw(pool: string, bulletId: number, caught: () => void): void {
    const { node, manager } = this.hero;
    const item = manager.pools.outNodePool(pool) ?? newItem();
    const picture = item.childNodes[0]?.getComponent(CLoader) ?? null;
    changeEffect(Cfg.get('Effect', Cfg.get('HeroBullet', bulletId)?.PreFab ?? 0), null, picture, '');
    node.addChild(item);
    item.setPosition(0, 0);
    this.flying.add(item);
    tween(item)
      .to(RISE, { y: HEIGHT }, 'quadOut')
      .to(RISE, { y: 0 }, 'quadIn')
      .call(() => {
        this.flying.delete(item);
        manager.pools.putNodePool(pool, item);
        caught();
      })
      .start();
  }
}

function newItem(): GameNode {
  const item = new GameNode();
  const picture = new GameNode();
  picture.addComponent(CLoader);
  item.addChild(picture);
  return item;
}
