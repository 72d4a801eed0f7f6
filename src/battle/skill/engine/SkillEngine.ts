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

/**
 * Cards and skills of one hero. The life of a shot, from the card to the drop:
 *
 * 1. `Learning` applies a card. The first card of a core brings skills; the others change them (`Entries`).
 * 2. `SkillRecords` makes a record for each skill: its `CoreBullet` row at the core's level.
 * 3. `Cooldowns` fires the skill when its cooldown is over and a monster is in range.
 * 4. `Firing` queues the shots of each wave, and takes up to five per frame from the pool.
 * 5. `Placement` puts the shot on the field. Start and flight go by `AtkMode` (`place/starts`, `place/launches`).
 * 6. `Skill` is the shot itself: `SkillFlight` moves it with the functions in `movers`.
 * 7. `SkillContacts` decides at each touch whether the shot hits, pierces, bounces or ends.
 * 8. `SkillHit` calculates the damage (`Damage`, `multipliers`). `SkillTriggers` fires other skills that the hit triggers.
 * 9. `Hits` and `Dots` of the monster take the damage, at once or over time. `MonsterLife` subtracts it from the hp.
 * 10. `Skill.RemoveSelf` returns the shot to its pool after its last hit or its time.
 * 11. `MonsterLife.die` ends the monster at 0 hp. The kill can trigger more skills (`killToSkill`).
 * 12. `Remains` creates the drops of the monster and `deathFlight` its experience, both with `Drops` of the scene.
 */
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
