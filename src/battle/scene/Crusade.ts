import { log } from '../../framework';
import { E_EffectId } from '../data/enums';
import { GameData } from '../data/GameData';
import { phaseOf } from '../modes/guildBoss';
import type { Boss } from '../role/monster/Boss';
import type { Game } from './Game';

/** Distance of the blasts from the middle of the defeated boss. */
const SIDE = 90;

/** The fight against the guild boss, which rises stronger after each defeat until the time is over. */
export class Crusade {
  /** True if this is a fight against the guild boss. */
  isOn = false;
  /** Remaining seconds. */
  crusadeTime = 0;
  /** True once the time runs. */
  initAccuTime = false;

  constructor(private readonly game: Game) {}

  initCrusadeTime(): void {
    this.isOn = true;
    this.crusadeTime = GameData.I.CrusadeData?.CampBossMonster?.TimeLimit ?? 0;
  }

  /** Starts the time when the hero has reached the boss. */
  begin(): void {
    this.initAccuTime = true;
  }

  countDown(dt: number): void {
    if (!this.initAccuTime || this.game.outcome.decided) return;
    this.crusadeTime = Math.max(0, this.crusadeTime - dt);
    if (this.crusadeTime === 0) this.game.outcome.openFail();
  }

  /** Starts the boss's next phase. After the last phase the boss stays dead, and the time runs out. */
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
    if (boss) this.#showDefeat(boss);
    this.game.title.roundTip();
  }

  /** Explains why the hp bar is full again. */
  #showDefeat({ node }: Boss): void {
    const { gameMgr, layers } = this.game;
    for (const side of [-1, 1]) {
      const place = { x: node.x + side * SIDE, y: node.y };
      gameMgr.effects.playMcOrSpine(E_EffectId.BossBlast, place, layers.NodeHit);
    }
  }
}
