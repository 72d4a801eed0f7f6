import { log } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { GameData } from '../data/GameData';
import { phaseOf } from '../modes/guildBoss';
import type { Boss } from '../role/monster/Boss';
import type { Game } from './Game';

/** The fight with the boss of a guild: he rises from every fall, stronger than before, until the time is over. */
export class Crusade {
  /** The battle has such a boss. */
  isOn = false;
  /** Seconds that are left. */
  crusadeTime = 0;
  /** They run. */
  initAccuTime = false;

  constructor(protected readonly game: Game) {}

  initCrusadeTime(): void {
    this.isOn = true;
    this.crusadeTime = GameData.I.CrusadeData?.CampBossMonster?.TimeLimit ?? 0;
  }

  /** He stands before the hero. */
  begin(): void {
    this.initAccuTime = true;
    this.game.progress.roundTip();
  }

  countDown(dt: number): void {
    if (!this.initAccuTime || this.game.outcome.decided) return;
    this.crusadeTime = Math.max(0, this.crusadeTime - dt);
    if (this.crusadeTime === 0) this.game.outcome.openFail();
  }

  /** After the last phase he stays down, and the time runs out. */
  nextRoundBoss(boss: Boss | undefined): void {
    const { CrusadeData } = GameData.I;
    if (!CrusadeData?.CampBossMonster) return;
    const round = CrusadeData.CampBossId + 1;
    const row = phaseOf(round);
    if (!row) {
      log('没有下一阶段的boss,', round);
      return;
    }
    Object.assign(CrusadeData, { CampBossId: round, AtkCF: row.AtkCF, HpCF: row.HPCF });
    this.game.bosses.bar.fill(row.HPCF * CrusadeData.CampBossMonster.Hp);
    boss?.resetBossSkillTimeLine();
    this.game.gameMgr.effects.playSound(E_AudioKey.BOSS_DIE);
    this.game.progress.roundTip();
  }
}
