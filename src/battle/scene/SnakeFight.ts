import type { DragonBodyInfo } from '../../auto/messages';
import { instantiate } from '../../engine';
import { Cfg, fm } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { E_EffectType } from '../data/enums';
import { GameData } from '../data/GameData';
import { getRandNum } from '../manager/chance';
import { Snake } from '../role/snake/Snake';
import { SnakeGroup } from '../role/snake/SnakeGroup';
import { SnakeNode } from '../role/snake/SnakeNode';
import { SnakePath } from '../role/snake/SnakePath';
import type { Game } from './Game';
import { SnakePace } from './SnakePace';

const WHOLE = 10_000;
/** Seconds in which the last of it is seen to fall. */
const FALL = 1.6;
const BLASTS = 6;
const BLAST = 4003;

/** The dragon: a chain that crawls along a path to the hero, and grows until all its groups are there. */
export class SnakeFight {
  readonly path = new SnakePath();
  pace!: SnakePace;
  /** Between two parts. */
  SnakeNodeIndent = 80;
  /** The last part, which pushes the others. */
  snakeRoot: SnakeNode | null = null;
  /** Groups that are still to be killed, and all of them. */
  snakeLen = 0;
  snakeAllLen = 0;
  /** The dragon has killed the hero. */
  snakeKillMe = false;
  #head: Snake | null = null;
  #group: SnakeGroup | null = null;
  /** Those that have not come out yet. */
  #waiting: DragonBodyInfo[] = [];
  #count = 0;

  constructor(readonly game: Game) {}

  /** In its own mode only. */
  createSnake(): void {
    const { IsSnakeMode, DragonData } = GameData.I;
    const dragon = DragonData?.Dragon;
    if (!IsSnakeMode || !dragon) return;
    this.pace = new SnakePace(dragon);
    this.SnakeNodeIndent = dragon.SnakeNodeIndent;
    this.path.setSnakePath(Cfg.get('LoongHead', dragon.DragonHeadId)?.mapArr ?? []);
    this.#waiting = [...dragon.BodyInfoList];
    this.snakeLen = this.snakeAllLen = this.#waiting.length;
    this.#head = this.#createSnakeNode(0, null);
  }

  updateSnake(dt: number): void {
    const root = this.snakeRoot;
    if (!root || this.game.outcome.decided) return;
    const { pace } = this;
    pace.update(dt);
    // Only the last group comes on while a gap closes.
    const isHeld = this.snakeLen > 1 ? this.isStopMove(root) : !this.snakeLen;
    root.moveBy(isHeld ? 0 : pace.SnakeMoveSpeed * dt, dt);
    if (root.pos > this.SnakeNodeIndent) this.#grow(root);
  }

  /** There is a gap from here on. */
  isStopMove(node: SnakeNode | null): boolean {
    for (; node; node = node.next) if (!node.isInChain) return true;
    return false;
  }

  /** The head has reached the hero. It bites once, and backs off. */
  snakeAtk(): void {
    const { Dragon, Stage } = GameData.I.DragonData ?? {};
    const { HeroObj, gameMgr, layers } = this.game;
    if (this.pace.isBacking || !Dragon || !Stage || !HeroObj) return;
    this.pace.snakeBack();
    gameMgr.effects.playMcOrSpine(E_EffectType.HitSlime, gameMgr.HeroNodeMapPos, layers.NodeHit);
    HeroObj.life.reduceHp((Dragon.Atk * Stage.ATK_CF) / WHOLE);
  }

  /** A group has died. */
  reduceSnakeLen(): void {
    this.snakeLen -= 1;
    if (this.snakeLen > 0) this.pace.addSnakeCrazy();
    else this.#fall();
  }

  snakeFail(): void {
    this.snakeKillMe = true;
    this.game.outcome.openFail();
  }

  /** How much of it is dead, in 1/10000; −1 where nothing counts, as when the player has fled. */
  snakeOver(isWin: boolean, isHeroDie = true): number {
    if (isWin) return WHOLE;
    const dead = Math.floor((WHOLE * (this.snakeAllLen - this.snakeLen)) / this.snakeAllLen);
    return isHeroDie && dead ? dead : -1;
  }

  /** One more part at the beginning of the path, as long as there is any. */
  #grow(root: SnakeNode): void {
    const group = this.#openGroup();
    if (!group) return;
    const way = root.pos - this.SnakeNodeIndent;
    const isGap = way > this.SnakeNodeIndent;
    this.#createSnakeNode(isGap ? 0 : way, group);
    if (isGap) root.isInChain = false;
  }

  /** The one that is being filled, or the next one: what is dead does not grow. */
  #openGroup(): SnakeGroup | null {
    const { Dragon, Stage } = GameData.I.DragonData ?? {};
    const group = this.#group;
    if (!Dragon || !Stage || (group && !group.bodyDie && group.length < Dragon.Size)) return group;
    const body = this.#waiting.shift();
    if (!body) return null;
    if (!group) this.pace.snakeCrazy();
    this.#count += 1;
    const gift = Dragon.BodyInfoList.find(({ LoongBody, BoxType }) => LoongBody === this.#count && BoxType > 0)?.BoxType ?? 0;
    const hp = Math.ceil(((getRandNum([body.Hp1, body.Hp2]) ?? 0) * Stage.HP_CF) / WHOLE);
    this.#group = new SnakeGroup(this, Dragon.Size, hp, gift, fm.GameCtrl.level.getRepeatedIntData(body.ElementResistance));
    return this.#group;
  }

  /** Without a group it is the head. */
  #createSnakeNode(pos: number, group: SnakeGroup | null): Snake {
    const { layers, gameMgr } = this.game;
    const node = instantiate('prefab/mons/snake');
    const snake = node.getComponent(Snake) as Snake;
    const link = new SnakeNode(this, snake, this.snakeRoot, pos);
    this.snakeRoot = link;
    layers.NodeSnake.addFirst(node);
    snake.initSnakeData(gameMgr, link, group);
    group?.addNode(link);
    link.syncPosition();
    if (group) gameMgr.monsters.add(snake);
    return snake;
  }

  /** Nothing is left of it but the head. */
  #fall(): void {
    const { game } = this;
    const head = this.#head?.node;
    for (let i = 0; i < BLASTS; i++)
      game.scheduleOnce(
        () => {
          if (head?.isValid) game.gameMgr.effects.playMcOrSpine(BLAST, { x: head.x + 30 * ((i % 3) - 1), y: head.y }, game.layers.NodeHit);
        },
        (i * FALL) / BLASTS,
      );
    game.gameMgr.effects.playSound(E_AudioKey.BOSS_DIE);
    game.HeroObj?.life.HeroInvincible();
    game.scheduleOnce(() => game.outcome.openWin(), FALL);
  }
}
