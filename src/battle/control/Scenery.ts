import { Cfg, fm, matMgr, mcMgr, spineMgr, textureMgr } from '../../framework';
import { T_GameMode } from '../../modules/shared/E_Game';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';
import { GameData } from '../data/GameData';
import type { GameCtrl } from './GameCtrl';

/** Skeletons and pictures that are wanted at once, by effect. */
const SKELETONS = [31004, 97, 99, 101];
const PICTURES = [1, 67];
const RED = 'fix_red';

/** Lands of the battles that have no row of their own to tell. */
const lands: Partial<Record<T_GameMode, string>> = {
  [T_GameMode.Test_1]: '1',
  [T_GameMode.Snake]: '1',
  [T_GameMode.Pet]: '4',
  [T_GameMode.Endless]: 'endless',
};

/** What the platform is told of where the battle takes place. */
const places: Partial<Record<T_GameMode, () => number | undefined>> = {
  [T_GameMode.Normal]: () => fm.StageCtrl.getStageCfgWithDifficult()?.Id,
  [T_GameMode.Boss]: () => fm.bossCtrl.bossId,
  [T_GameMode.Snake]: () => GameData.I.DragonData?.Stage?.StageId,
  [T_GameMode.Talent]: () => fm.GameCtrl.talentStageId,
  [T_GameMode.Pet]: () => fm.GameCtrl.petStageId,
  [T_GameMode.Team]: () => 1,
};

type Loading = (done: () => void, failed: () => void) => void;

/** What does not come is left out: it is looked for again when it is wanted. */
const load = (start: Loading): Promise<void> => new Promise((end) => start(end, end));

const pathOf = (effectId: number): string => Cfg.get('Effect', effectId, true)?.Path ?? '';

/** What a battle looks like, from its land to its monsters. */
export class Scenery {
  constructor(protected readonly ctrl: GameCtrl) {}

  /** Chooses land and title. */
  checkBgNameArr(isFirst = false): void {
    const data = GameData.I;
    const land = lands[data.GAME_MODE];
    const row = fm.StageCtrl.getStageCfgWithDifficult();
    if (data.IsTalentMode) {
      data.levelTitle = Cfg.get('Dungeon1Stage', this.ctrl.talentStageId)?.Name ?? '';
      data.bgImgArr = [...(this.ctrl.level.TalentData?.Map ?? [])];
      return;
    }
    if (data.IsTeamMode) {
      const stage = Cfg.get('TeamStage', fm.TeamCtrl.curStageId);
      data.levelTitle = stage?.Name ?? '';
      data.bgImgArr = [...(stage?.Map ?? [])];
      return;
    }
    if (data.IsBossMode) {
      this.ctrl.loneBoss.getBoss6LevelData();
      return;
    }
    if (data.IsCrusadeMode) {
      this.ctrl.loneBoss.getCrusadeData();
      return;
    }
    if (data.IsPvpMode) {
      this.ctrl.loneBoss.getOpponentData();
      return;
    }
    data.levelTitle = (!land && !isFirst && row?.Name) || '';
    data.bgImgArr = land ? [1, 2].map((half) => `bg_scene_${land}_${half}`) : [...(row?.Map ?? [])];
  }

  /** Ends when everything is there that the first minute shows. A newcomer waits for the ground alone. */
  async load(isFirst: boolean): Promise<void> {
    const clips = new Set(GameData.I.bgImgArr.map((name) => `bgImg/${name.split('_')[2]}`));
    const skeletons = new Set<string>();
    const pictures: string[] = [];
    GameData.I.IsNewPlayer = isFirst;
    if (!isFirst) {
      this.#addMonsters(skeletons, clips);
      for (const id of SKELETONS) skeletons.add(pathOf(id));
      skeletons.add(Cfg.get('HeroBase', fm.heroCtrl.useHeroId)?.Spine ?? '');
      pictures.push(...PICTURES.map(pathOf));
    }
    const named = (keys: Iterable<string>): string[] => [...keys].filter(Boolean);
    await Promise.all([
      load((done, failed) => matMgr.loadMat(RED, done, failed)),
      ...named(clips).map((key) => load((done, failed) => mcMgr.loadMc(key, done, failed))),
      ...named(skeletons).map((key) => load((done, failed) => spineMgr.loadSpine(key, done, failed))),
      ...named(pictures).map((key) => load((done, failed) => textureMgr.loadRes(RemoteUtil.getEffectImg(key), done, failed))),
    ]);
  }

  #addMonsters(skeletons: Set<string>, clips: Set<string>): void {
    const { monsters } = this.ctrl;
    for (const { Avatar } of GameData.I.IsEndlessMode ? monsters.EndlessMonsterArr : monsters.getAllLevelMonsterArr()) {
      const look = Cfg.get('Pokedex', Avatar, true);
      if (look?.Prefab) skeletons.add(pathOf(look.Prefab));
      else if (look?.IdleAnim) clips.add(pathOf(look.IdleAnim));
    }
  }

  /** Tells the platform which battle begins, under a name that the report of its end repeats. */
  recordUserInfo(): void {
    const data = GameData.I;
    data.fight_id = `${fm.userCtrl.UserId}_${Date.now()}`;
    if (data.GAME_MODE === T_GameMode.Test_1) return;
    const mapId = places[data.GAME_MODE]?.() ?? 0;
    fm.sdkCtrl.track_battle_log(data.fight_id, String(data.GAME_MODE), mapId, this.ctrl.getPetInfoList());
  }
}
