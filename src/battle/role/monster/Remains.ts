import { E_MonsterType } from '../../../../content/enums';
import type { Point } from '../../../engine';
import { Cfg } from '../../../framework';
import type { MonsterSkillRecord } from '../../contracts';
import { E_PropType, SkillType } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { between, getRandCountByArr, happens } from '../../manager/chance';
import type { Slime } from './Slime';

/** Where the drops of a boss may land, relative to it: at most `inRow` in each row. */
const FIELD = { x: [-200, 200], y: [400, 900], step: [80, 100], inRow: 3 } as const;

/** Seconds of battle time until the drops of an elite appear. Before, they would hide its fall. */
const FALL = 0.3;

const splits: readonly number[] = [SkillType.Fission, SkillType.Fission2];

/** What a monster leaves on the field when it dies. */
export class Remains {
  constructor(private readonly monster: Slime) {}

  /** Splits the monster, or creates its drops. */
  dieToSkill(pos: Point): void {
    const { casts, shots } = this.monster;
    for (const record of casts.skills) {
      if (splits.includes(record.type)) shots.shootSkillType(record, false, pos);
      else if (record.type === SkillType.DieItem && happens(record.chance)) this.#drop(record, record.count || 1, pos);
      else if (record.type === SkillType.DieItemMust) this.#drop(record, between(record.least, record.most), pos);
    }
  }

  /** Creates a boss's drops. `ids` are `MonsterSkill` rows. */
  createBossDeadDrop(isLast: boolean, ids: readonly number[]): void {
    const { monster } = this;
    const { drops } = monster.manager.game;
    const { x, y } = monster.node;
    for (const id of ids) {
      const record = id > 0 ? monster.casts.addMonsSkill(Cfg.get('MonsterSkill', id)) : undefined;
      if (!record) continue;
      if (splits.includes(record.type)) {
        monster.shots.shootSkillType(record, false, { x, y });
        continue;
      }
      const prop = record.type === SkillType.DieItemMust ? Cfg.get('Prop', record.prop) : undefined;
      // Healing is of no use after the last boss.
      if (record.type !== SkillType.DieItemMust || !prop || (isLast && prop.Type === E_PropType.Blood)) continue;
      for (const place of getBossBloodPos(between(record.least, record.most))) {
        const to = { x: x + place.x + between(-40, 40), y: y + place.y + between(20, 400) };
        drops.createBossDrop(prop, { x, y }, to);
      }
    }
  }

  #drop({ prop: id, rows }: MonsterSkillRecord<'DieItem' | 'DieItemMust'>, count: number, pos: Point): void {
    const prop = Cfg.get('Prop', id);
    if (!prop) return;
    const { MonsterType, manager } = this.monster;
    const { game } = manager;
    const width = prop.CF2 || this.getDropDoorWidth();
    const drop = (): void => game.drops.createItem(prop.Id, pos, prop.Type, count, prop.CF1, width, rows);
    if (MonsterType === E_MonsterType.Elite) game.scheduleOnce(drop, FALL / GameConfig.instance.TimeScale);
    else drop();
  }

  /** Width of a door: that of the elite's place between the walls. */
  getDropDoorWidth(): number {
    const { manager, node, birthPosY } = this.monster;
    return manager.doors.getEliteDropDoorWidth(birthPosY) || node.width;
  }
}

/** Random places for `count` drops. */
function getBossBloodPos(count: number): Point[] {
  const { x, y, step, inRow } = FIELD;
  const places: Point[] = [];
  for (let top = y[0]; top < y[1]; top += step[1]) {
    const row: Point[] = [];
    for (let left = x[0]; left < x[1]; left += step[0]) row.push({ x: left, y: top });
    places.push(...getRandCountByArr(row, inRow));
  }
  return getRandCountByArr(places, count);
}
