import { random } from '../../engine';
import { bindCtrl, Cfg } from '../../framework';
import type { Game2Entity } from '../role/Game2Entity';
import { FrameCmd } from './FrameCmd';
import { E_Game2Outcome, E_InputCmdType, FIELD_WIDTH, FOE_TEAM, HERO, HERO_ROW, HERO_TEAM } from './Game2Const';
import { type Commands, Game2Ctrl } from './Game2Ctrl';

declare module '../../framework' {
  interface Facade {
    game2SenarioCtrl: Game2ScenarioCtrl;
  }
}

/** Length of an area. */
const AREA = 1200;
/** The hero meets the next area when he is so near; by then nobody sees yet what it brings. */
const NEAR = 1200;
/** The first area begins there. */
const START = 500;
/** Monsters keep so far from the edges of the field. */
const EDGE = 110;
/** What may be hit lies between so far above the hero and so far below him. */
const ABOVE = 1050;
const BELOW = 450;

/** A number that is to fly up from a role. */
export interface HpNumber {
  readonly damage: number;
  readonly role: Game2Entity;
}

/** What shows the battle. */
export interface Game2Screen {
  draw(ratio: number): void;
}

/** A run up the field: area after area full of monsters, until all of them have fallen, or the hero. */
@bindCtrl()
export class Game2ScenarioCtrl extends Game2Ctrl {
  static override CLS_NAME = 'game2SenarioCtrl';

  /** Missing while nobody looks. */
  game: Game2Screen | null = null;
  /** The last area that the hero has met. */
  areaIndex = 0;
  outcome = E_Game2Outcome.Fighting;
  /** Not yet shown. */
  readonly showHpNumberTasks: HpNumber[] = [];

  /** A new run. Its first step brings the hero. */
  onBeforeGameStart(): void {
    this.onGameEnd();
    this.entityDataInit();
    const hero = new FrameCmd(HERO, E_InputCmdType.Gen);
    hero.genParams = [1, HERO_ROW, FIELD_WIDTH / 2, 0, HERO_TEAM];
    this.cmdMap.set(0, new Map([[HERO, hero]]));
  }

  onGameEnd(): void {
    this.entityDataRelease();
    this.game = null;
    this.areaIndex = 0;
    this.outcome = E_Game2Outcome.Fighting;
    this.moving = false;
    this.showHpNumberTasks.length = 0;
  }

  override onDispose(): void {
    this.onGameEnd();
  }

  protected override gameMainScenario(cmds: Commands): void {
    const { hero } = this;
    if (!hero) return;
    const area = Math.ceil((NEAR - START - hero.y) / AREA);
    if (area > this.areaIndex) this.addArea(area, cmds);
  }

  /** Spreads the monsters of an area over it. */
  addArea(area: number, cmds: Commands): void {
    this.areaIndex = area;
    const begin = -START - (area - 1) * AREA;
    for (const id of Cfg.get('Game2Stage', area, true)?.Wave ?? []) {
      const { MonsterId = 0, Count = 0 } = Cfg.get('Game2Wave', id) ?? {};
      for (let i = 0; i < Count; i++) {
        const x = EDGE + random() * (FIELD_WIDTH - 2 * EDGE);
        // Who is one of his kind waits at the end, behind all others.
        const y = begin - (Count > 1 ? (i + random()) / Count : 1) * AREA;
        const cmd = new FrameCmd(++this._roleSN, E_InputCmdType.Gen);
        cmd.genParams = [0, MonsterId, x, y, FOE_TEAM];
        cmds.set(cmd.roleId, cmd);
      }
    }
  }

  override logicFrame(): void {
    super.logicFrame();
    if (this.outcome === E_Game2Outcome.Fighting) this.#judge();
  }

  #judge(): void {
    const { hero, roleMap, areaIndex } = this;
    if (!hero || hero.disposed) this.outcome = E_Game2Outcome.Lost;
    else if (roleMap.size === 1 && areaIndex && !Cfg.get('Game2Stage', areaIndex + 1, true)) {
      this.outcome = E_Game2Outcome.Won;
      // There is nobody left to fight.
      hero.abilyties.length = 0;
    }
  }

  override resetQuadTrees(): void {
    const { hero } = this;
    if (hero) this.roleQuadTree.bounds = { x: 0, y: hero.y - ABOVE, width: FIELD_WIDTH, height: ABOVE + BELOW };
    super.resetQuadTrees();
  }

  protected override renderFrame(ratio: number): void {
    this.game?.draw(ratio);
  }

  override showHpNumberAt(damage: number, role: Game2Entity): void {
    if (this.game) this.showHpNumberTasks.push({ damage, role });
  }
}
