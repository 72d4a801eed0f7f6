import type { StageRow } from '../../auto/tables';
import { Component, type GameNode } from '../../engine';
import { fm } from '../../framework';
import type { GameManager } from '../manager/GameManager';
import type { Hero } from '../role/Hero';
import type { Teammales } from '../role/Teammales';
import { Actors } from './Actors';
import { Background } from './Background';
import { BattleSpeed } from './BattleSpeed';
import { Bosses } from './Bosses';
import { Counters } from './Counters';
import { Crowd } from './Crowd';
import { Culling } from './Culling';
import { Drops } from './Drops';
import { FreeCells } from './FreeCells';
import { Gates } from './Gates';
import { GuideTexts } from './GuideTexts';
import { Hazards } from './Hazards';
import { HeroLevels } from './HeroLevels';
import { HeroPower } from './HeroPower';
import { Layers } from './Layers';
import { LineRecords } from './LineRecords';
import { Lines } from './Lines';
import { MapBuilder } from './MapBuilder';
import { Movers } from './Movers';
import { NewMonsters } from './NewMonsters';
import { Offers } from './Offers';
import { Outcome } from './Outcome';
import { Pause } from './Pause';
import { Progress } from './Progress';
import { ScrollSpeed } from './ScrollSpeed';
import { SkillBar } from './SkillBar';
import { SnakeFight } from './SnakeFight';
import { Spawner } from './Spawner';
import { Sprint } from './Sprint';
import { Steering } from './Steering';
import { Targets } from './Targets';
import { Waves } from './Waves';

/** The scene of a battle: it keeps the order in which the battle begins, runs and ends. */
export class Game extends Component {
  // bound in the scene
  battlefield!: GameNode;
  low_hp_warning!: GameNode;

  gameMgr!: GameManager;
  HeroObj: Hero | null = null;
  Teammales: Teammales | null = null;
  /** The hero has walked in. */
  heroIn = false;
  /** Seconds of battle. */
  GameTime = 0;
  /** The first frame's time, for those who need an even step. */
  UpdateDt = 0;
  /** The farthest line that the hero has reached. */
  HeroLine = -2;

  readonly layers = new Layers(this);
  readonly speed = new ScrollSpeed(this);
  readonly clock = new BattleSpeed(this);
  readonly steering = new Steering(this);
  readonly culling = new Culling(this);
  readonly lines = new Lines(this);
  readonly records = new LineRecords(this);
  readonly builder = new MapBuilder(this);
  readonly cells = new FreeCells(this);
  readonly spawner = new Spawner(this);
  readonly props = new Gates(this);
  readonly skillBar = new SkillBar(this);
  readonly heroPower = new HeroPower(this);
  readonly levels = new HeroLevels(this);
  readonly progress = new Progress(this);
  readonly background = new Background(this);
  readonly actors = new Actors(this);
  readonly drops = new Drops(this);
  readonly targets = new Targets(this);
  readonly bosses = new Bosses(this);
  readonly pause = new Pause(this);
  readonly outcome = new Outcome(this);
  readonly offers = new Offers(this);
  readonly codex = new NewMonsters(this);
  readonly guide = new GuideTexts(this);
  readonly sprint = new Sprint(this);
  readonly movers = new Movers(this);
  readonly hazards = new Hazards(this);
  readonly counters = new Counters(this);
  readonly snake = new SnakeFight(this);
  readonly waves = new Waves(this);
  readonly crowd = new Crowd(this);
  /** An answer of the server may move the player on: the battle keeps the row that it began with. */
  readonly #stage = fm.StageCtrl?.getStageCfgWithDifficult() ?? null;

  /** None in the modes that have no stage. */
  getStageCfg(): StageRow | null {
    return this.#stage;
  }

  /** The cards are there. */
  createMap(): void {
    this.records.getAreaDatas(1, 3);
    this.builder.initMap(1);
    this.scheduleOnce(() => this.gameMgr.skills.triggers.addDoors(), 0.5);
  }
}
