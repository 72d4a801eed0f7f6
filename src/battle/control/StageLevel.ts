import { WHOLE } from '../../../content/units';
import type {
  LevelAreaData,
  repeated_int32,
  SCLevelData,
  SCTalentStart,
  SCTeamBattleStart,
  SCWaveStart,
  TalentArea,
} from '../../auto/messages';
import type { AreaRow, GameGuideRow } from '../../auto/tables';
import { Cfg, fm, log } from '../../framework';
import type { BossEntry, BossSummary, FormationRecord, LevelSummary, LineRecord, PropEntry, PropRecord } from '../contracts';
import { E_AreaMode, E_PropType } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import { getRandCountByArr, getRandNum } from '../manager/chance';
import type { GameCtrl } from './GameCtrl';
import { tuneMap } from './mapTuning';

/** A line of a level, from the tables or the server. */
export type Area = Omit<AreaRow, 'Id' | 'Stage'>;

/** Data from which a level is built. */
export interface Level {
  areas: readonly Area[];
  /** Monsters of the level, without bosses. */
  monsterIds: readonly number[];
  mapSkillIds?: readonly number[];
}

/** The running level: monsters, props and doors by line. Used by stages, talent and team battles. */
export class StageLevel {
  /** Number of lines. */
  LevelLen = 0;
  /** `StageSkill` ids of the map's own attacks. */
  mapSkillIds: readonly number[] = [];
  /** Guide texts by line; 0 is the start. */
  curGuideAllCfg = new Map<number, GameGuideRow>();
  /** Response at the start of the last talent battle. */
  TalentData: SCTalentStart | null = null;
  #areas = new Map<number, Area>();
  #bosses: BossEntry[] = [];

  constructor(private readonly ctrl: GameCtrl) {}

  get TalentLen(): number {
    return this.LevelLen;
  }

  /** Reads the map's measures from the tables, once per run of the client. */
  initMapData(): void {
    tuneMap();
  }

  // ---- before the battle ----

  useServerConfig({ AreaList, MonsterGroupPool, MapSkillIds }: SCLevelData): LevelSummary {
    this.#readGuides();
    return this.use({ areas: AreaList.map((area) => this.#plain(area)), monsterIds: MonsterGroupPool, mapSkillIds: MapSkillIds });
  }

  /** Builds the selected stage from the client's tables. */
  useClientConfig(): LevelSummary {
    const stage = fm.StageCtrl.getStageCfgWithDifficult();
    const areas = Cfg.allArr('Area').filter(({ Stage }) => Stage === stage?.Id);
    if (!areas.length) console.log('暂无区域数据，请先添加C端配置');
    this.#readGuides();
    return this.use({ areas, monsterIds: stage?.MonsterGroupPool ?? [] });
  }

  /** Builds a team battle. It has no guide texts and no attacks from the map. */
  useTeamConfig({ AreaList, MonsterGroupPool }: SCTeamBattleStart): LevelSummary {
    return this.use({ areas: AreaList.map((area) => this.#plain(area)), monsterIds: MonsterGroupPool });
  }

  getTalentData(answer: SCTalentStart): LevelSummary {
    this.TalentData = answer;
    const areas = answer.AreaInfoList.map((area) => ({ ...this.#plain(area), Area: area.AreaId, Mode: E_AreaMode.STG }));
    return this.use({ areas, monsterIds: answer.MonsterGroupPool, mapSkillIds: answer.MapSkillIds });
  }

  getPetChallengeData(answer: SCWaveStart): void {
    log('tower', answer);
    GameData.I.PetChallengeData = answer;
  }

  /** Replaces the current level. */
  use({ areas, monsterIds, mapSkillIds = [] }: Level): LevelSummary {
    this.#areas = new Map([...areas].sort((a, b) => a.Area - b.Area).map((area) => [area.Area, area]));
    this.LevelLen = areas.length;
    this.mapSkillIds = mapSkillIds;
    this.#bosses = [...this.#areas.values()]
      .filter(({ BossConfig }) => BossConfig.length)
      .map(({ Area, BossConfig: [id = 0, atkCF, hpCF], DeadDrop }) => [Area, id, atkCF || WHOLE, hpCF || WHOLE, DeadDrop]);
    this.ctrl.monsters.useLevel([...monsterIds, ...this.#bosses.map(([, id]) => id)]);
    const summary = { StageLength: this.LevelLen, BossData: this.getBossData() };
    GameData.I.levelData = summary;
    GameConfig.instance.MapConfig.FinallyLineCount = this.LevelLen;
    return summary;
  }

  /** Removes the level after the battle. */
  clear(): void {
    this.curGuideAllCfg.clear();
    this.use({ areas: [], monsterIds: [] });
  }

  getBossData(): BossSummary {
    const bosses = this.#bosses;
    return {
      bossLine: bosses.map(([line]) => line),
      bossData: bosses.map(([, id]) => id),
      atkCFs: bosses.map(([, , atkCF]) => atkCF),
      hpCFs: bosses.map(([, , , hpCF]) => hpCF),
      deadDrop: bosses.map(([, , , , drop]) => drop),
    };
  }

  // ---- line by line ----

  getAreaCfg(line: number): Area | undefined {
    return this.#areas.get(line);
  }

  /** Draws the line anew at each call; null behind the last line. */
  getAreaData(line: number): LineRecord | null {
    const area = line > this.LevelLen ? undefined : this.#areas.get(line);
    if (!area) return null;
    return {
      line,
      AtkCF: area.AreaMinorAtkCF || WHOLE,
      HpCF: area.AreaMinorHpCF || WHOLE,
      density: area.MinorNumConfig,
      monterDatas: this.ctrl.monsters.getMonsterData(line),
      mode: area.Mode,
      eventDatas: this.ctrl.events.getEventData(area.EventPool),
      groupDatas: this.getFormatData(line, area.MonsterGroupId),
      propDatas: this.getPropData(area),
      areaGuideId: this.curGuideAllCfg.get(line)?.Id ?? -1,
    };
  }

  /** A random one of these formations, with its monsters. */
  getFormatData(line: number, groupIds: readonly number[]): FormationRecord[] {
    const [id] = getRandCountByArr(groupIds);
    if (!id) return [];
    const group = Cfg.get('MonsterGroup', id, true);
    if (!group) {
      console.warn('getFormatData monsterGroupId:', id, ' not find');
      return [];
    }
    const { GroupList, GroupMonsterList } = group;
    const texts = GroupMonsterList.length ? GroupMonsterList : GroupList.map(() => '1');
    return [{ Id: id, GroupList, GroupMonsterList: this.ctrl.formations.getMonsterByAvatarId(line, texts) }];
  }

  getPropData({ PropId, PropNum }: Pick<Area, 'PropId' | 'PropNum'>): PropEntry[] {
    const entries: PropEntry[] = [];
    PropId.forEach((id, i) => {
      const Count = getRandNum(PropNum[i] ?? []);
      const Prop = Count === undefined ? undefined : this.getPropDataById(id);
      if (!Prop || Count === undefined) return;
      // Skill doors come first, because they need the most room.
      if (Prop.Type === E_PropType.TTOSkillDoor) entries.unshift({ Count, Prop });
      else entries.push({ Count, Prop });
    });
    return entries;
  }

  getPropDataById(id: number): PropRecord | undefined {
    const row = Cfg.get('Prop', id);
    return row && { Id: row.Id, Type: row.Type, CF1: row.CF1, CF2: row.CF2, CF3: row.CF3 };
  }

  /** Id of the guide text for the n-th offer of skills; −1 if there is none. */
  getGuideIdByChooseTime(n: number): number {
    const rows = [...this.curGuideAllCfg.values()].sort((a, b) => a.Area - b.Area);
    return rows.find(({ OpenChooseTime }) => OpenChooseTime === n)?.Id ?? -1;
  }

  /** Unwraps lists of lists, which messages send as objects with `row`. */
  getRepeatedIntData(list: readonly (repeated_int32 | readonly number[])[] | undefined): (readonly number[])[] {
    return (list ?? []).map((entry) => ('row' in entry ? entry.row : entry));
  }

  #plain(area: LevelAreaData | TalentArea): Area {
    return {
      Area: 0,
      Mode: E_AreaMode.Normal,
      BossConfig: 'BossConf' in area ? area.BossConf : [],
      ...area,
      PropNum: this.getRepeatedIntData(area.PropNum),
      MinorConfig: this.getRepeatedIntData(area.MinorConfig),
    };
  }

  #readGuides(): void {
    const stage = fm.StageCtrl.getStageCfgWithDifficult()?.Stage;
    const rows = Cfg.allArr('GameGuide').filter(({ Type, Level }) => Type === 1 && Level === stage);
    this.curGuideAllCfg = new Map(rows.map((row) => [row.Area, row]));
  }
}
