import { E_MonsterType } from '../../../../content/enums';
import { type SkillKind, valuesOf } from '../../../../content/monsterSkills';
import { MILLIS, WHOLE } from '../../../../content/units';
import type { MonsterSkillRow } from '../../../auto/tables';
import { Cfg } from '../../../framework';
import type { MonsterSkillRecord } from '../../contracts';
import { ConstV, E_DisType, SkillType } from '../../data/enums';
import { between } from '../../manager/chance';
import type { Slime } from './Slime';
import { traits } from './traits';

/** Start value of a skill's clock. At 0 the skill is cast at once. */
const START = 0.01;
const ONCE = -1;

/** Types that are cast at the monster's death, not by their clock. */
const atDeath: readonly number[] = [SkillType.DieItem, SkillType.Fission, SkillType.Fission2];

/** The monster's skills and their clocks. */
export class Casts {
  /** In the order in which they were added. */
  readonly skills: MonsterSkillRecord[] = [];
  /** Seconds until the next search for wounded monsters. */
  treatmentPause = 0;

  constructor(private readonly monster: Slime) {}

  reset(): void {
    this.skills.length = 0;
    this.treatmentPause = 0;
  }

  initMonsSkill(): void {
    for (const id of this.monster.ownSkills) this.ShootBossSkillType(id);
  }

  /** Undefined for types that are never cast, such as movements and shields. */
  addMonsSkill(row: MonsterSkillRow | undefined): MonsterSkillRecord | undefined {
    if (!row) return undefined;
    const trait = traits[row.Type];
    if (trait?.(this.monster, row) === 'only') return undefined;
    const record = recordOf(row);
    this.skills.push(record);
    return record;
  }

  /** Adds a `MonsterSkill` row. Boss time lines add each skill at its moment. */
  ShootBossSkillType(skillId: number): void {
    if (skillId > 0) this.addMonsSkill(Cfg.get('MonsterSkill', skillId));
  }

  find<K extends SkillKind>(kind: K): MonsterSkillRecord<K> | undefined {
    return this.skills.find((skill) => skill.type === SkillType[kind]) as MonsterSkillRecord<K> | undefined;
  }

  updateTreatment(dt: number): void {
    this.treatmentPause = Math.max(0, this.treatmentPause - dt);
  }

  startSkill(dt: number): void {
    const { monster, skills } = this;
    const { IsShow, buffs, defence } = monster;
    if (!this.#isOnField()) return;
    defence.updateReturnHp(dt);
    if (!IsShow || !skills.length || buffs.IsVertigo()) return;
    // A cast may add or remove skills.
    for (let i = 0; i < skills.length; i++) {
      const record = skills[i] as MonsterSkillRecord;
      if (!this.#isReady(record)) continue;
      this.#tick(record, dt);
      if (skills[i] !== record) i -= 1;
    }
  }

  /** True while the monster is between the hero and the upper edge of the fight; for a boss, once the fight has begun. */
  #isOnField(): boolean {
    const { MonsterType, ScreenPosY, manager } = this.monster;
    const { bosses, layers } = manager.game;
    const isBoss = MonsterType === E_MonsterType.Boss;
    return ScreenPosY <= ConstV.STARTSKILLPOSY && ScreenPosY >= layers.HeroPos.y && (!isBoss || bosses.BarBossHpActive);
  }

  #isReady(record: MonsterSkillRecord): boolean {
    if (atDeath.includes(record.type)) return false;
    switch (record.type) {
      case SkillType.Ele:
      case SkillType.VenomFall:
      case SkillType.ThrowStone:
      case SkillType.CobWeb:
        return !record.reach || this.#isNear(record.reach);
      case SkillType.Summon2:
      case SkillType.Summon3:
        return !record.belowHp || this.hpRate <= record.belowHp / WHOLE;
      default:
        return true;
    }
  }

  /** 0 to 1. For a boss the value of its bar. */
  get hpRate(): number {
    const { MonsterType, Hp, MaxHp, manager } = this.monster;
    return MonsterType === E_MonsterType.Boss ? manager.game.bosses.BossHpRate : Hp / MaxHp;
  }

  #isNear(reach: number): boolean {
    const { node, manager } = this.monster;
    const { x, y } = manager.HeroNodeMapPos;
    const distance = Math.hypot(node.x - x, node.y - y);
    return distance > 0 && distance < reach;
  }

  #tick(record: MonsterSkillRecord, dt: number): void {
    const { monster, skills } = this;
    const { shots, moves, node, manager } = monster;
    if (record.time === 0) {
      shots.shootSkillType(record);
      if (record.cd === ONCE) {
        skills.splice(skills.indexOf(record), 1);
        return;
      }
    }
    record.time += dt;
    const isOver = record.time >= record.cd / MILLIS;
    if (record.type === SkillType.Sprint) {
      if (node.y - manager.HeroNodeMapPos.y < record.reach) moves.monSprint(record);
    } else if (record.type === SkillType.Treatment) {
      if (!isOver || this.treatmentPause > 0) return;
      record.cd = record.nextCd;
      record.time = START;
      shots.shootSkillType(record);
    } else if (isOver) {
      record.cd = record.nextCd;
      if (record.type !== SkillType.Summon) record.time = 0;
    }
  }
}

function recordOf(row: MonsterSkillRow): MonsterSkillRecord {
  const { Type, CD, RandomCD } = row;
  const [step = 0, most = 0] = RandomCD;
  const record = {
    id: row.Id,
    type: Type,
    hitSound: row.HitSound,
    disType: E_DisType.YDisTance,
    size: row.Size,
    time: Type === SkillType.Summon ? 0 : START,
    spine: row.Spine,
    warningTime: row.WarningTime,
    cd: Type === SkillType.Teleport ? CD : step * between(0, most),
    nextCd: CD,
    width: row.Width,
    isTrack: row.IsTrack,
    ...valuesOf(SkillType[Type] as SkillKind, row),
  } as MonsterSkillRecord;
  // A healer that waits for badly wounded monsters can cast at once.
  return record.type === SkillType.Treatment && record.belowHp < WHOLE ? { ...record, cd: CD, time: CD } : record;
}
