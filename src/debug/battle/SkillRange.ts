import { E_AtkScpoeType } from '../../battle/data/enums';
import type { Game } from '../../battle/scene/Game';
import { GameNode } from '../../engine';
import { Graphics } from '../../engine/core/pixi';

const WIDTH = 40;

/** Draws the range of one of the hero's skills around him. */
export class SkillRange {
  /** Range of the drawn skill; 0: nothing is drawn. */
  shown = 0;
  #index = -1;
  #drawn: GameNode | null = null;

  constructor(private readonly game: Game) {}

  /** Shows the range of the next learnt core, and nothing after the last one. */
  next(): void {
    const { records, stats } = this.game.gameMgr.skills;
    this.#index += 1;
    const record = records.getMySkill(records.learnt[this.#index] ?? 0);
    if (!record) this.#index = -1;
    this.showRange(stats.getAtkScopeTypeValue(record), record?.AtkScopeType);
  }

  /** `type`: an `E_AtkScpoeType`. A bar for skills that only look ahead, else a circle. */
  showRange(value: number, type?: number): void {
    this.shown = value;
    this.#drawn?.destroy();
    this.#drawn = null;
    if (!value) return;
    const pen = new Graphics();
    // Drawings count y downwards.
    if (type === E_AtkScpoeType.Straight) pen.rect(-WIDTH / 2, -value, WIDTH, value);
    else pen.circle(0, 0, value);
    this.#drawn = new GameNode('skill-range');
    this.#drawn.addChild(pen.stroke({ width: 4, color: 0xf04a3e }));
    this.game.HeroObj?.node.addChild(this.#drawn);
  }
}
