import { WHOLE } from '../../../content/units';
import type { Point } from '../../engine';
import { log } from '../../framework';
import type { Cell, PropRecord } from '../contracts';
import { E_PropType } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { PropPoolName } from '../data/names';
import { getRandCountByArr } from '../manager/chance';
import type { Game } from './Game';
import { dropKindOf } from './skillDrops';

const DOOR_WIDTH = 120;
/** Seconds until spikes are created, after all other items have taken their cells. */
const LATE = 1;

/** Big and small spikes. */
const pricks: Readonly<Record<number, [pool: string, prefab: string]>> = {
  1: [PropPoolName.prick1, 'prefab/prop/prop-prick'],
  2: [PropPoolName.prick2, 'prefab/prop/prop-sprick'],
};

/** Puts items on free cells of a line. */
export class LineProps {
  constructor(private readonly game: Game) {}

  /** Creates all items of the line. */
  createProps(line: number): void {
    for (const { Count, Prop } of this.game.records.getPropLine(line)) {
      log('【局内道具创建】: 区域: ', line, ', ID: ', Prop.Id, ', 数量: ', Count);
      const create = (): void => this.createProp(line, Count, Prop);
      if (Prop.Type === E_PropType.Prick && pricks[Prop.CF1]) this.game.scheduleOnce(create, LATE);
      else create();
    }
  }

  /** Creates items in the given cell, or in random free ones. */
  createProp(line: number, count: number, prop: PropRecord, cell?: Cell, animated = true): void {
    const { cells, lines } = this.game;
    if (!cells.NullPosInfo.has(line)) return;
    if (cell) {
      this.#put(prop, lines.getPos(line, cell), animated);
      return;
    }
    for (const free of getRandCountByArr(this.#candidates(line, prop.Type), count)) {
      this.#take(line, free, prop.Type);
      this.#put(prop, lines.getPos(line, free), animated);
    }
  }

  /** A door with a choice of skills needs free cells around it. */
  #candidates(line: number, type: number): Cell[] {
    const { MonsterIntervalCount } = GameConfig.instance.MapConfig;
    const free = (this.game.cells.NullPosInfo.get(line) ?? []).filter(([, row]) => row !== 1 && row < MonsterIntervalCount - 1);
    if (type !== E_PropType.TTOSkillDoor) return free;
    return free.filter(([column, row]) => {
      const isRoomy = this.game.cells.getNullPosArrByXY(line, row - 3, row + 3, column - 2, column + 2).length === 25;
      return isRoomy && row > 3 && row < MonsterIntervalCount - 3;
    });
  }

  #take(line: number, [column, row]: Cell, type: number): void {
    const { cells } = this.game;
    cells.delNullPosInfo(line, [column, row]);
    if (type === E_PropType.Prick) cells.delNullPosInfo(line, [column, row + 1]);
    if (type !== E_PropType.TTOSkillDoor) return;
    for (const cell of cells.getNullPosArrByXY(line, row - 3, row + 2, column - 3, column + 3)) cells.delNullPosInfo(line, cell);
  }

  #put({ Id, Type, CF1, CF2, CF3 }: PropRecord, pos: Point, animated: boolean): void {
    const { drops } = this.game;
    if (Type === E_PropType.Prick) this.#prick(Id, pos, CF1, CF2 / WHOLE);
    else if (Type === E_PropType.Blood) drops.createBlood(Id, pos, CF1 / WHOLE, [], animated);
    else if (Type === E_PropType.ExpBottle) drops.createExpBottle(Id, pos, CF1 / WHOLE, [], animated);
    else if (Type === E_PropType.Coin) drops.createCoin(Id, pos, CF1 / WHOLE);
    else if (Type === E_PropType.Sprint) drops.createSprint(Id, pos, CF1);
    else if (Type === E_PropType.Crazy) drops.createCrazy(Id, pos, CF1, CF2, CF3);
    else {
      const kind = dropKindOf[Type];
      if (kind && Type !== E_PropType.BuffDoor2) drops.createSkillDrop(Id, pos, CF1, kind, CF2 || DOOR_WIDTH, true, CF3);
    }
  }

  /** `share`: damage as a share of the hero's full hp. */
  #prick(propId: number, pos: Point, kind: number, share: number): void {
    const body = pricks[kind];
    if (!body) return;
    const { drops } = this.game;
    const drop = drops.take(...body);
    drop.Data.value1 = share;
    drop.face.setImg(propId);
    drops.place(drop, pos);
  }
}
