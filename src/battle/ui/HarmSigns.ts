import { E_MonsterType } from '../../../content/enums';
import { ClipPlayer, frame, type GameNode, instantiate, type Point, Vec2 } from '../../engine';
import { Str } from '../../framework';
import { E_HarmLabType } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { convertPos } from '../manager/positions';
import type { Game } from '../scene/Game';
import { HarmNode } from './HarmNode';
import type { HpBar } from './HpBar';

/** At once, over the whole field. */
const NUMBERS = 12;
const BURSTS = 2;
const BARS = 10;
/** With more monsters on the screen, minor ones show no bars, and numbers of critical hits only. */
const CROWD = 60;
/** Hits on the same figure add up for so many seconds. */
const TOGETHER = 0.2;
/** Around the hero, on the screen. */
const FREE = 110;
/** Of what is seen of him, hat included. */
const MIDDLE: Point = { x: 0, y: 45 };
const BOSS_SCALE = 1.24;
const WHITE = 0xffffff;
/** Hits that the monster resists. */
const GRAY = 0x898989;

export interface Harm {
  kind: E_HarmLabType;
  amount: number;
  /** Letters in place of the number. */
  text: string;
  isDefense: boolean;
  /** `E_MonsterType` of the one who is hit; 0: the hero. */
  rank: number;
  /** Prefab of the number. */
  prefab: string;
  /** On the layer for numbers. */
  at: Point;
}

/** A number on its way up. */
export interface HarmNumber extends Harm {
  node: GameNode;
  life: number;
  born: number;
}

const isCrit = ({ kind }: Harm): boolean => kind === E_HarmLabType.HeroCritHit;
const isHeal = ({ kind }: Harm): boolean => kind === E_HarmLabType.HeroAddHp;
const hero = new Vec2();

/** Numbers and life bars over the field: never more than can be read. */
export class HarmSigns {
  #numbers: HarmNumber[] = [];
  readonly #bars: HpBar[] = [];

  constructor(private readonly game: Game) {}

  /** `before` is the last number of the same figure. Null: this one is not shown. */
  show(harm: Harm, before: HarmNumber | null): HarmNumber | null {
    if (before && this.#isOpen(before) && isHeal(before) === isHeal(harm)) {
      if (harm.text || before.text) return before;
      before.amount += harm.amount;
      if (isCrit(before) || !isCrit(harm)) {
        this.#write(before);
        return before;
      }
      // The critical hit takes the ordinary number with it.
      this.#end(before);
      return this.#add({ ...harm, amount: before.amount, at: before.at });
    }
    return this.#isWanted(harm) ? this.#add(harm) : null;
  }

  /** A first hit on somebody of this rank would not be seen now. */
  isSilent(rank: number, isCrit: boolean): boolean {
    return rank === E_MonsterType.Minor && (this.#numbers.length >= NUMBERS || (this.#isCrowded && !isCrit));
  }

  /** Bars of minor monsters make room for each other. False: there are too many to show one. */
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

  /** A point of the map. Nothing but what concerns himself is shown there. */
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
    this.game.layers.NodeHarm.addChild(node);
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
