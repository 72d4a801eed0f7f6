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

/** Seconds for which the battle waits for the hero's attributes. */
const PATIENCE = 10;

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
    let isWaiting = true;
    /** Whether this is the first outcome of the request, in a battle that still runs. */
    const isFirst = (): boolean => {
      const was = isWaiting;
      isWaiting = false;
      return was && game.isValid;
    };
    const lost = async (): Promise<void> => {
      if (!isFirst()) return;
      const again = await trouble.ask();
      if (!game.isValid) return;
      if (again) this.initPlayerStat();
      else GameStart.FightEnd();
    };
    // The request is repeated for minutes on a bad line, and the player sees an empty battlefield. After the end of the session a notice is open.
    game.scheduleOnce(() => {
      if (!GameConfig.instance.IsPause) void lost();
    }, PATIENCE);
    fm.GameCtrl.requests.CS_InitPlayerInfo(({ attr }) => {
      if (!attr) void lost();
      else if (isFirst()) this.#begin(attr);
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
