import { E_MonsterType } from '../../../../../content/enums';
import { type SkillValues, valuesOf } from '../../../../../content/monsterSkills';
import { WHOLE } from '../../../../../content/units';
import type { MonsterSkillRow } from '../../../../auto/tables';
import type { Point } from '../../../../engine';
import { E_AudioKey } from '../../../../modules/shared/E_Common';
import { ConstV, E_EffectId } from '../../../data/enums';
import type { Slime } from '../Slime';

// Seconds from the first flash.
const GONE = 0.08;
const THERE = 0.1;
/** Scale of the flash. */
const flash: Readonly<Record<number, number>> = { [E_MonsterType.Elite]: 2, [E_MonsterType.Boss]: 3 };

/** Flash of a monster that disappears or appears. */
export function showFlash({ node, manager, MonsterType }: Slime, effectId: E_EffectId): void {
  const { game, effects } = manager;
  effects.playMcOrSpine(effectId, node, game.layers.NodeFollow, null, (effect) => effect.node.setScale(flash[MonsterType] ?? 1));
}

/** Teleports the monster, with a flash at both places. */
export function playTeleportEffect(monster: Slime, to: Point): void {
  const { manager, node, uuid, moves } = monster;
  const { game, effects } = manager;
  if (moves.isTeleporting || monster.IsDie || monster.ReadyDie) return;
  moves.isTeleporting = true;
  const place = { x: to.x, y: to.y };
  const isHere = (): boolean => monster.isValid && monster.uuid === uuid && !monster.IsDie && !monster.ReadyDie;
  showFlash(monster, E_EffectId.Teltport1);
  effects.playSound(E_AudioKey.TELEPORT);
  game.scheduleOnce(() => {
    if (!isHere()) return;
    moves.setColliEnable(false);
    node.setPosition(place.x, place.y);
    monster.updateZIndex();
  }, GONE);
  game.scheduleOnce(() => {
    if (!isHere()) return;
    moves.isTeleporting = false;
    moves.setColliEnable(true);
    node.active = true;
    showFlash(monster, E_EffectId.Teltport2);
  }, THERE);
}

/** Teleports away after hits, and ahead of the hero when he has passed. */
export class Teleport {
  readonly #values: SkillValues<'Teleport'>;
  #next: number;
  #left: number;

  constructor(
    private readonly monster: Slime,
    row: MonsterSkillRow,
  ) {
    this.#values = valuesOf('Teleport', row);
    this.#next = monster.MaxHp * (1 - this.#values.loss / WHOLE);
    this.#left = this.#values.times;
  }

  /** Teleports each time the monster has lost a certain share of its hp. */
  flee(): void {
    const { monster } = this;
    const { Hp, MaxHp, node, manager, casts } = monster;
    if (Hp <= 0 || Hp >= this.#next) return;
    this.#next = Hp - (MaxHp * this.#values.loss) / WHOLE;
    this.#to(manager.monsters.getTPFinalPos(node));
    const skill = casts.find('Teleport');
    if (skill) skill.time = 0;
  }

  catchUp(): void {
    const { monster } = this;
    const { manager, node, moves, ScreenPosY } = monster;
    if (this.#left <= 0 || moves.isTeleporting || ScreenPosY >= ConstV.TELEPROTPOSY || manager.HeroNodeMapPos.y < node.y) return;
    const to = manager.monsters.getTPFinalPos();
    if (!to) return;
    this.#left -= 1;
    this.#to(to);
  }

  #to(place: Point | null): void {
    if (place) playTeleportEffect(this.monster, place);
  }
}
