import { type GameNode, Vec2 } from '../../engine';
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
import { convertPos, convertToCanvasPos } from './positions';
import { Rows } from './Rows';
import { StatSetUp } from './StatSetUp';
import { Summons } from './Summons';

/** All that one battle knows apart from its scene. A new one is made for every battle. */
export class GameManager {
  readonly pools = new Pools();
  readonly effects = new Effects(this);
  readonly rows = new Rows();
  readonly monsters = new Monsters(this);
  readonly summons = new Summons(this);
  readonly field = new Field(this);
  readonly doors = new Doors(this);
  readonly damage = new Damage(this);
  readonly setUp = new StatSetUp(this);
  readonly chat = new Chat(this);
  /** The hero's. */
  readonly skills = new SkillEngine(this);

  /** Of another player, in the arena. */
  opponent: SkillEngine | null = null;

  InBossArea = false;
  isSprint = false;
  /** What the hero cannot pass sideways. */
  PropWallArr: GameNode[] = [];
  /** Gates and drops on the map. */
  MapNodeArr: GameNode[] = [];

  constructor(readonly game: Game) {
    PerformanceOptimizer.getInstance().init(this);
  }

  engineOf(isTeammales = false): SkillEngine {
    return (isTeammales && (this.game.Teammales?.skills ?? this.opponent)) || this.skills;
  }

  /** The scene stands; the hero comes when his numbers are there. */
  GameStart(): void {
    this.setUp.initChooseAd();
    this.pools.preloadEfxPrefab(this.game);
    this.setUp.initPlayerStat();
  }

  /** One running frame, after the scene's own work. */
  update(dt: number): void {
    const { cooldowns, firing } = this.skills;
    this.field.updateBossBgSpeed(dt);
    firing.updateTask();
    this.field.check();
    cooldowns.skillUpdate(dt);
  }

  heroLevelUp(): void {
    const { waves, levels, offers, Teammales } = this.game;
    // When the last wave has come, he fights on with what he has.
    if (waves.lastWave) levels.hideBarMax();
    else offers.showUIChooseDlg();
    Teammales?.autoLearnSkill();
  }

  get HeroNode(): GameNode | null {
    return this.game.HeroObj?.node ?? null;
  }
  /** On the canvas; a new value at each read, zero without a hero. */
  get HeroWorldPos(): Vec2 {
    return convertToCanvasPos(this.HeroNode);
  }
  /** On the map; likewise. */
  get HeroNodeMapPos(): Vec2 {
    return this.HeroNode ? convertPos(this.game.layers.NodeMap, this.HeroNode) : new Vec2();
  }
}
