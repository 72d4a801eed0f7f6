import { Cfg, fm, matMgr, mcMgr, spineMgr, textureMgr } from '../../framework';
import { heroFigure } from '../../modules/shared/figureOf';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';
import { GameData } from '../data/GameData';
import type { GameCtrl } from './GameCtrl';

/** `Effect` ids of skeletons and pictures that are preloaded for each battle. */
const SKELETONS = [31004, 97, 99, 101];
const PICTURES = [1, 67];
const RED = 'fix_red';

type Loading = (done: () => void, failed: () => void) => void;

/** Resolves even if loading fails: the file is requested again on first use. */
const load = (start: Loading): Promise<void> => new Promise((end) => start(end, end));

const pathOf = (effectId: number): string => Cfg.get('Effect', effectId, true)?.Path ?? '';

/** Ground, title and preloaded files of a battle. */
export class Scenery {
  constructor(private readonly ctrl: GameCtrl) {}

  /** Sets title, ground pictures and light. */
  checkBgNameArr(isFirst = false): void {
    const { title = '', ground, light = [] } = this.ctrl.mode.place(isFirst);
    GameData.I.levelTitle = title;
    GameData.I.bgImgArr = [...ground];
    GameData.I.light = light;
  }

  /** Preloads the files for the first minute. A new player's first battle waits for the ground only. */
  async load(isFirst: boolean): Promise<void> {
    const clips = new Set(GameData.I.bgImgArr.map((name) => `bgImg/${name.split('_')[2]}`));
    const skeletons = new Set<string>();
    const pictures: string[] = [];
    GameData.I.IsNewPlayer = isFirst;
    if (!isFirst) {
      this.#addMonsters(skeletons, clips);
      for (const id of SKELETONS) skeletons.add(pathOf(id));
      skeletons.add(heroFigure(fm.heroCtrl.useHeroId));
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
    for (const { Avatar } of this.ctrl.mode.isEndless ? monsters.EndlessMonsterArr : monsters.getAllLevelMonsterArr()) {
      const look = Cfg.get('Pokedex', Avatar, true);
      if (look?.Prefab) skeletons.add(pathOf(look.Prefab));
      else if (look?.IdleAnim) clips.add(pathOf(look.IdleAnim));
    }
  }

  /** Reports the start of the battle to the platform. The report of its end has the same `fight_id`. */
  recordUserInfo(): void {
    const data = GameData.I;
    data.fight_id = `${fm.userCtrl.UserId}_${Date.now()}`;
    const { mapId } = this.ctrl.mode;
    if (mapId) fm.sdkCtrl.track_battle_log(data.fight_id, String(data.GAME_MODE), mapId() ?? 0, this.ctrl.getPetInfoList());
  }
}
