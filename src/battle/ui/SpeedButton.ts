import { fm } from '../../framework';
import { E_StorageKey } from '../../modules/shared/E_Common';
import { GameConfig } from '../data/GameConfig';
import type { NodeUI } from './NodeUI';

type Stage = 1 | 2 | 3;

/** The player's choice of speed. It is kept on the device, one for all kinds of battle. */
export class SpeedButton {
  #stage: Stage = 1;

  constructor(private readonly signs: NodeUI) {}

  /** Whoever has won a stage may be faster, and fastest in stages that he has won. */
  init(): void {
    const { maxStage } = fm.StageCtrl;
    this.signs.nodeSpeed.active = maxStage >= 1;
    const { Game } = this.signs;
    const stage = Game.getStageCfg()?.Stage;
    GameConfig.instance.OpenTwoSpeedMult = Game.mode.isStage && stage !== undefined && stage <= maxStage;
  }

  restore(): void {
    const stored = fm.sdkCtrl.getStorageNumber(E_StorageKey.PassLevelSpeedNormal, 1);
    this.#choose(Math.min(stored === 2 || stored === 3 ? stored : 1, this.#fastest) as Stage);
  }

  next(): void {
    this.#choose(this.#stage >= this.#fastest ? 1 : ((this.#stage + 1) as Stage));
    fm.sdkCtrl.setStorageNumber(E_StorageKey.PassLevelSpeedNormal, this.#stage);
  }

  /** Its picture only. */
  show(stage: Stage): void {
    this.#stage = stage;
    this.#draw();
  }

  get #fastest(): Stage {
    return GameConfig.instance.OpenTwoSpeedMult ? 3 : 2;
  }

  /** A sprint keeps time and picture as they are. */
  #choose(stage: Stage): void {
    this.#stage = stage;
    this.signs.Game.clock.setSpeed2(stage, () => this.#draw());
  }

  #draw(): void {
    const { btnSpeed, btnSpeedSp } = this.signs;
    btnSpeed.spriteFrame = btnSpeedSp[this.#stage - 1] ?? null;
  }
}
