import { GameData } from '../data/GameData';
import { PrefabRoute } from '../data/names';
import { getPrefabByRoute } from '../manager/prefabCache';
import { AccuHarm } from '../ui/AccuHarm';
import type { Game } from './Game';

/** Seconds between two looks at the clock. */
const PACE = 0.1;

const twoDigits = (n: number): string => String(n).padStart(2, '0');

/** The clock of the battle; damage, distance and time left, in the modes that count them. */
export class Counters {
  #sinceLook = 0;
  #sum: AccuHarm | null = null;

  constructor(private readonly game: Game) {}

  updateAccuHarm(): void {}

  /** Metres instead of damage. */
  addAccuHarmEndless(): void {
    getPrefabByRoute(PrefabRoute.AccuHarm, (node) => {
      this.game.layers.AccuHarmPos.addChild(node);
      this.#sum = node.getComponent(AccuHarm);
      this.#sum?.initEndless();
    });
  }

  updateEndlessDis(): void {
    if (GameData.I.IsEndlessMode) this.#sum?.updateDistance(this.game.layers.nodeUIObj.labEndlessDis.text);
  }

  updateTime(dt = 0): void {
    this.#sinceLook += dt;
    if (dt > 0 && this.#sinceLook < PACE) return;
    this.#sinceLook = 0;
    const seconds = Math.floor(this.game.GameTime);
    this.game.layers.timeLab.text = `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(seconds % 60)}`;
  }
}
