import type { StageRow } from '../../auto/tables';
import { Component, type GameNode, instantiate, pauseTweens, resumeTweens, stayOnPage } from '../../engine';
import { EmptyFunc, fm, pkgMgr, soundMgr } from '../../framework';
import { E_AudioKey, E_TrackType } from '../../modules/shared/E_Common';
import { EventManager, EventName } from '../../modules/shared/EventManager';
import type { Card } from '../contracts';
import { GameConfig } from '../data/GameConfig';
import { GameData } from '../data/GameData';
import { GameManager } from '../manager/GameManager';
import type { Mode } from '../modes/Mode';
import type { Hero } from '../role/Hero';
import type { Teammales } from '../role/Teammales';
import { HarmSigns } from '../ui/HarmSigns';
import { NodeUI } from '../ui/NodeUI';
import { Actors } from './Actors';
import { Arrivals } from './Arrivals';
import { applyTuning } from './applyTuning';
import { Background } from './Background';
import { BattleSpeed } from './BattleSpeed';
import { Blows } from './Blows';
import { Bosses } from './Bosses';
import { Counters } from './Counters';
import { Crowd } from './Crowd';
import { Crusade } from './Crusade';
import { Culling } from './Culling';
import { Drops } from './Drops';
import { EarlyPictures } from './EarlyPictures';
import { FreeCells } from './FreeCells';
import { GateLesson } from './GateLesson';
import { Gates } from './Gates';
import { GuideTexts } from './GuideTexts';
import { Hazards } from './Hazards';
import { HeroLevels } from './HeroLevels';
import { HeroPower } from './HeroPower';
import { Layers } from './Layers';
import { LineMonsters } from './LineMonsters';
import { LineProps } from './LineProps';
import { LineRecords } from './LineRecords';
import { Lines } from './Lines';
import { MapBuilder } from './MapBuilder';
import { NewMonsters } from './NewMonsters';
import { Offers } from './Offers';
import { Outcome } from './Outcome';
import { Pause } from './Pause';
import { Progress } from './Progress';
import { Retinues } from './Retinues';
import { ScrollSpeed } from './ScrollSpeed';
import { SkillBar } from './SkillBar';
import { SnakeFight } from './SnakeFight';
import { Spawner } from './Spawner';
import { Sprint } from './Sprint';
import { StageTitle } from './StageTitle';
import { Steering } from './Steering';
import { Targets } from './Targets';
import { Waves } from './Waves';

/** The scene of a battle. It defines the order in which the parts of the battle begin, run and end. */
export class Game extends Component {
  // bound in the scene
  battlefield!: GameNode;
  low_hp_warning!: GameNode;

  gameMgr!: GameManager;
  HeroObj: Hero | null = null;
  Teammales: Teammales | null = null;
  /** True after the hero's entrance. */
  heroIn = false;
  /** Battle time in seconds. */
  GameTime = 0;
  /** Duration of the first frame in seconds, for code that needs a constant step. */
  UpdateDt = 0;
  /** The farthest line that the hero has reached. */
  HeroLine = -2;
  /** Row of the stage that was selected at the start. */
  selected: StageRow | null = null;
  #hasBegun = false;
  #isPause = false;

  // ---- the scene ----

  readonly layers = new Layers(this);
  readonly clock = new BattleSpeed(this);
  readonly pause = new Pause(this);
  readonly steering = new Steering(this);
  readonly culling = new Culling(this);
  readonly background = new Background(this);
  readonly pictures = new EarlyPictures(this);
  readonly outcome = new Outcome(this);

  // ---- the way, and what stands on it ----

  readonly speed = new ScrollSpeed(this);
  readonly lines = new Lines(this);
  readonly records = new LineRecords(this);
  readonly builder = new MapBuilder(this);
  readonly cells = new FreeCells(this);
  readonly lineMonsters = new LineMonsters(this);
  readonly spawner = new Spawner(this);
  readonly arrivals = new Arrivals(this);
  readonly gates = new Gates(this);
  readonly lineProps = new LineProps(this);
  readonly drops = new Drops(this);
  readonly hazards = new Hazards(this);
  readonly progress = new Progress(this);

  // ---- the hero and his cards ----

  readonly actors = new Actors(this);
  readonly retinues = new Retinues(this);
  readonly heroPower = new HeroPower(this);
  readonly sprint = new Sprint(this);
  readonly levels = new HeroLevels(this);
  readonly offers = new Offers(this);
  readonly skillBar = new SkillBar(this);

  // ---- the fight ----

  readonly targets = new Targets(this);
  readonly blows = new Blows(this);
  readonly bosses = new Bosses(this);
  readonly codex = new NewMonsters(this);

  // ---- displays ----

  readonly harmSigns = new HarmSigns(this);
  readonly title = new StageTitle(this);
  readonly counters = new Counters(this);
  readonly guide = new GuideTexts(this);
  readonly lesson = new GateLesson(this);

  // ---- only in some kinds of battle ----

  readonly snake = new SnakeFight(this);
  readonly waves = new Waves(this);
  readonly crowd = new Crowd(this);
  readonly crusade = new Crusade(this);

  /** What dialogs and cards tell the battle. */
  readonly #news: readonly [name: EventName, tell: (data: unknown) => void][] = [
    [EventName.RECORD_SHOP_CARD, (cards) => this.offers.recordStrengthen(cards as Card[])],
    [EventName.UPDATE_SHOP_CARD, (core) => this.skillBar.updateMySkill(core as number)],
    [EventName.UPDATE_LEARN_SKILL, (ids) => this.gameMgr.doors.updateSkillPropDoor(ids as number[])],
    [EventName.OPEN_FAIL, (isQuit) => this.outcome.openFail(isQuit as number)],
  ];

  override onLoad(): void {
    stayOnPage(true);
    fm.sdkCtrl.track_active_log(E_TrackType.EnterGuideBattle);
    // A response of the server may change the player's stage, so the battle keeps the row of its start.
    this.selected = fm.StageCtrl.getStageCfgWithDifficult();
    this.gameMgr = new GameManager(this);
    fm.GameCtrl.GameMgr = this.gameMgr;
    applyTuning();
    GameData.I.initAllCfg();
    this.#scaleField();
    this.speed.updateMoveSpeed();
    const signs = this.#addSigns();
    this.levels.addLevelBar();
    this.title.initLevel();
    this.title.roundTip();
    this.skillBar.initMySkill();
    // If the hero's attributes are known already, the first lines are created at once. What these need is set up before.
    this.bosses.initBossData();
    this.mode.begin?.(this);
    this.levels.initLvData();
    this.progress.initMapProgress();
    this.counters.updateTime();
    this.background.initBg();
    this.hazards.initMapSkill();
    this.steering.init();
    this.pause.isFreshBtnPause();
    for (const [name, tell] of this.#news) EventManager.I.on(name, tell);
    this.gameMgr.GameStart();
    signs.setSpeedUp();
    fm.debugCtrl.enterBattle(this);
  }

  /** Called when hero and cards are there. */
  createMap(): void {
    this.builder.follow(this.lines.start);
    // All monsters at once, because the field is not visible yet.
    this.spawner.addAll();
    // A new player's first battle starts with as few downloads as possible.
    if (!GameData.I.IsNewPlayer) this.pictures.load();
    this.scheduleOnce(() => this.gates.addDoors(), 0.5);
  }

  override update(real: number): void {
    if (!fm.GameCtrl.isCurtainUp || !this.heroIn || real > 1) return;
    const { IsPause, TimeScale } = GameConfig.instance;
    const dt = Math.min(real, 0.1) * TimeScale;
    this.UpdateDt ||= dt;
    if (!this.#hasBegun) this.#begin();
    if (IsPause !== this.#isPause) this.#hold(IsPause);
    if (this.snake.snakeKillMe) return;
    if (!IsPause) this.#run(dt);
    this.speed.countDown(dt);
    this.background.scroll(dt);
    this.#moveMap(dt);
    this.#showSpeed();
  }

  override onDestroy(): void {
    stayOnPage(false);
    for (const [name] of this.#news) EventManager.I.off(name);
    this.gameMgr?.pools.clearNodePool();
    this.pictures.release();
    this.clock.resumeSpeed();
    this.pause.reset();
    fm.libraryCtrl.forget(this.codex.isNewAvatarIds);
    fm.GameCtrl.isCurtainUp = false;
  }

  /** The kind of battle. */
  get mode(): Mode {
    return fm.GameCtrl.mode;
  }

  /** Null in the modes for which the player's stage does not count. */
  getStageCfg(): StageRow | null {
    return this.mode.hasStageRow ? this.selected : null;
  }

  /** Called when the hero starts to run. Packages that are not needed earlier are loaded only now. */
  #begin(): void {
    this.#hasBegun = true;
    const isBossNear = this.snake.isOn || this.bosses.BossLine[0] === 1;
    soundMgr.playBGM(isBossNear ? E_AudioKey.BGM_BOSS : E_AudioKey.BGM_BATTLE);
    void pkgMgr.loadLatePages().catch(EmptyFunc);
    if (GameData.I.IsNewPlayer) this.pictures.load();
  }

  #hold(on: boolean): void {
    this.#isPause = on;
    for (const node of [this.node, this.layers.NodeLevel, ...this.levels.expNodes]) on ? pauseTweens(node) : resumeTweens(node);
    on ? this.pauseTimers() : this.resumeTimers();
    this.sprint.hold(on);
  }

  #run(dt: number): void {
    this.spawner.update(dt);
    if (this.HeroObj) this.#follow(this.HeroObj, dt);
    this.GameTime += dt;
    this.crusade.countDown(dt);
    this.counters.updateTime(dt);
    this.drops.drift(dt);
    this.hazards.updateMapSkill(dt, this.HeroLine);
    this.bosses.updateResumeBossBeforeSpeed(dt);
    this.waves.updatePetChallengeMode(dt);
    this.culling.cull();
    this.speed.updateHurtSpeed(dt);
    this.snake.updateSnake(dt);
    this.gameMgr.update(dt);
    this.sprint.update(dt);
  }

  #follow(hero: Hero, dt: number): void {
    const pos = this.gameMgr.HeroNodeMapPos;
    hero.throws.updateHeroMoveY(this.progress.metresTo(pos.y));
    const line = this.lines.getSlimeLineByPos(pos);
    if (line > this.HeroLine) this.#enter(line);
    this.bosses.isBgAddSpeed(pos.y);
    hero.walk.moveBossMode();
    this.heroPower.charge(dt);
    this.Teammales?.updateTeammalesSkill(dt);
    this.gameMgr.skills.cooldowns.updataSkill();
  }

  #enter(line: number): void {
    if (this.mode.hasOpenGate && line >= fm.GameCtrl.level.TalentLen) this.progress.addFinish({ x: 0, y: this.gameMgr.HeroNodeMapPos.y });
    this.guide.showGameGuideText(line);
    this.#report(line);
    this.builder.follow(line);
    this.HeroLine = line;
  }

  /** Reports how far new players get. */
  #report(line: number): void {
    const stage = this.getStageCfg()?.Stage;
    if (stage && stage <= 3) fm.sdkCtrl.track_area_log(stage, line);
  }

  #moveMap(dt: number): void {
    if (!this.speed._bgMove || this.outcome.decided || GameConfig.instance.IsPause || this.mode.isStill) return;
    const step = dt * this.speed.MoveSpeed;
    this.progress.add(step);
    const y = this.layers.NodeMap.y - step;
    for (const layer of this.layers.scrolling) layer.setPosition(0, y);
  }

  /** For testers. */
  #showSpeed(): void {
    const { labVelocity } = this.layers.nodeUIObj;
    if (labVelocity.node.active) labVelocity.text = String(Math.floor(this.speed.MoveSpeed * this.clock._timeScale));
  }

  #scaleField(): void {
    const { BattlefieldScale } = GameConfig.instance;
    const { HeroPos, PetPos } = this.layers;
    this.battlefield.setScale(BattlefieldScale);
    // The hero and his followers keep their place on the screen.
    HeroPos.y /= BattlefieldScale;
    PetPos.y /= BattlefieldScale;
  }

  #addSigns(): NodeUI {
    const node = instantiate('prefab/ui/nodeUI');
    const signs = node.requireComponent(NodeUI);
    this.node.addChild(node);
    signs.Game = this;
    signs.init();
    return signs;
  }
}
