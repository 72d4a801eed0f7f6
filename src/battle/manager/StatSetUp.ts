import { E_RewardVideoReason } from '../../../content/enums';
import { WHOLE } from '../../../content/units';
import type { PlayerAttr } from '../../auto/messages';
import { trouble } from '../../boot/trouble';
import { fm } from '../../framework';
import { GameStart } from '../../modules/shared/GameStart';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import type { SkillEngine } from '../skill/engine/SkillEngine';
import type { GameManager } from './GameManager';

/** So many watched videos use up the limit of a battle. */
const NO_VIDEOS = 9;

/** Sets up the hero and his cards from the player's attributes. */
export class StatSetUp {
  constructor(private readonly manager: GameManager) {}

  /** Sets how many offers a video may renew. */
  initChooseAd(): void {
    const config = GameConfig.instance;
    // The first battle is played without videos.
    if (fm.userCtrl.isNew === 1) config.WatchVideoTime = NO_VIDEOS;
    if (GameData.I.IsNewPlayer) config.WatchVideoLeftTime = 0;
    else
      fm.sdkCtrl.CS_Video_jump(
        E_RewardVideoReason.BattleChooseSkill,
        '',
        (_jump, left) => {
          config.WatchVideoLeftTime = left;
        },
        0,
      );
  }

  /** Creates the hero from his attributes. If they cannot be loaded, the player tries again or leaves. */
  initPlayerStat(): void {
    const { game } = this.manager;
    const known = game.mode.heroStats?.();
    if (known) {
      this.#begin(known);
      return;
    }
    const lost = async (): Promise<void> => {
      const again = await trouble.ask();
      if (!game.isValid) return;
      if (again) this.initPlayerStat();
      else GameStart.FightEnd();
    };
    fm.GameCtrl.requests.CS_InitPlayerInfo(({ attr }) => {
      if (!game.isValid) return;
      if (attr) this.#begin(attr);
      else void lost();
    }, lost);
  }

  /** Gives a hero his attributes, cards and skill entries. */
  equip({ cards, stats, entries }: SkillEngine, attr: PlayerAttr): void {
    const { heroAtkCF, heroHPCF } = GameData.I.battleConf;
    cards.bring(attr);
    stats.take(attr);
    entries.bring(attr.SkillList);
    // These two factors override what skill entries have changed.
    stats.putPlayerStat('AtkCF', WHOLE * heroAtkCF);
    stats.putPlayerStat('HPCF', WHOLE * heroHPCF);
  }

  #begin(attr: PlayerAttr): void {
    const { game, skills } = this.manager;
    this.equip(skills, attr);
    game.actors.createHero();
    game.actors.createTeammales();
    skills.cards.initSkillPool();
    skills.cards.getCanLearnSkill();
    game.offers.openChoices();
    game.createMap();
  }
}
