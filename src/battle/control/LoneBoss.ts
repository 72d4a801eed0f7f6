import type { GuildBossConfig } from '../../auto/messages';
import type { BossTrialMonsterRow, CampBossMonsterRow } from '../../auto/tables';
import { Cfg, fm, log } from '../../framework';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import type { GameCtrl } from './GameCtrl';

/** Battles with nobody but one boss: the boss trial, and the boss of a guild. */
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

  /** How strong the guild's boss is in this phase. */
  getCrusadeRoundCfg(round: number): GuildBossConfig | undefined {
    const row = fm.campCtrl.bossInfo?.BossConfList.find(({ StageId }) => StageId === round);
    if (!row) log('首领试炼数据不存在 阶段=', round);
    return row;
  }

  /** A way of one line, in his land: its monsters come when he calls. */
  #use(boss: BossTrialMonsterRow | CampBossMonsterRow | undefined, title = ''): void {
    const data = GameData.I;
    data.levelTitle = title;
    data.bgImgArr = [...(boss?.Map ?? [])];
    const land = Cfg.allArr('Stage').find(({ Map: [ground] }) => ground === boss?.Map[0]);
    this.ctrl.level.use({ areas: [], monsterIds: land?.MonsterGroupPool ?? [] });
    this.ctrl.monsters.useLoneBoss(boss);
    GameConfig.instance.MapConfig.FinallyLineCount = 1;
  }
}
