import { E_MonsterType } from '../../../content/enums';
import { ClipPlayer, frame, type GameNode, instantiate, type Point, Vec2 } from '../../engine';
import { Str } from '../../framework';
import { E_HarmLabType } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { convertPos } from '../manager/positions';
import type { Game } from '../scene/Game';
import { HarmNode } from './HarmNode';
import type { HpBar } from './HpBar';

/** Maximum of numbers, of bursts and of minor monsters' bars on the field at the same time. */
const NUMBERS = 12;
const BURSTS = 2;
const BARS = 10;
/** With more monsters on the screen, minor ones show no bars, and numbers only for critical hits. */
const CROWD = 60;
/** Seconds in which hits on the same figure are added up. No whole number of frames, so that the result does not depend on rounding. */
const TOGETHER = 0.19;
/** Radius around the hero, on the screen, without signs of other figures. */
const FREE = 110;
/** Offset from the hero's position to the middle of his figure, hat included. */
const MIDDLE: Point = { x: 0, y: 45 };
const BOSS_SCALE = 1.24;
const WHITE = 0xffffff;
/** Colour of hits that the monster resists. */
const GRAY = 0x898989;

export interface Harm {
  kind: E_HarmLabType;
  amount: number;
  /** Letters that replace the number. */
  text: string;
  isDefense: boolean;
  /** `E_MonsterType` of the figure that is hit; 0: the hero. */
  rank: number;
  /** Prefab of the number. */
  prefab: string;
  /** Position on the layer for numbers, which the hero has for himself. */
  at: Point;
}

/** A number that is on the screen. */
export interface HarmNumber extends Harm {
  node: GameNode;
  life: number;
  born: number;
}

const isCrit = ({ kind }: Harm): boolean => kind === E_HarmLabType.HeroCritHit;
const isHeal = ({ kind }: Harm): boolean => kind === E_HarmLabType.HeroAddHp;
const hero = new Vec2();

/** Numbers and hp bars over the field, never more than can be read. */
export class HarmSigns {
  #numbers: HarmNumber[] = [];
  readonly #bars: HpBar[] = [];

  constructor(private readonly game: Game) {}

  /** `before`: last number of the same figure; `harm` may be added to it. Null if the number is not shown. */
  show(harm: Harm, before: HarmNumber | null): HarmNumber | null {
    if (before && this.#isOpen(before) && isHeal(before) === isHeal(harm)) {
      if (harm.text || before.text) return before;
      before.amount += harm.amount;
      if (isCrit(before) || !isCrit(harm)) {
        this.#write(before);
        return before;
      }
      // A critical hit replaces the number on screen and shows the sum.
      this.#end(before);
      return this.#add({ ...harm, amount: before.amount, at: before.at });
    }
    return this.#isWanted(harm) ? this.#add(harm) : null;
  }

  /** True if a hit on a figure of this rank would not be shown now. */
  isSilent(rank: number, isCrit: boolean): boolean {
    return rank === E_MonsterType.Minor && (this.#numbers.length >= NUMBERS || (this.#isCrowded && !isCrit));
  }

  /** Above the maximum the oldest bar of a minor monster is hidden. False: the field is too crowded for the new bar. */
  showBar(bar: HpBar): boolean {
    this.hideBar(bar);
    if (bar.rank !== E_MonsterType.Minor) return true;
    if (this.#isCrowded) return false;
    this.#bars.push(bar);
    if (this.#bars.length > BARS) this.#bars[0]?.hideHp();
    return true;
  }

  hideBar(bar: HpBar): void {
    const index = this.#bars.indexOf(bar);
    if (index >= 0) this.#bars.splice(index, 1);
  }

  /** True if the point is inside the area around the hero that stays free of other figures' signs. */
  isNearHero({ x, y }: Point): boolean {
    const { HeroObj, layers } = this.game;
    if (!HeroObj) return false;
    convertPos(layers.NodeHarm, HeroObj.node, MIDDLE, hero);
    return Math.hypot(x - hero.x, y - hero.y) * GameConfig.instance.BattlefieldScale < FREE;
  }

  get #isCrowded(): boolean {
    return this.game.culling.monsters.length > CROWD;
  }

  #isOpen(number: HarmNumber): boolean {
    return number.node.life === number.life && frame.seconds - number.born < TOGETHER && this.#numbers.includes(number);
  }

  #isWanted(harm: Harm): boolean {
    if (harm.rank === 0) return true;
    const isOrdinary = harm.rank === E_MonsterType.Minor && !isCrit(harm);
    if (isOrdinary && (this.#numbers.length >= NUMBERS || this.#isCrowded)) return false;
    return !this.isNearHero(harm.at);
  }

  #add(harm: Harm): HarmNumber | null {
    const { pools } = this.game.gameMgr;
    if (this.#numbers.length >= NUMBERS) this.#end(this.#numbers.find((other) => !isCrit(other)) ?? (this.#numbers[0] as HarmNumber));
    const node = pools.outNodePool(`harm${harm.kind}`) ?? instantiate(harm.prefab);
    const number = { ...harm, node, life: node.life, born: frame.seconds };
    const { label } = node.requireComponent(HarmNode);
    if (harm.kind === E_HarmLabType.HeroNormalHit) label.node.color = harm.isDefense ? GRAY : WHITE;
    const burst = node.getChild('burst');
    if (burst) burst.active = this.#numbers.filter(isCrit).length < BURSTS;
    node.setScale(harm.rank === E_MonsterType.Boss ? BOSS_SCALE : 1);
    node.setPosition(harm.at.x, harm.at.y);
    const { NodeHarm, NodeHeroHarm } = this.game.layers;
    (harm.rank ? NodeHarm : NodeHeroHarm).addChild(node);
    this.#numbers.push(number);
    this.#write(number);
    label.getComponent(ClipPlayer)?.play(undefined, () => this.#end(number));
    return number;
  }

  #write({ node, kind, amount, text, rank }: HarmNumber): void {
    const { label } = node.requireComponent(HarmNode);
    const sign = isHeal({ kind } as Harm) ? '+' : rank === 0 && amount > 0 ? '-' : '';
    label.text = text || sign + Str.brief(amount);
  }

  #end(number: HarmNumber): void {
    const index = this.#numbers.indexOf(number);
    if (index < 0) return;
    this.#numbers.splice(index, 1);
    this.game.gameMgr.pools.putNodePool(`harm${number.kind}`, number.node);
  }
}
