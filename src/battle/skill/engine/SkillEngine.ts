import type { Vec2 } from '../../../engine';
import { CardDraws } from '../../cards/CardDraws';
import { CardPools } from '../../cards/CardPools';
import { Learning } from '../../cards/Learning';
import { Player_Stat, type SkillStats, Teammales_Stat } from '../../data/SkillStats';
import type { GameManager } from '../../manager/GameManager';
import { convertPos, convertToCanvasPos } from '../../manager/positions';
import type { Hero } from '../../role/Hero';
import { Blades } from './Blades';
import { Companions } from './Companions';
import { Cooldowns } from './Cooldowns';
import { Entries } from './Entries';
import { Firing } from './Firing';
import { HarmStatistics } from './HarmStatistics';
import { Placement } from './Placement';
import { SkillRecords } from './SkillRecords';
import { Timing } from './Timing';
import { Triggers } from './Triggers';

/** Cards and skills of one hero, from the first card to the last hit. */
export class SkillEngine {
  /** The owner of these skills. Set when the hero enters the battle. */
  actor!: Hero;

  readonly stats: SkillStats;
  readonly records = new SkillRecords(this);
  readonly cooldowns = new Cooldowns(this);
  readonly firing = new Firing(this);
  readonly placement = new Placement(this);
  readonly companions = new Companions(this);
  readonly timing = new Timing(this);
  readonly blades = new Blades(this);
  readonly entries = new Entries(this);
  readonly triggers = new Triggers(this);
  readonly harm = new HarmStatistics(this);
  readonly cards = new CardPools(this);
  readonly draws = new CardDraws(this);
  readonly learning = new Learning(this);

  constructor(
    readonly manager: GameManager,
    readonly isTeammales = false,
  ) {
    this.stats = (isTeammales ? Teammales_Stat : Player_Stat).instance;
  }

  /** The hero's position on the canvas, as a new object at each read; zero before `actor` is set. */
  get canvasPos(): Vec2 {
    return convertToCanvasPos(this.actor?.node);
  }

  /** The hero's position on the map; otherwise like `canvasPos`. */
  get mapPos(): Vec2 {
    return convertPos(this.manager.game.layers.NodeMap, this.actor?.node);
  }
}
