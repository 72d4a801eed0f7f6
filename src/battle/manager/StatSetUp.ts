import type { PlayerAttr } from '../../auto/messages';
import { fm } from '../../framework';
import { GameData } from '../data/GameData';
import type { GameManager } from './GameManager';

/** The hero's own core, which every battle begins with. */
const HERO_CORE = 10001;

/** From the player's numbers to the hero, his cards and the map. */
export class StatSetUp {
  constructor(private readonly manager: GameManager) {}

  /** How many offers a video may renew. */
  initChooseAd(): void {}

  initPlayerStat(): void {
    fm.GameCtrl.requests.CS_InitPlayerInfo(({ attr }) => {
      if (attr) this.#begin(attr);
    });
  }

  /** What cards have given goes. */
  resetPlayerStat(): void {
    this.manager.skills.stats.take({});
  }

  #begin(attr: PlayerAttr): void {
    const { game, skills } = this.manager;
    const { heroAtkCF, heroHPCF } = GameData.I.battleConf;
    const cores = [...attr.CoreList.map(({ CoreBaseId }) => CoreBaseId), attr.WeaponTarget, HERO_CORE];
    skills.stats.take(attr);
    fm.GameCtrl.setCoreList(attr.CoreList);
    GameData.I.resetCoreSkillData(cores.filter(Boolean));
    skills.entries.addSkillEntry(attr.SkillList.filter(Boolean));
    // Whatever an entry made of them.
    skills.stats.putPlayerStat('AtkCF', 10000 * heroAtkCF);
    skills.stats.putPlayerStat('HPCF', 10000 * heroHPCF);
    game.actors.createHero();
    game.actors.createTeammales();
    skills.cards.initSkillPool();
  }
}
