import { Cfg, fm, matMgr, mcMgr, spineMgr, textureMgr } from '../../framework';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';
import { GameData } from '../data/GameData';
import type { GameCtrl } from './GameCtrl';

/** Skeletons and pictures that are wanted at once, by effect. */
const SKELETONS = [31004, 97, 99, 101];
const PICTURES = [1, 67];
const RED = 'fix_red';

type Loading = (done: () => void, failed: () => void) => void;

/** What does not come is left out: it is looked for again when it is wanted. */
const load = (start: Loading): Promise<void> => new Promise((end) => start(end, end));

const pathOf = (effectId: number): string => Cfg.get('Effect', effectId, true)?.Path ?? '';

/** What a battle looks like, from its land to its monsters. */
export class Scenery {
  constructor(protected readonly ctrl: GameCtrl) {}

  /** Chooses land and title. */
  checkBgNameArr(isFirst = false): void {
    const { title = '', ground } = this.ctrl.mode.place(isFirst);
    GameData.I.levelTitle = title;
    GameData.I.bgImgArr = [...ground];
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
    for (const { Avatar } of this.ctrl.mode.isEndless ? monsters.EndlessMonsterArr : monsters.getAllLevelMonsterArr()) {
      const look = Cfg.get('Pokedex', Avatar, true);
      if (look?.Prefab) skeletons.add(pathOf(look.Prefab));
      else if (look?.IdleAnim) clips.add(pathOf(look.IdleAnim));
    }
  }

  /** Tells the platform which battle begins, under a name that the report of its end repeats. */
  recordUserInfo(): void {
    const data = GameData.I;
    data.fight_id = `${fm.userCtrl.UserId}_${Date.now()}`;
    const { mapId } = this.ctrl.mode;
    if (mapId) fm.sdkCtrl.track_battle_log(data.fight_id, String(data.GAME_MODE), mapId() ?? 0, this.ctrl.getPetInfoList());
  }
}
