import { fm } from '../../framework';
import { E_StorageKey } from '../../modules/shared/E_Common';
import { GameConfig } from '../data/GameConfig';
import type { NodeUI } from './NodeUI';

type Stage = 1 | 2 | 3;

/** Button for the battle's speed. The choice is kept on the device, one for all kinds of battle. */
export class SpeedButton {
  #stage: Stage = 1;

  constructor(private readonly signs: NodeUI) {}

  /** The button appears after the first won stage. Speed 2 can be chosen only in stages that are won already. */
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

  /** Shows a speed on the button; the battle's speed does not change. */
  show(stage: Stage): void {
    const { btnSpeed, btnSpeedSp } = this.signs;
    this.#stage = stage;
    btnSpeed.spriteFrame = btnSpeedSp[stage - 1] ?? null;
  }

  get #fastest(): Stage {
    return GameConfig.instance.OpenTwoSpeedMult ? 3 : 2;
  }

  /** During a sprint the choice takes effect at its end. */
  #choose(stage: Stage): void {
    this.#stage = stage;
    this.signs.Game.clock.setSpeed2(stage, () => this.show(stage));
  }
}
