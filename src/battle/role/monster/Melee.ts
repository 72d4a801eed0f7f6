import { E_MonsterType } from '../../../../content/enums';
import { instantiate, tween } from '../../../engine';
import { GameConfig } from '../../data/GameConfig';
import { convertPos } from '../../manager/positions';
import type { Slime } from './Slime';

/** Vertical reach of a strike by monster type, `REACH` for elites. `BOSS_WIDTH`: factor of a boss's width. */
const reaches: Readonly<Record<number, number>> = { [E_MonsterType.Minor]: 70, [E_MonsterType.Boss]: 500 };
const REACH = 190;
const BOSS_WIDTH = 3;
/** Share of the hero's width that the monster has to cover. */
const OVERLAP = 0.3;
/** Seconds from the beginning of a swing to the blow. */
const SWING = 0.5;
const LUNGE = { way: -15, there: 0.3, back: 0.2 };

/** Strikes at the hero when he is near. Only in the pet challenge. */
export class Melee {
  /** Seconds since the last strike. */
  #time = 0;

  constructor(private readonly monster: Slime) {}

  reset(): void {
    this.#time = 0;
  }

  updateAtk(dt: number): void {
    const { node, IsDie, ReadyDie, stats, MonsterType, manager, isLeaping, buffs } = this.monster;
    if (!manager.game.waves.isOn || !node.opacity || IsDie || ReadyDie || isLeaping || buffs.IsVertigo()) return;
    this.#time += dt;
    if (this.#time < stats.AtkCd || !this.isCanAtkHero) return;
    this.#time = 0;
    if (MonsterType === E_MonsterType.Minor) this.#lunge();
    else this.#swing();
  }

  get isCanAtkHero(): boolean {
    const { node, boxCollider, MonsterType, IsRemove, IsDie, manager } = this.monster;
    const box = manager.game.HeroObj?.box.size;
    if (!boxCollider?.enabled || IsRemove || IsDie || !box) return false;
    const { x, y } = manager.HeroNodeMapPos;
    if (Math.abs(node.y - y) > (reaches[MonsterType] ?? REACH)) return false;
    const width = boxCollider.size.width * (MonsterType === E_MonsterType.Boss ? BOSS_WIDTH : 1);
    return manager.monsters.getRepeatWidth(node.x, width, x, box.width) / box.width > OVERLAP;
  }

  /** A minor monster jumps forward, and strikes halfway. */
  #lunge(): void {
    const { monster } = this;
    const body = monster.NodeScale;
    if (!body) return;
    monster.isLeaping = true;
    tween(body)
      .to(LUNGE.there, { x: 0, y: LUNGE.way })
      .call(() => this.#strike())
      .to(LUNGE.back, { x: 0, y: 0 })
      .call(() => {
        monster.isLeaping = false;
      })
      .start();
  }

  /** Elites and bosses raise their arms, and strike when they come down. */
  #swing(): void {
    const { monster } = this;
    monster.poses.skillSpineAni();
    monster.scheduleOnce(() => this.#strike(), SWING / GameConfig.instance.TimeScale);
  }

  #strike(): void {
    const { monster } = this;
    const { manager, MonsterType, atkPos2, monAtk, IsDie, ReadyDie, Atk } = monster;
    const { blows, layers, HeroObj } = manager.game;
    const pool = `monAtk${MonsterType}`;
    const area = manager.pools.outNodePool(pool) ?? instantiate(monAtk);
    const isHit = blows.isHitHero(convertPos(layers.NodeFollow, atkPos2), area.height, area.width);
    if (isHit && !IsDie && !ReadyDie) HeroObj?.life.reduceHp(Atk, monster);
    manager.pools.putNodePool(pool, area);
  }
}
