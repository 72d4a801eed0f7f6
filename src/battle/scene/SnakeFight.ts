import { WHOLE } from '../../../content/units';
import type { DragonBodyInfo } from '../../auto/messages';
import { type GameNode, instantiate, tween } from '../../engine';
import { Cfg, fm } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { E_EffectId } from '../data/enums';
import { GameData } from '../data/GameData';
import { between } from '../manager/chance';
import { Snake } from '../role/snake/Snake';
import { Gift, SnakeGroup } from '../role/snake/SnakeGroup';
import { SnakeNode } from '../role/snake/SnakeNode';
import { SnakePath } from '../role/snake/SnakePath';
import type { Game } from './Game';
import { SnakePace } from './SnakePace';

/** Seconds between the death of the last group and the victory. */
const FALL = 1.6;
const BLASTS = 6;
/** Seconds between two blasts. The last one is over before the victory, which stops the battle. */
const BLAST = 0.2;
/** Distance from the end of the path at which the bite is announced. */
const NEAR = 420;
/** Distance that the head has covered when the curtain opens. */
const START = 1200;

/** The dragon: a chain that crawls along a path to the hero, and grows until all its groups are there. */
export class SnakeFight {
  /** True if this is a battle against the dragon. */
  isOn = false;
  readonly path = new SnakePath();
  pace!: SnakePace;
  /** Distance between two parts. */
  SnakeNodeIndent = 80;
  /** Number of parts in a group. */
  Size = 1;
  /** The last part, which pushes the others. */
  snakeRoot: SnakeNode | null = null;
  /** Number of groups still alive, and of all groups. */
  snakeLen = 0;
  snakeAllLen = 0;
  /** True after the dragon has killed the hero. */
  snakeKillMe = false;
  #head: Snake | null = null;
  #mark: GameNode | null = null;
  #group: SnakeGroup | null = null;
  /** Groups that have not appeared yet, the next one first. */
  #waiting: SnakeGroup[] = [];

  constructor(readonly game: Game) {}

  createSnake(): void {
    this.isOn = true;
    const dragon = GameData.I.DragonData?.Dragon;
    if (!dragon) return;
    this.pace = new SnakePace(dragon);
    this.SnakeNodeIndent = dragon.SnakeNodeIndent;
    this.Size = dragon.Size;
    const points = Cfg.get('LoongHead', fm.bossCtrl.dragonId ?? 0)?.mapArr ?? [];
    this.path.setSnakePath(points);
    this.#put('prefab/mons/snakeCloud', points[0]);
    this.#mark = this.#put('prefab/mons/snakeMark', points.at(-1));
    this.#waiting = dragon.BodyInfoList.map((body, i) => this.createSnakeGroup(body, i + 1));
    this.snakeLen = this.snakeAllLen = this.#waiting.length;
    this.#head = this.#createSnakeNode(0, null);
    this.#showLife();
    const step = this.SnakeNodeIndent / 4;
    for (let way = 0; way < START && this.snakeRoot; way += step) this.#crawl(this.snakeRoot, step, 0);
  }

  updateSnake(dt: number): void {
    const root = this.snakeRoot;
    if (!root || this.game.outcome.decided) return;
    const { pace } = this;
    pace.update(dt);
    // A gap in the chain stops it, unless only one group is left.
    const isHeld = this.snakeLen > 1 ? this.isStopMove(root) : !this.snakeLen;
    this.#crawl(root, isHeld ? 0 : pace.SnakeMoveSpeed * dt, dt);
    this.#warn();
  }

  /** The mark follows the hero, because he cannot escape the bite. */
  #warn(): void {
    if (!this.#mark || !this.#head) return;
    this.#mark.active = this.snakeLen > 0 && this.#head.snakeNode.pos > this.path.length - NEAR;
    const { x, y } = this.game.gameMgr.HeroNodeMapPos;
    this.#mark.setPosition(x, y);
  }

  /** True if this segment or a later one is detached. */
  isStopMove(node: SnakeNode | null): boolean {
    for (; node; node = node.next) if (!node.isInChain) return true;
    return false;
  }

  /** Called when the head reaches the hero: it bites once and backs off. */
  snakeAtk(): void {
    const { Dragon, Stage } = GameData.I.DragonData ?? {};
    const { HeroObj, gameMgr, layers } = this.game;
    if (this.pace.isBacking || !Dragon || !Stage || !HeroObj) return;
    this.pace.snakeBack();
    gameMgr.effects.playMcOrSpine(E_EffectId.HitSlime, gameMgr.HeroNodeMapPos, layers.NodeHit);
    HeroObj.life.reduceHp((Dragon.Atk * Stage.ATK_CF) / WHOLE);
  }

  /** Called when a group has died. */
  reduceSnakeLen(): void {
    this.snakeLen -= 1;
    if (this.snakeLen > 0) this.pace.addSnakeCrazy();
    else this.#fall();
  }

  /** Called after the hero's death. A dragon that has fallen meanwhile is beaten. */
  snakeFail(): void {
    if (!this.snakeLen) return;
    this.snakeKillMe = true;
    this.game.outcome.openFail();
  }

  /** Share of dead groups in 1/10000; −1 if the result does not count, for example because the player has left. */
  snakeOver(isWin: boolean, isHeroDie = true): number {
    if (isWin) return WHOLE;
    const dead = Math.floor((WHOLE * (this.snakeAllLen - this.snakeLen)) / this.snakeAllLen);
    return isHeroDie && dead ? dead : -1;
  }

  /** Share of the dragon's hp that is gone, in 1/10000. */
  get harm(): number {
    return Math.floor(WHOLE * (1 - (this.game.bosses.bar.rate || 0)));
  }

  #put(prefab: string, [x = 0, y = 0]: readonly number[] = []): GameNode {
    const node = instantiate(prefab);
    node.setPosition(x, y);
    this.game.layers.NodeSnake.addChild(node);
    return node;
  }

  #crawl(root: SnakeNode, way: number, dt: number): void {
    root.moveBy(way, dt);
    if (root.pos > this.SnakeNodeIndent) this.#grow(root);
  }

  /** Adds a part at the beginning of the path, if one is left. */
  #grow(root: SnakeNode): void {
    const group = this.#openGroup();
    if (!group) return;
    const way = root.pos - this.SnakeNodeIndent;
    const isGap = way > this.SnakeNodeIndent;
    this.#createSnakeNode(isGap ? 0 : way, group);
    if (isGap) root.isInChain = false;
  }

  /** `place`: position in the chain, from 1. The gift of a place is in the first entry that names one for it. */
  createSnakeGroup({ Hp1, Hp2, ElementResistance }: DragonBodyInfo, place: number): SnakeGroup {
    const { Dragon, Stage } = GameData.I.DragonData ?? {};
    const gift = Dragon?.BodyInfoList.find(({ LoongBody, BoxType }) => LoongBody === place && BoxType > 0)?.BoxType ?? Gift.None;
    const hp = Math.ceil((between(Hp1, Hp2) * (Stage?.HP_CF ?? WHOLE)) / WHOLE);
    return new SnakeGroup(this, { place, hp, gift, resistance: fm.GameCtrl.level.getRepeatedIntData(ElementResistance) });
  }

  /** The group to which the next part belongs. Dead groups do not grow. */
  #openGroup(): SnakeGroup | null {
    const group = this.#group;
    if (group && !group.bodyDie && group.length < this.Size) return group;
    const next = this.#waiting.shift();
    if (!next) return null;
    if (!group) this.pace.snakeCrazy();
    this.#group = next;
    return next;
  }

  /** Shows the hp of all groups in the boss's hp bar. */
  #showLife(): void {
    const { bar } = this.game.bosses;
    bar.show();
    bar.fill(this.#waiting.reduce((sum, { hp }) => sum + hp, 0));
  }

  /** Creates a part. Without a group it is the head. */
  #createSnakeNode(pos: number, group: SnakeGroup | null): Snake {
    const { layers, gameMgr } = this.game;
    const node = instantiate('prefab/mons/snake');
    const snake = node.requireComponent(Snake);
    const link = new SnakeNode(this, snake, this.snakeRoot, pos);
    this.snakeRoot = link;
    layers.NodeSnake.addFirst(node);
    snake.initSnakeData(gameMgr, link, group);
    group?.addNode(link);
    link.syncPosition();
    if (group) gameMgr.monsters.add(snake);
    return snake;
  }

  /** Called when only the head is left: it explodes and fades, and the battle is won. */
  #fall(): void {
    const { game } = this;
    // Whoever would leave now keeps the victory.
    game.outcome.decided = true;
    const head = this.#head?.node;
    for (let i = 0; i < BLASTS; i++)
      game.scheduleOnce(() => {
        if (head?.isValid)
          game.gameMgr.effects.playMcOrSpine(E_EffectId.BossBlast, { x: head.x + 30 * ((i % 3) - 1), y: head.y }, game.layers.NodeHit);
      }, i * BLAST);
    if (head)
      tween(head)
        .delay(FALL / 2)
        .to(FALL / 4, { opacity: 0 })
        .start();
    game.gameMgr.effects.playSound(E_AudioKey.BOSS_DIE);
    game.HeroObj?.life.HeroInvincible();
    game.scheduleOnce(() => game.outcome.openWin(), FALL);
  }
}
