import { Component, type Label } from '../../engine';
import { Cfg } from '../../framework';
import { GameConfig } from '../data/GameConfig';
import type { Hero } from './Hero';

/** Horizontal distance from the hero to the bubble. */
const ASIDE = 74;
/** Half of the screen's width. */
const SCREEN = 375;
/** Width of the progress bar with its numbers at the left edge. */
const PROGRESS = 85;

/** Speech bubble below the hero. */
export class NodeDlg extends Component {
  // bound in the prefab
  Label!: Label;
  hero!: Hero;
  /** Remaining display time, in seconds of battle time. */
  #showTime = 0;

  /** Shows a `GameGuide` row: its text in the bubble, or the story dialog if the row names a `Chat`. */
  initNodeDlg(guideId: number): void {
    const row = Cfg.get('GameGuide', guideId);
    if (!row) return;
    if (row.Chat) {
      this.hero.manager.chat.showChatDlg(row.Chat);
      return;
    }
    this.Label.text = row.Text;
    this.#showTime = row.Time;
    this.showNodeDlg();
  }

  showNodeDlg(): void {
    this.node.active = true;
  }

  hideNodeDlg(): void {
    this.node.active = false;
  }

  override update(dt: number): void {
    const { IsPause, TimeScale, BattlefieldScale } = GameConfig.instance;
    // Near the edges of the field the bubble is moved inwards, so that it can be read.
    const hero = this.node.parentNode?.x ?? 0;
    const half = this.node.width / 2;
    const left = half - (SCREEN - PROGRESS) / BattlefieldScale - hero;
    const right = SCREEN / BattlefieldScale - half - hero;
    this.node.x = Math.max(left, Math.min(ASIDE, right));
    if (IsPause) return;
    this.#showTime -= dt * TimeScale;
    if (this.#showTime <= 0) this.hideNodeDlg();
  }
}
