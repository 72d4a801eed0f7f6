import { type GameNode, instantiate, Label, tween } from '../../../engine';
import { Str } from '../../../framework';
import { RemoteUtil } from '../../../modules/shared/RemoteUtil';
import type { DamageRecord } from '../../contracts';
import { PrefabRoute } from '../../data/names';
import type { SnakeFight } from '../../scene/SnakeFight';
import type { HarmNumber } from '../../ui/HarmSigns';
import { CLoader } from '../CLoader';
import type { SnakeNode } from './SnakeNode';

export enum Gift {
  None,
  /** A choice of cards. */
  Choice,
  Wheel,
}

const chests: Readonly<Record<number, string>> = { [Gift.Wheel]: 'chest_dragon_2' };
const CHEST = 'chest_dragon';
/** Seconds for which a chest swells before it opens. */
const OPENING = 1;

interface GroupPlan {
  /** Position in the chain, from 1. */
  place: number;
  hp: number;
  gift: number;
  /** Pairs [`ElementResistance` row, value]. */
  resistance: readonly (readonly number[])[];
}

/** Parts of the dragon that share their hp and die together. The middle part shows the hp and the chest. */
export class SnakeGroup {
  readonly snakes: SnakeNode[] = [];
  readonly maxHp: number;
  hp: number;
  bodyDie = false;
  mainNode: SnakeNode | null = null;
  /** Number of the last hit, while later hits can still be added to it. */
  number: HarmNumber | null = null;
  #label: GameNode | null = null;
  #gift: GameNode | null = null;

  constructor(
    private readonly fight: SnakeFight,
    readonly plan: GroupPlan,
  ) {
    this.hp = this.maxHp = plan.hp;
  }

  get length(): number {
    return this.snakes.length;
  }

  addNode(node: SnakeNode): void {
    node.group = this;
    if (this.length === Math.floor(this.fight.Size / 2)) this.#dress(node);
    this.snakes.push(node);
  }

  /** False before the middle part is there: until then the group cannot be hurt. */
  onHurt(hit: DamageRecord): boolean {
    if (!this.#label || this.bodyDie) return false;
    this.fight.game.bosses.bar.reduce(Math.min(this.hp, hit.harm));
    this.hp = Math.max(0, this.hp - hit.harm);
    this.#write();
    if (this.hp <= 0) this.onDie(hit);
    return true;
  }

  onDie(hit: DamageRecord): void {
    if (this.bodyDie) return;
    this.bodyDie = true;
    for (const node of this.snakes) {
      node.onDestroy();
      node.snake.life.die(hit);
    }
    this.#label?.destroy();
    this.#open();
    this.fight.reduceSnakeLen();
  }

  /** Moves hp and chest with the middle part. */
  updateLabelPos(): void {
    const { x = 0, y = 0 } = this.mainNode?.snake.node ?? {};
    this.#label?.setPosition(x, y);
    this.#gift?.setPosition(x, y);
  }

  #dress(node: SnakeNode): void {
    this.mainNode = node;
    const { NodeSnake } = this.fight.game.layers;
    if (this.plan.gift !== Gift.None) {
      this.#gift = instantiate(PrefabRoute.snake_Gift);
      const picture = this.#gift.getChild('chest')?.getComponent(CLoader);
      if (picture) picture.url = RemoteUtil.getGameImg(chests[this.plan.gift] ?? CHEST);
      NodeSnake.addChild(this.#gift);
    }
    this.#label = instantiate(PrefabRoute.snake_HpLab);
    NodeSnake.addChild(this.#label);
    this.#write();
  }

  #write(): void {
    const label = this.#label?.getChild('hp')?.getComponent(Label);
    if (label) label.text = this.hp > 0 ? Str.brief(Math.ceil(this.hp)) : '';
  }

  /** The chest stays in place until it has opened. */
  #open(): void {
    const gift = this.#gift;
    if (!gift) return;
    const { game } = this.fight;
    tween(gift).to(OPENING, { scaleX: 1.2, scaleY: 1.2 }, 'backOut').start();
    game.scheduleOnce(() => {
      gift.destroy();
      // After the last group the fight is over.
      if (!this.fight.snakeLen) return;
      if (this.plan.gift === Gift.Wheel) game.offers.openWheelDlg([], []);
      else game.offers.showUIChooseDlg();
    }, OPENING);
  }
}
