import { E_MonsterType } from '../../../content/enums';
import type { EndlessMonsterAttrInfo } from '../../auto/messages';
import type { BossTrialMonsterRow, CampBossMonsterRow, EndlessMonsterRow, MonsterRow } from '../../auto/tables';
import { Cfg, fm } from '../../framework';
import type { MonsterConfig } from '../contracts';
import { GameData } from '../data/GameData';
import type { GameCtrl } from './GameCtrl';

const kindOf = (avatar: number): number => Cfg.get('Pokedex', avatar)?.Type ?? E_MonsterType.None;

/** The monsters of battles, by id. */
export class MonsterBook {
  /** Monsters of the endless run, in the order in which they were received. */
  readonly EndlessMonsterArr: MonsterConfig[] = [];
  readonly #configs = new WeakMap<MonsterRow, MonsterConfig>();
  #levelIds: readonly number[] = [];
  /** The only enemy of a battle, if it is not from the table `Monster`: a special boss or another player's hero. */
  loneBoss: MonsterConfig | undefined;

  constructor(private readonly ctrl: GameCtrl) {}

  /** Returns the same object at each call. */
  getMonsterById(id: number): MonsterConfig | undefined {
    if (!id) return undefined;
    const row = Cfg.get('Monster', id, true);
    if (!row) {
      console.warn('找不到怪物id', id);
      return undefined;
    }
    let config = this.#configs.get(row);
    if (!config) {
      config = { ...row, Type: kindOf(row.Avatar), CritRate: row.Crit, CritDmgCF: row.CritDmg };
      this.#configs.set(row, config);
    }
    return config;
  }

  // ---- of the level ----

  useLevel(ids: readonly number[]): void {
    this.#levelIds = ids;
    this.loneBoss = undefined;
  }

  useLoneBoss(row: BossTrialMonsterRow | CampBossMonsterRow | undefined): void {
    this.loneBoss = row && { Buff: [], ...row, Type: kindOf(row.Avatar), Crit: 0, CritDmg: 0, CritRate: 0, CritDmgCF: 0, FightExp: 0 };
  }

  /** Sets another player's hero as the only enemy. Fields that only monsters have are empty. */
  useOpponent(config: Pick<MonsterConfig, 'Atk' | 'Hp' | 'Skill' | 'look'>): void {
    this.loneBoss = {
      ...{ Id: 0, Avatar: 0, Type: E_MonsterType.Boss, CD: 0, FightExp: 0, IsAngry: 0 },
      ...{ Crit: 0, CritDmg: 0, CritRate: 0, CritDmgCF: 0 },
      ...{ ElementResistance: [], ElementImmune: [], BuffImmune: [], TimeLine: [], Buff: [] },
      ...config,
    };
  }

  /** The n-th monster of the level, counted from 1. */
  getLevelMonster(n: number): MonsterConfig | undefined {
    return this.getMonsterById(this.#levelIds[n - 1] ?? 0);
  }

  /** Bosses come last. */
  getAllLevelMonsterArr(): MonsterConfig[] {
    return [...this.#levelIds.map((id) => this.getMonsterById(id)), this.loneBoss].filter((config) => config !== undefined);
  }

  /** Single monsters of a line, each with its number or its weight. */
  getMonsterData(line: number): [monsterId: number, number: number][] {
    const area = this.ctrl.level.getAreaCfg(line);
    if (!area) return [];
    const pool = area.MinorPoolConfig ? (Cfg.get('MonsterPool', area.MinorPoolConfig)?.Config ?? []) : [];
    const own = this.getIsMinorConfig(line) ? area.MinorConfig : [];
    return [...pool, ...own].map(([id = 0, number = 0]) => [id, number]);
  }

  /** True if the line lists single monsters of its own. */
  getIsMinorConfig(line: number): boolean {
    return !!this.ctrl.level.getAreaCfg(line)?.MinorConfig[0]?.length;
  }

  // ---- of the endless run ----

  /** Adds monsters. Those already known are not replaced. */
  addEndlessModeMonsterData(list: readonly (EndlessMonsterAttrInfo | EndlessMonsterRow)[]): void {
    const { level } = this.ctrl;
    for (const monster of list) {
      if (this.getEndlessMonsterDataById(monster.Id)) continue;
      this.EndlessMonsterArr.push({
        ...monster,
        ElementResistance: level.getRepeatedIntData(monster.ElementResistance),
        TimeLine: level.getRepeatedIntData(monster.TimeLine),
        Type: kindOf(monster.Avatar),
        CritRate: monster.Crit,
        CritDmgCF: monster.CritDmg,
        FightExp: 0,
        Buff: [],
        IsAngry: 0,
      });
    }
  }

  getEndlessMonsterDataById(id: number): MonsterConfig | undefined {
    return this.EndlessMonsterArr.find(({ Id }) => Id === id);
  }

  /** Single monsters of a line, each with its number. */
  getEndlessModeMonsterData(minors: readonly (readonly number[])[]): [monster: MonsterConfig, count: number][] {
    return minors.flatMap(([id = 0, count = 0]) => {
      const monster = this.getEndlessMonsterDataById(id);
      return monster ? [[monster, count] as [MonsterConfig, number]] : [];
    });
  }

  // ---- avatars for previews ----

  getLevelMonsterPreview(): readonly number[] {
    return fm.StageCtrl.getStageCfg()?.main?.MonsterPreview ?? [];
  }

  /** The monsters of a talent battle. */
  get talenMonsterAvatarIds(): number[] {
    return [...new Set(this.getAllLevelMonsterArr().map(({ Avatar }) => Avatar))];
  }

  /** The monsters in all waves of a pet challenge. */
  get petMonsterAvatarIds(): number[] {
    const ids = GameData.I.PetChallengeData?.WaveList.flatMap(({ WaveMonster }) => WaveMonster) ?? [];
    return [...new Set(ids.flatMap((id) => this.getMonsterById(Cfg.get('WaveMonster', id)?.MonsterId ?? 0)?.Avatar ?? []))];
  }
}
