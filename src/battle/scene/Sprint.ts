import { ClipPlayer, type GameNode, instantiate } from '../../engine';
import { GameConfig } from '../data/GameConfig';
import { PrefabRoute } from '../data/names';
import type { Game } from './Game';

/** A sprint: the map scrolls fast, and nothing stops the hero. */
export class Sprint {
  /** Remaining seconds of battle time. */
  #time = 0;
  #lines: GameNode | null = null;

  constructor(private readonly game: Game) {}

  get isRunning(): boolean {
    return this.#time > 0;
  }

  sprintStart(): void {
    const { HeroObj, speed, layers } = this.game;
    if (!HeroObj || HeroObj.sprint.isSprintFlying) return;
    const { GameSpeedConfing } = GameConfig.instance;
    HeroObj.sprint.addSprint();
    speed._sprintSpeed = GameSpeedConfing.SprintSpeed;
    this.#time = GameSpeedConfing.SprintTime;
    this.#lines?.destroy();
    this.#lines = instantiate(PrefabRoute.efx_sprint_line);
    // Above the field, below the displays.
    layers.TouchNode.addChild(this.#lines);
  }

  sprintEnd(): void {
    this.game.HeroObj?.sprint.removeSprint();
    this.game.speed._sprintSpeed = 0;
    this.#time = 0;
    this.#lines?.destroy();
    this.#lines = null;
    this.game.clock.catchUp();
  }

  /** Called when a pause begins or ends. */
  hold(on: boolean): void {
    const rush = this.#lines?.getChild('sprint_line')?.getComponent(ClipPlayer);
    on ? rush?.pause() : rush?.resume();
  }

  update(dt: number): void {
    if (!this.isRunning) return;
    this.#time -= dt;
    if (!this.isRunning) this.sprintEnd();
  }
}
