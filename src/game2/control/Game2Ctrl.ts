import { type Point, Quadtree } from '../../engine';
import { BaseCtrl, Geometry } from '../../framework';
import { Game2Entity } from '../role/Game2Entity';
import type { SkillEntity } from '../skill/SkillEntity';
import type { FrameCmd } from './FrameCmd';
import { E_InputCmdType, HERO, LOGIC_FRAME } from './Game2Const';

/** Most seconds of delay that are caught up. Otherwise the battle would run too fast after a slow phase of the device. */
const MOST_OWED = 0.25;

/** Commands of the roles for one step, by uid. */
export type Commands = Map<number, FrameCmd>;

/**
 * Runs a battle in steps of equal length: first every role decides, then all of them act. The same commands and the
 * same random numbers give the same battle, whatever the frame rate. Uids only grow, so that maps are iterated in their
 * order.
 */
export abstract class Game2Ctrl extends BaseCtrl {
  readonly roleMap = new Map<number, Game2Entity>();
  readonly skillMap = new Map<number, SkillEntity>();
  /** Skills released in this step. They take part from the next one on. */
  readonly toAddSkills: SkillEntity[] = [];
  /** The roles by position at the end of the last step. */
  readonly roleQuadTree = new Quadtree<Game2Entity>();
  /** Commands by number of the step. Later steps may have some already. */
  readonly cmdMap = new Map<number, Commands>();
  /** Number of the current step. */
  _cmdSn = 0;
  /** Last uids given to skills and roles. */
  _skillSN = 0;
  _roleSN = 100;
  /** Seconds that have passed since the last step. */
  _lt = 0;
  /** Whether the joystick is held, and its direction; y grows downwards. */
  moving = false;
  mx = 0;
  my = 0;

  get hero(): Game2Entity | undefined {
    return this.roleMap.get(HERO);
  }

  /** Length of the battle so far, in seconds. */
  get time(): number {
    return this._cmdSn * LOGIC_FRAME;
  }

  /** Prepares a new run. */
  onBeforeGameStart(): void {
    this.onGameEnd();
    this.entityDataInit();
    this.scenarioInit();
  }

  onGameEnd(): void {
    this.entityDataRelease();
    this.scenarioRelease();
  }

  override onDispose(): void {
    this.onGameEnd();
  }

  entityDataInit(): void {
    this._cmdSn = this._skillSN = this._lt = 0;
    this._roleSN = 100;
  }

  entityDataRelease(): void {
    this._cmdSn = 0;
    this.cmdMap.clear();
    this.roleMap.clear();
    this.skillMap.clear();
    this.toAddSkills.length = 0;
    this.roleQuadTree.clear();
  }

  /** Called for each frame of the screen. Runs one step at most; the next frames catch up. */
  update(dt: number): void {
    this._lt = Math.min(MOST_OWED, this._lt + dt);
    if (this._lt >= LOGIC_FRAME) {
      this._lt -= LOGIC_FRAME;
      this.step();
    }
    // The screen shows the way from the previous step to the last one; this is the share covered.
    this.renderFrame(Math.min(1, this._lt / LOGIC_FRAME));
  }

  step(): void {
    this.collectCmds();
    this.logicFrame();
  }

  collectCmds(): void {
    const cmds = this.cmdMap.get(this._cmdSn) ?? new Map();
    this.gameMainScenario(cmds);
    for (const [uid, role] of this.roleMap) cmds.set(uid, role.decide());
    this.cmdMap.set(this._cmdSn, cmds);
  }

  logicFrame(): void {
    for (const [uid, role] of this.roleMap) if (role.disposed) this.roleMap.delete(uid);
    for (const [uid, skill] of this.skillMap) if (skill.disposed) this.skillMap.delete(uid);
    for (const skill of this.toAddSkills.splice(0)) this.skillMap.set(skill._uid, skill);
    for (const skill of this.skillMap.values()) skill.logicFrame();
    this.applyCmds(this.cmdMap.get(this._cmdSn) ?? new Map());
    this.resetQuadTrees();
    this.cmdMap.delete(this._cmdSn);
    this._cmdSn += 1;
    this.logicFrameTask();
  }

  applyCmds(cmds: Commands): void {
    for (const [uid, role] of this.roleMap) role.applyCmd(cmds.get(uid));
    for (const [uid, cmd] of cmds) if (cmd.type === E_InputCmdType.Gen && !this.roleMap.has(uid)) this.execGenCmd(cmd);
  }

  execGenCmd({ roleId, genParams: [isHero, cfgId, x, y, team] }: FrameCmd): void {
    const role = new Game2Entity(roleId, this, x, y);
    role.init(isHero === 1, cfgId, team);
    this.roleMap.set(roleId, role);
  }

  addSkillEntity(skill: SkillEntity): void {
    skill._uid = ++this._skillSN;
    this.toAddSkills.push(skill);
  }

  /** Builds the tree anew, because the roles have moved. */
  resetQuadTrees(): void {
    this.roleQuadTree.clear();
    for (const role of this.roleMap.values()) this.roleQuadTree.insert(role);
  }

  /** Living enemies that are closer to the point than `reach`. */
  enemiesNear(team: number, { x, y }: Point, reach: number): Game2Entity[] {
    return [...this.roleMap.values()].filter((role) => role.team !== team && !role.disposed && Geometry.len(role.x, role.y, x, y) < reach);
  }

  /** Called before the first step of a run, for which it may prepare commands. */
  protected abstract scenarioInit(): void;

  /** Called at the end of a run. */
  protected abstract scenarioRelease(): void;

  /** Called at the beginning of a step. May add commands, for instance for new roles. */
  protected abstract gameMainScenario(cmds: Commands): void;

  /** Called at the end of a step. */
  protected abstract logicFrameTask(): void;

  /** Draws the battle; `ratio` is the part of a step that has passed since the last one. */
  protected abstract renderFrame(ratio: number): void;

  /** Called when a role is hurt, to show the damage. */
  abstract showHpNumberAt(damage: number, role: Game2Entity): void;
}
