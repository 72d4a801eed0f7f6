import { E_MonsterType } from '../../../content/enums';
import { type Point, random } from '../../engine';
import { f } from '../../framework';
import { GameConfig } from '../data/GameConfig';
import type { Slime } from '../role/monster/Slime';
import type { Game } from './Game';

/** Radius of a small monster. Figures may overlap a little. */
const RADIUS = 30;
/** Distance within which monsters avoid each other. */
const SIGHT = 160;
const BOSS_MASS = 1000;
/** Top and bottom of the walls, their distance from the outer columns, and their thickness. */
const TOP = 1000;
const BOTTOM = -680;
const ROOM = 60;
const THICK = 50;
/** Random deviation of speeds, in units per second. Without it two monsters that meet head on would block each other for ever. */
const STRAY = 0.1;

const stray = (): number => STRAY * (random() - 0.5);

/** Makes the monsters of a wave avoid each other. */
export class Crowd {
  readonly #simulator = new f.Simulator();
  #lastId = 0;
  #isRunning = false;

  constructor(private readonly game: Game) {}

  initAgent(): void {
    this.#simulator.setAgentDefaults(SIGHT, 80, undefined, 0.1, RADIUS, 500, { x: 0, y: -100 });
    this.#addWall();
    this.#isRunning = true;
  }

  /** `dt`: seconds. */
  runAgent(dt: number): void {
    if (this.#isRunning) this.#simulator.run(dt);
  }

  /** `speed`: units per second. Returns the agent's id, or 0 if monsters do not avoid each other. */
  addAgent({ node, MonsterType }: Slime, speed: number, bodyType: number): number {
    if (!GameConfig.instance.OpenPetAgent) return 0;
    const agent = new f.Agent();
    agent.position_.set(node.x, node.y);
    agent.maxSpeed_ = speed;
    agent.radius_ = RADIUS * bodyType;
    agent.mass = MonsterType === E_MonsterType.Boss ? BOSS_MASS : 1;
    this.#simulator.addAgent(++this.#lastId, agent);
    return this.#lastId;
  }

  /** Takes the monster's velocity, as it would be without others in the way. */
  updateAgentVelocity(id: number, { x, y }: Point): void {
    if (!this.#simulator.hasAgent(id)) return;
    this.#simulator.setAgentPrefVelocityXY(id, x + stray(), y + stray());
  }

  getAgentPos(id: number): Point | undefined {
    return this.#simulator.getAgentPosition(id);
  }

  removeAgent(id: number): void {
    this.#simulator.removeAgent(id);
  }

  /** Adds walls on both sides of the way and below it. */
  #addWall(): void {
    const left = this.game.lines.firstX - ROOM;
    const wall = (x1: number, x2: number, y1: number, y2: number): void => {
      this.#simulator.addObstacle([
        { x: x1, y: y1 },
        { x: x2, y: y1 },
        { x: x2, y: y2 },
        { x: x1, y: y2 },
      ]);
    };
    wall(left - THICK, left, BOTTOM, TOP);
    wall(-left, -left + THICK, BOTTOM, TOP);
    wall(left, -left, BOTTOM - THICK, BOTTOM);
    this.#simulator.processObstacles();
  }
}
