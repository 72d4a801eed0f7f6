import { E_MonsterType } from '../../../../content/enums';
import type { GameNode } from '../../../engine';
import { E_AudioKey } from '../../../modules/shared/E_Common';
import type { BuffRecord } from '../../contracts';
import { BLIZZARD } from './Buffs';
import type { Slime } from './Slime';

/** Id of a buff that shows no effect. */
const UNSEEN = 1009;
/** Scale of the effects. Those on minor monsters keep their size. */
const scales: Readonly<Record<number, number>> = { [E_MonsterType.Elite]: 2, [E_MonsterType.Boss]: 3 };

/** Effects that show the buffs on a monster. */
export class BuffLooks {
  /** By buff. */
  readonly #looks = new Map<number, GameNode[]>();

  constructor(private readonly monster: Slime) {}

  addBuffEfx(buff: BuffRecord): void {
    const { monster } = this;
    const { node, manager, MonsterType } = monster;
    if (monster.ReadyDie || monster.IsDie || !node.active || buff.Id === UNSEEN) return;
    if (buff.Id === BLIZZARD) {
      manager.effects.playSound(E_AudioKey.ICE_BLIZZARD);
      if (!buff.DmgLimitType.includes(MonsterType)) return;
    }
    this.removeBuffEfx(buff.Id);
    const looks: GameNode[] = [];
    this.#looks.set(buff.Id, looks);
    manager.effects.playMcOrSpine(buff.PrefabUrl, monster.figureNode, manager.game.layers.NodeFollow, null, (effect) => {
      effect.node.setScale(scales[MonsterType] ?? 1);
      // The effect may load after the end of the buff.
      if (this.#looks.get(buff.Id) === looks) looks.push(effect.node);
      else effect.node.destroy();
    });
  }

  removeBuffEfx(id: number): void {
    for (const look of this.#looks.get(id) ?? []) look.destroy();
    this.#looks.delete(id);
  }

  removeAllBuffEfx(): void {
    for (const id of [...this.#looks.keys()]) this.removeBuffEfx(id);
  }

  /** Moves the effects with the monster. */
  changeBuffEfxPos(): void {
    if (!this.#looks.size) return;
    const { x, y } = this.monster.figureNode;
    for (const looks of this.#looks.values()) for (const look of looks) look.setPosition(x, y);
  }
}
