import { E_GlobalConfigKey } from '../../../content/vocabulary';
import type { GuildBossConfig } from '../../auto/messages';
import type { BossTrialMonsterRow, CampBossMonsterRow, EffectRow } from '../../auto/tables';
import { Cfg, fm, log } from '../../framework';
import { figureOf } from '../../modules/shared/figureOf';
import { setting } from '../../modules/shared/settings';
import { E_EffectType } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import type { GameCtrl } from './GameCtrl';

/** The sand of the arena. */
const ARENA = ['bg_scene_5_1', 'bg_scene_5_2'];
/** Equals fight for about forty seconds. */
const ENDURANCE = 350;
/** `MonsterSkill` row by which he walks up and down. */
const PACING = 3303;

const rivalLook = (Path: string): EffectRow => ({
  ...{ Id: 0, Name: '', Type: E_EffectType.Skeleton, PrefabPath: 'prefab/mons/rival', Path },
  ...{ SkinName: '', Loop: 1, Scale: 0, Offset: [], UseTint: 0, Volume: '' },
  ...{ MotionStreak: '', MotionStreakLen: [], HidePath: '', PlaySpeed: 0, GroundId: 0 },
});

/** Battles with nobody but one opponent: the boss trial, the boss of a guild, and the arena. */
export class LoneBoss {
  constructor(protected readonly ctrl: GameCtrl) {}

  /** The boss of the week, on the stage and difficulty that the player has chosen. */
  getBoss6LevelData(): void {
    const { bossId, curStage, curDifficult } = fm.bossCtrl;
    const [stage, difficulty] = [curStage || 1, curDifficult || 1];
    const BTMonsterCfg = Cfg.allArr('BossTrialMonster').find(({ Avatar, Difficulty }) => Avatar === bossId && Difficulty === difficulty);
    const BTCfg = Cfg.allArr('BossTrialConfig').find(({ Level, Difficulty }) => Level === stage && Difficulty === difficulty);
    GameData.I.BossData = { BTMonsterCfg, BTCfg };
    this.#use(BTMonsterCfg, Cfg.get('Pokedex', bossId, true)?.Name);
  }

  getCrusadeData(): void {
    const CampBossMonster = Cfg.get('CampBossMonster', fm.campCtrl.bossInfo?.BossId ?? 0, true);
    const first = this.getCrusadeRoundCfg(1);
    GameData.I.CrusadeData = { CampBossId: 1, AtkCF: first?.AtkCF || 1, HpCF: first?.HPCF || 1, CampBossMonster };
    this.#use(CampBossMonster);
  }

  /** In the arena: another player with his figure and his strength. */
  getOpponentData(): void {
    const { opponent, duel } = this.ctrl;
    const { ATK = 0, HP = 0 } = duel?.EnemyAttr ?? {};
    // One grows faster than the other: both together tell at any level how he compares.
    const might = Math.sqrt(ATK * HP);
    const figure = Cfg.get('HeroBase', opponent?.WearHero ?? 0)?.Spine ?? '';
    this.#enter(ARENA, opponent?.Name);
    this.ctrl.monsters.useOpponent({ Atk: might, Hp: Math.floor(ENDURANCE * might), Skill: [PACING], look: rivalLook(figure) });
  }

  /** Skeleton of what the opponent bears. */
  get opponentWeapon(): string {
    const weapon = Cfg.get('UmbrixCore', this.ctrl.opponent?.WearUmbrix || setting(E_GlobalConfigKey.DefaultUmbrixId), true);
    return figureOf(weapon?.Spine);
  }

  /** Skeleton of the pet at his side; '' without one. */
  get opponentPet(): string {
    return figureOf(Cfg.get('Pet', this.ctrl.opponent?.WearPet ?? 0, true)?.Spine);
  }

  /** How strong the guild's boss is in this phase. */
  getCrusadeRoundCfg(round: number): GuildBossConfig | undefined {
    const row = fm.campCtrl.bossInfo?.BossConfList.find(({ StageId }) => StageId === round);
    if (!row) log('首领试炼数据不存在 阶段=', round);
    return row;
  }

  /** A way of one line, in his land: its monsters come when he calls. */
  #use(boss: BossTrialMonsterRow | CampBossMonsterRow | undefined, title = ''): void {
    this.#enter(boss?.Map ?? [], title);
    this.ctrl.monsters.useLoneBoss(boss);
  }

  #enter(map: readonly string[], title = ''): void {
    const data = GameData.I;
    data.levelTitle = title;
    data.bgImgArr = [...map];
    const land = Cfg.allArr('Stage').find(({ Map: [ground] }) => ground === map[0]);
    this.ctrl.level.use({ areas: [], monsterIds: land?.MonsterGroupPool ?? [] });
    GameConfig.instance.MapConfig.FinallyLineCount = 1;
  }
}
