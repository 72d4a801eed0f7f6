import { type GameNode, Vec2 } from '../../engine';
import { log } from '../../framework';
import type { Game } from '../scene/Game';
import { SkillEngine } from '../skill/engine/SkillEngine';
import { Chat } from './Chat';
import { Damage } from './Damage';
import { Doors } from './Doors';
import { Effects } from './Effects';
import { Field } from './Field';
import { Monsters } from './Monsters';
import { PerformanceOptimizer } from './PerformanceOptimizer';
import { Pools } from './Pools';
import { convertPos } from './positions';
import { Rows } from './Rows';
import { SkillBonuses } from './SkillBonuses';
import { StatSetUp } from './StatSetUp';
import { Summons } from './Summons';

/** Seconds after which the pools are emptied. Only endless runs of a whole day last so long. */
const SWEEP = 60_000;

/** Everything about one battle except its scene. Each battle has a new one. */
export class GameManager {
  readonly pools = new Pools();
  readonly effects = new Effects(this);
  readonly rows = new Rows();
  readonly monsters = new Monsters(this);
  readonly summons = new Summons(this);
  readonly field = new Field(this);
  readonly doors = new Doors(this);
  readonly damage = new Damage(this);
  readonly skillBonuses = new SkillBonuses(this);
  readonly setUp = new StatSetUp(this);
  readonly chat = new Chat(this);
  /** Skills of the player's hero. */
  readonly skills = new SkillEngine(this);

  /** Skills of the opponent in the arena. */
  opponent: SkillEngine | null = null;

  InBossArea = false;
  /** Walls that limit the hero's lane. */
  PropWallArr: GameNode[] = [];
  /** Gates and drops on the map. */
  MapNodeArr: GameNode[] = [];

  readonly performanceOptimizer = PerformanceOptimizer.getInstance();

  constructor(readonly game: Game) {
    log('constructor');
    this.performanceOptimizer.init(this);
  }

  engineOf(isTeammales = false): SkillEngine {
    return (isTeammales && (this.game.Teammales?.skills ?? this.opponent)) || this.skills;
  }

  /** Called when the scene is ready. The hero is created once his attributes are known. */
  GameStart(): void {
    this.setUp.initChooseAd();
    this.pools.preloadEfxPrefab(this.game);
    this.setUp.initPlayerStat();
    this.game.schedule(() => this.clearMemory(), SWEEP);
  }

  /** Destroys all nodes that wait in pools. */
  clearMemory(): void {
    this.pools.clearNodePool();
    this.performanceOptimizer.clearMemory();
    log('定期内存清理完成');
  }

  /** Called every frame except during a pause, after the scene's own updates. */
  update(dt: number): void {
    const { cooldowns, firing } = this.skills;
    this.field.updateBossBgSpeed(dt);
    firing.updateTask();
    this.field.check();
    cooldowns.skillUpdate(dt);
  }

  heroLevelUp(): void {
    const { waves, levels, offers, Teammales } = this.game;
    // From the last wave on no more cards are offered.
    if (waves.lastWave) levels.hideBarMax();
    else offers.showUIChooseDlg();
    Teammales?.autoLearnSkill();
  }

  get isSprint(): boolean {
    return this.game.sprint.isRunning;
  }
  get HeroNode(): GameNode | null {
    return this.game.HeroObj?.node ?? null;
  }
  /** Position on the map, as a new vector; zero without a hero. */
  get HeroNodeMapPos(): Vec2 {
    return this.HeroNode ? convertPos(this.game.layers.NodeMap, this.HeroNode) : new Vec2();
  }
}
