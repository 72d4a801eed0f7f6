import { E_MonsterType } from '../../../content/enums';
import { Component, type GameNode, type Label, type Point, type ProgressBar, random, stopTweens, tween } from '../../engine';
import { E_HarmLabType } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import type { GameManager } from '../manager/GameManager';
import { convertPos } from '../manager/positions';
import type { HarmNumber } from './HarmSigns';

/** Seconds for which a monster's bar is shown after each hit. */
const SEEN = 4;
const GREEN = 0x6ccb3c;
const RED = 0xf04a3e;
const SKY = 0x35a7ff;
const ANCHOR: Point = { x: 0, y: 32 };
const MINOR_SCALE = 0.8;
const ELITE_SCALE = 1.7;
const POOL = 'prefab/ui/hpBar';

/** Hp of a hero or monster, and the numbers that rise from it. */
export class HpBar extends Component {
  // bound in the prefab
  /** White part of the bar: the hp that were lost just now. */
  bar!: GameNode;
  labHp!: Label;
  progress!: ProgressBar;
  skull!: GameNode;
  // prefabs
  harm1 = '';
  harm2 = '';
  harm3 = '';
  harm4 = '';

  /** `E_MonsterType` of its monster; 0: the hero. */
  rank = 0;
  #manager: GameManager | null = null;
  #isHero = false;
  #parent: GameNode | null = null;
  /** Offset from the figure to its bar. */
  #hpPos: Point | undefined;
  #last = 1;
  #hideTime = 0;
  #number: HarmNumber | null = null;

  init(manager: GameManager, isHero: boolean, parent: GameNode, hpPos?: Point, rank = E_MonsterType.Minor as number): void {
    this.#manager = manager;
    this.#isHero = isHero;
    this.#parent = parent;
    this.#hpPos = hpPos;
    this.rank = isHero ? 0 : rank;
    this.#last = this.progress.progress = 1;
    this.#number = null;
    this.bar.active = false;
    this.labHp.node.active = isHero;
    this.progress.node.color = isHero ? GREEN : RED;
    this.skull.active = rank === E_MonsterType.Elite && !isHero;
    if (isHero) return;
    this.node.setScale(this.skull.active ? ELITE_SCALE : MINOR_SCALE);
    this.hideHp();
  }

  /** `fill` is 0 to 1; a negative `harm` heals. */
  setHpProgress(fill: number, harm: number, isHide = true, isCrit = false, text = '', isDefense = false): void {
    if (!this.isValid || !this.#manager) return;
    const amount = text ? 0 : harm;
    this.progress.progress = fill;
    this.jumpHarmLabel(amount, isCrit, text, false, isDefense);
    if (amount >= 0) this.#addWhiteBar(fill);
    this.#last = fill;
    if (fill > 0 && isHide) {
      this.showHp();
      this.#hideTime = SEEN;
    } else if (!this.#isHero) this.removeHpBar();
  }

  /** Shows one number, or letters in its place. */
  jumpHarmLabel(harm: number, isCrit = false, text = '', isBoss = false, isDefense = false): void {
    if (!GameConfig.instance.OpenJumpLab || !this.#manager || !this.#parent?.isValid) return;
    const { layers, harmSigns } = this.#manager.game;
    const kind = this.#kindOf(harm, isCrit, text);
    const anchor = this.node.getChild(isBoss ? 'harm-boss-pos' : 'harm-pos') ?? ANCHOR;
    const at = convertPos(this.#isHero ? layers.NodeHeroHarm : layers.NodeHarm, this.#parent, anchor);
    at.x += 60 * random() - 30;
    // The hero's numbers start higher, since they could not be read on his hat.
    at.y += 20 * random() + (isBoss ? 250 : this.#isHero ? 180 : 50);
    const number = { kind, amount: Math.abs(harm), text, isDefense, rank: this.rank, prefab: this[`harm${kind}`], at };
    this.#number = harmSigns.show(number, this.#number);
  }

  showHp(): void {
    if (!GameConfig.instance.OpenShowHpBar || !this.#manager?.game.harmSigns.showBar(this)) return;
    this.node.active = true;
    this.#follow();
  }

  hideHp(): void {
    this.node.active = false;
    this.#manager?.game.harmSigns.hideBar(this);
  }

  /** Returns the bar to its pool. */
  removeHpBar(): void {
    this.hideHp();
    this.#parent = this.#number = null;
    this.#manager?.pools.putNodePool(POOL, this.node);
  }

  /** The teammate's bar shows his name. */
  showName(name: string): void {
    this.labHp.text = name;
    this.progress.node.color = SKY;
  }

  setLabHp(hp: number): void {
    this.labHp.text = String(hp);
  }

  override update(dt: number): void {
    if (this.#isHero) return;
    this.#hideTime -= dt * GameConfig.instance.TimeScale;
    if (this.#hideTime <= 0 || !GameConfig.instance.OpenShowHpBar) this.hideHp();
    else this.#follow();
  }

  #follow(): void {
    if (!this.#hpPos || !this.#parent || !this.#manager) return;
    this.node.setPosition(this.#parent.x + this.#hpPos.x, this.#parent.y + this.#hpPos.y);
    if (this.rank === E_MonsterType.Minor) this.node.opacity = this.#manager.game.harmSigns.isNearHero(this.node) ? 0 : 255;
  }

  #kindOf(harm: number, isCrit: boolean, text: string): E_HarmLabType {
    if (text) return E_HarmLabType.HeroNormalHit;
    if (harm < 0) return E_HarmLabType.HeroAddHp;
    if (this.#isHero) return E_HarmLabType.MonsHit;
    return isCrit ? E_HarmLabType.HeroCritHit : E_HarmLabType.HeroNormalHit;
  }

  /** Shows the lost hp in white for a moment. */
  #addWhiteBar(fill: number): void {
    if (!GameConfig.instance.OpenShowHpBarWhite) return;
    const { bar } = this;
    const { width } = this.progress.node;
    stopTweens(bar);
    bar.active = true;
    bar.width = width * this.#last;
    tween(bar)
      .to(0.2, { width: width * fill }, 'circOut')
      .call(() => {
        bar.active = false;
      })
      .start();
  }
}
