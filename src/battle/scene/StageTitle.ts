import { Label, stopTweens, tween } from '../../engine';
import { GameData } from '../data/GameData';
import type { Game } from './Game';

/** In seconds: delay, fade-in, display, fade-out. */
const TIMES = { wait: 1, come: 0.1, stay: 2, go: 0.5 };
/** Height of the text for the guild boss's phase, below the hp bar. */
const PHASE_Y = -270;

/** Text over the field for a moment: the title of the stage, or the phase of the guild boss. */
export class StageTitle {
  constructor(private readonly game: Game) {}

  /** Shows the title of the stage, then the bar of the hero's level. */
  initLevel(): void {
    const { NodeLevel, lvProgress } = this.game.layers;
    this.#write(GameData.I.levelTitle);
    lvProgress.opacity = NodeLevel.opacity = 0;
    tween(NodeLevel)
      .delay(TIMES.wait)
      .to(TIMES.come, { opacity: 255 })
      .delay(TIMES.stay)
      .to(TIMES.go, { opacity: 0 })
      .call(() => this.game.levels.showLvProgress())
      .start();
  }

  /** Shows the phase that the guild boss has reached. */
  roundTip(): void {
    const { CrusadeData } = GameData.I;
    if (!CrusadeData) return;
    const { NodeLevel } = this.game.layers;
    this.#write(`第 ${CrusadeData.CampBossId} 阶段`);
    stopTweens(NodeLevel);
    NodeLevel.y = PHASE_Y;
    NodeLevel.opacity = 255;
    tween(NodeLevel).delay(TIMES.stay).to(TIMES.go, { opacity: 0 }).start();
  }

  #write(text: string): void {
    const label = this.game.layers.NodeLevel.getChild('lab-lv-name')?.getComponent(Label);
    if (label) label.text = text;
  }
}
