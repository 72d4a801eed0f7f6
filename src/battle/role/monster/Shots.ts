import { E_MonsterType } from '../../../../content/enums';
import { MILLIS, WHOLE } from '../../../../content/units';
import { clamp, instantiate, type Point, tween } from '../../../engine';
import type { MonsterSkillRecord } from '../../contracts';
import { SkillType } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { MonSkill as routes } from '../../data/names';
import { between } from '../../manager/chance';
import { convertPos } from '../../manager/positions';
import { MonSkill } from '../../skill/monster/MonSkill';
import { BLINKING, FEET } from '../../skill/monster/warnings';
import { shootDanmoku } from './Danmaku';
import { type Plan, planOf } from './plans';
import type { Slime } from './Slime';

const LUNGE = { way: 150, seconds: 0.2 };
/** Depth below all figures. */
const GROUND = -99_999;
/** Seconds from the end of the warning to the hit. */
const FALL = 0.1;

/** Start height of a boss's shots, relative to the hero. Strips hang down from there. */
const bossHeights: Readonly<Record<number, number>> = {
  [SkillType.Fire]: 500,
  [SkillType.Kick]: 250,
  [SkillType.Floor]: 250,
  [SkillType.VenomFall]: FEET,
  [SkillType.CobWeb]: FEET,
  [SkillType.Ice]: FEET,
};
/** Types that start in the middle of the body. Others start at its feet. */
const fromBody: readonly number[] = [SkillType.Fire, SkillType.Ice, SkillType.Kick];
/** Types that an elite keeps within its own width. */
const ahead: readonly number[] = [SkillType.Kick, SkillType.Floor, SkillType.Fire];
/** Types that come down on the hero, or at a random place beside him. */
const onHero: readonly number[] = [SkillType.Ele, SkillType.ThrowStone];
/** Types that an elite throws at the hero's feet, over the whole width. */
const falling: readonly number[] = [SkillType.Ice, SkillType.VenomFall, SkillType.CobWeb];

/** Casts a skill: some shots, in one or more waves. */
export class Shots {
  constructor(private readonly monster: Slime) {}

  /** `dieJudge`: a dead monster casts nothing. `pos`: where it died. */
  shootSkillType(record: MonsterSkillRecord, dieJudge = true, pos?: Point): void {
    const { monster } = this;
    if (dieJudge && monster.IsDie) return;
    if (record.type === SkillType.Danmoku) {
      shootDanmoku(monster, record);
      return;
    }
    const plan = planOf(monster, record);
    if (!plan || !routes[record.type]) return;
    const seconds = (plan.interval || 0.5) / GameConfig.instance.TimeScale;
    let wave = 0;
    const shoot = (): void => this.#shootWave(record, plan, wave++, dieJudge, pos);
    // A dead monster's own timer has stopped: the scene's is used instead.
    (dieJudge ? monster : monster.manager.game).schedule(shoot, seconds, Math.max(1, plan.waves) - 1, seconds);
  }

  /** The body leaps forward, and back. */
  monsKick(): void {
    const { monster } = this;
    const body = monster.NodeScale;
    if (!body || !monster.IsShow || monster.isLeaping) return;
    monster.isLeaping = true;
    tween(body)
      .to(LUNGE.seconds, { y: -LUNGE.way })
      .to(LUNGE.seconds, { y: 0 })
      .call(() => {
        monster.isLeaping = false;
      })
      .start();
  }

  #shootWave(record: MonsterSkillRecord, plan: Plan, wave: number, dieJudge: boolean, pos?: Point): void {
    const offset = (i: number): number => (plan.perWave ? plan.perWave[wave] : plan.offsets?.[i]) ?? 0;
    for (let i = 0; i < plan.shots; i++) this.#shoot(record, offset(i), i === 0, dieJudge, pos);
  }

  #shoot(record: MonsterSkillRecord, x: number, isFirst: boolean, dieJudge: boolean, pos?: Point): void {
    const { monster } = this;
    const { manager } = monster;
    const { HeroObj, layers } = manager.game;
    const route = routes[record.type];
    if ((dieJudge && monster.IsDie) || !HeroObj || !route) return;
    const node = instantiate(route);
    const skill = node.requireComponent(MonSkill);
    const place = this.#placeOf(record, x, isFirst);
    node.setPosition(place.x, place.y);
    node.depth = GROUND;
    layers.NodeMap.addChild(node);
    skill.gameMgr = manager;
    skill.init(record, HeroObj, monster, pos);
  }

  #placeOf(record: MonsterSkillRecord, x: number, isFirst: boolean): Point {
    const { type } = record;
    if (onHero.includes(type)) return this.#placeOnHero(record, isFirst);
    const { MonsterType, manager, node, atkPos, atkPos2 } = this.monster;
    const hero = manager.HeroNodeMapPos;
    const isElite = MonsterType === E_MonsterType.Elite;
    const place = convertPos(manager.game.layers.NodeMap, fromBody.includes(type) ? atkPos2 : atkPos);
    place.x += x;
    if (MonsterType === E_MonsterType.Boss) place.y = hero.y + (bossHeights[type] ?? 0);
    if (isElite && falling.includes(type)) place.set(x, this.#groundAt(record));
    if (record.isTrack && isFirst) place.x = hero.x;
    if (isElite && ahead.includes(type)) place.x = clamp(place.x, node.x - node.width / 2, node.x + node.width / 2);
    return place;
  }

  /** Only the first shot of a wave aims at the hero. Another one on the same place would hurt him twice. */
  #placeOnHero(record: MonsterSkillRecord, isFirst: boolean): Point {
    const { manager } = this.monster;
    const { x } = manager.HeroNodeMapPos;
    const y = this.#groundAt(record);
    if (record.isTrack && isFirst) return { x, y };
    const { side } = manager.game.lines;
    const aside = between(-side, side);
    const apart = (GameConfig.instance.MapConfig.SingleMonsterWidth * record.width) / WHOLE;
    if (!record.isTrack || Math.abs(aside - x) >= apart) return { x: aside, y };
    return { x: x + (aside < x ? -apart : apart), y };
  }

  /** Height of the hero's feet when the shot comes down: while the map scrolls, he will have moved on. */
  #groundAt({ warningTime }: MonsterSkillRecord): number {
    const { manager } = this.monster;
    const { speed } = manager.game;
    const seconds = (warningTime / MILLIS || BLINKING) + FALL;
    const way = speed._bgMove ? Math.min(speed.MoveSpeed * seconds, manager.field.wayTo(this.monster)) : 0;
    return manager.HeroNodeMapPos.y + way + FEET;
  }
}
