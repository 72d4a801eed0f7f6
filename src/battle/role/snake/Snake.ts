import { figureOf } from '../../../modules/shared/figureOf';
import { RemoteUtil } from '../../../modules/shared/RemoteUtil';
import { GameConfig } from '../../data/GameConfig';
import { GameData } from '../../data/GameData';
import type { GameManager } from '../../manager/GameManager';
import { Slime } from '../monster/Slime';
import type { SnakeGroup } from './SnakeGroup';
import { SnakeLife } from './SnakeLife';
import { SnakeLook } from './SnakeLook';
import type { SnakeNode } from './SnakeNode';
import type { PathPlace } from './SnakePath';

/** `Monster` row of every part. */
const PART = 99;
const PLAIN = 0xffffff;
const DARK = 0xc4b8f4;
const IDLE = 'idle';
const RAGE = 'idle2';

/** A part of the dragon: its head, or a piece of its body. */
export class Snake extends Slime {
  override readonly life = new SnakeLife(this);
  override readonly isSnake = true;
  snakeNode!: SnakeNode;
  #look!: SnakeLook;
  readonly #place: PathPlace = { x: 0, y: 0, angle: 0 };

  /** The head has no group and cannot be hurt. */
  initSnakeData(manager: GameManager, snakeNode: SnakeNode, group: SnakeGroup | null): void {
    const { HeadSpine, BodyImg } = GameData.I.DragonData?.Dragon ?? {};
    const config = manager.rows.getMonsterCfg(PART);
    this.snakeNode = snakeNode;
    this.#look = new SnakeLook(this.node.find('scale', 'figure') ?? this.node);
    if (config) this.init(manager, config);
    if (group) {
      this.#paint(group);
      this.cLoader.url = RemoteUtil.getSnakeBodyImg(BodyImg ?? '');
      for (const [id = 0, value = 0] of group.plan.resistance) this.stats.setElementMonsStat(id, value);
      return;
    }
    this.boxCollider?.destroy();
    this.boxCollider = null;
    this.skeleton?.loadSpine(figureOf(HeadSpine), () => {});
  }

  override get MaxHp(): number {
    return this.snakeNode.group?.maxHp ?? 0;
  }
  override get Hp(): number {
    return this.snakeNode.group?.hp ?? 0;
  }
  override get MonsHpRate(): number {
    return this.MaxHp ? this.Hp / this.MaxHp : 1;
  }

  moveTo({ x, y, angle }: PathPlace): void {
    if (!this.node.isValid) return;
    this.node.setPosition(x, y);
    this.#place.angle = angle;
  }

  /** Parts do not attack or move by themselves. */
  override update(real: number): void {
    const { IsPause, TimeScale } = GameConfig.instance;
    this.poses.updateAniTimeScale();
    if (IsPause || !this.uuid) return;
    const dt = real * TimeScale;
    const { pos, fight, group } = this.snakeNode;
    const { snakeCrazying } = fight.pace;
    this.dots.updateDotHarm(dt);
    this.buffs.updateBuff(dt);
    this.buffLooks.changeBuffEfxPos();
    this.hits.update(dt);
    if (group) this.#paint(group);
    if (this.IsDie) return;
    this.#look.update(dt, fight.game.GameTime, this.#place, pos, snakeCrazying);
    if (!this.boxCollider) this.#showMood(snakeCrazying ? RAGE : IDLE);
  }

  /** The group removes its parts; they have no pool. */
  override removeSelf(): void {
    this.IsRemove = true;
    this.node.destroy();
  }

  /** Neighbouring groups differ in colour, but not while they flash. */
  #paint({ plan }: SnakeGroup): void {
    this.cLoader.node.color = plan.place % 2 || this.hits.isWhite ? PLAIN : DARK;
  }

  #showMood(pose: string): void {
    const { skeleton } = this;
    if (skeleton?.loaded && skeleton.animation !== pose) skeleton.setAnimation(0, pose, true);
  }
}
