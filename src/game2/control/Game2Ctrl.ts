import { type Point, Quadtree } from '../../engine';
import { BaseCtrl, Geometry } from '../../framework';
import { Game2Entity } from '../role/Game2Entity';
import type { SkillEntity } from '../skill/SkillEntity';
import type { FrameCmd } from './FrameCmd';
import { E_InputCmdType, HERO, LOGIC_FRAME } from './Game2Const';

/** Seconds that may be made up for. Without an end a slow device would race through the battle once it is quick again. */
const MOST_OWED = 0.25;

/** What the roles do in one step, by their uids. */
export type Commands = Map<number, FrameCmd>;

/**
 * Runs a battle in equal steps: first every role decides, then all of them act. The same commands and the same chance
 * give the same battle, whatever the screen does meanwhile. Uids only grow, so that maps are walked in their order.
 */
export abstract class Game2Ctrl extends BaseCtrl {
  readonly roleMap = new Map<number, Game2Entity>();
  readonly skillMap = new Map<number, SkillEntity>();
  /** Released in this step; they take part from the next one on. */
  readonly toAddSkills: SkillEntity[] = [];
  /** The roles by place, as they stood at the end of the last step. */
  readonly roleQuadTree = new Quadtree<Game2Entity>();
  /** By number of the step; those of a step to come may be there already. */
  readonly cmdMap = new Map<number, Commands>();
  /** Number of the present step. */
  _cmdSn = 0;
  /** Last uids that were given. */
  _skillSN = 0;
  _roleSN = 100;
  /** Seconds that have passed since the last step. */
  _lt = 0;
  /** The joystick is held, and points there; y grows downwards. */
  moving = false;
  mx = 0;
  my = 0;

  get hero(): Game2Entity | undefined {
    return this.roleMap.get(HERO);
  }

  /** Seconds of the battle. */
  get time(): number {
    return this._cmdSn * LOGIC_FRAME;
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

  /** A frame of the screen has passed. One step at most follows; the next frames make up for what is owed. */
  update(dt: number): void {
    this._lt = Math.min(MOST_OWED, this._lt + dt);
    if (this._lt >= LOGIC_FRAME) {
      this._lt -= LOGIC_FRAME;
      this.step();
    }
    // How far the screen is on its way from the step before to the last one.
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

  /** Files the roles anew: they have moved. */
  resetQuadTrees(): void {
    this.roleQuadTree.clear();
    for (const role of this.roleMap.values()) this.roleQuadTree.insert(role);
  }

  /** The living of the other side that stand closer to the point than `reach`. */
  enemiesNear(team: number, { x, y }: Point, reach: number): Game2Entity[] {
    return [...this.roleMap.values()].filter((role) => role.team !== team && !role.disposed && Geometry.len(role.x, role.y, x, y) < reach);
  }

  /** A step begins. May add commands, for new roles, say. */
  protected abstract gameMainScenario(cmds: Commands): void;

  /** Draws the battle; `ratio` is the part of a step that has passed since the last one. */
  protected abstract renderFrame(ratio: number): void;

  /** A role was hurt there. */
  abstract showHpNumberAt(damage: number, role: Game2Entity): void;
}
