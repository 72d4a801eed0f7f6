import type { DamageRecord } from '../../contracts';
import { E_HarmLabType } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { convertPos } from '../../manager/positions';
import { MonsterLife } from '../monster/MonsterLife';
import type { Snake } from './Snake';

/** Offset of the damage number from a part. */
const ABOVE = { x: 0, y: 40 };

/** Hands damage to the part's group. */
export class SnakeLife extends MonsterLife {
  constructor(private readonly snake: Snake) {
    super(snake);
  }

  override reduceHp(record: DamageRecord, effectId?: number): void {
    const { snake } = this;
    const { snakeNode, manager, hits, node } = snake;
    const { harm, harmFrom, isCrit } = record;
    if (GameConfig.instance.IsPause || snake.IsDie || !snakeNode.onHurt(record)) return;
    if (harmFrom) manager.skills.triggers.hitTimeAddSkillAddCount(harmFrom, node);
    manager.skills.harm.recordHarm(harmFrom, harm);
    this.updateHpBar(harm, isCrit);
    hits.show(effectId);
  }

  /** Adds up the numbers of hits on the same group. */
  override updateHpBar(harm: number, isCrit = false): void {
    const { OpenShowHpBar, OpenJumpLab } = GameConfig.instance;
    const { snakeNode, manager, node, MonsterType } = this.snake;
    const { group } = snakeNode;
    if (!group || !OpenShowHpBar || !OpenJumpLab) return;
    const { harmSigns, layers } = manager.game;
    const kind = isCrit ? E_HarmLabType.HeroCritHit : E_HarmLabType.HeroNormalHit;
    const at = convertPos(layers.NodeHarm, node, ABOVE);
    const number = { kind, amount: harm, text: '', isDefense: false, rank: MonsterType, prefab: `prefab/ui/harm${kind}`, at };
    group.number = harmSigns.show(number, group.number);
  }
}
