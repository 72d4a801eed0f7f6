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

/** Height of an area. */
const AREA = 1200;
/** Distance from the hero at which the monsters of the next area are created, still out of sight. */
const NEAR = 1200;
/** Distance from the hero's start to the first area. */
const START = 500;
/** Least distance of new monsters from the edges of the field. */
const EDGE = 110;
/** How far above and below the hero roles can be hit. */
const ABOVE = 1050;
const BELOW = 450;

/** Damage that is to be shown as a number at a role. */
export interface HpNumber {
  readonly damage: number;
  readonly role: Game2Entity;
}

/** The screen that shows the battle. */
export interface Game2Screen {
  draw(ratio: number): void;
}

/** A run up the field, through areas full of monsters. It ends when all monsters are dead, or the hero. */
@bindCtrl()
export class Game2ScenarioCtrl extends Game2Ctrl {
  static override CLS_NAME = 'game2SenarioCtrl';

  /** Null while no screen shows the battle. */
  game: Game2Screen | null = null;
  /** Number of the last area whose monsters were created. */
  areaIndex = 0;
  outcome = E_Game2Outcome.Fighting;
  /** Damage numbers that are not shown yet. */
  readonly showHpNumberTasks: HpNumber[] = [];

  /** The first step creates the hero. */
  protected override scenarioInit(): void {
    const hero = new FrameCmd(HERO, E_InputCmdType.Gen);
    hero.genParams = [1, HERO_ROW, FIELD_WIDTH / 2, 0, HERO_TEAM];
    this.cmdMap.set(0, new Map([[HERO, hero]]));
  }

  protected override scenarioRelease(): void {
    this.game = null;
    this.areaIndex = 0;
    this.outcome = E_Game2Outcome.Fighting;
    this.moving = false;
    this.showHpNumberTasks.length = 0;
  }

  protected override gameMainScenario(cmds: Commands): void {
    const { hero } = this;
    if (!hero) return;
    const area = Math.ceil((NEAR - START - hero.y) / AREA);
    if (area > this.areaIndex) this.addArea(area, cmds);
  }

  /** Creates the monsters of an area, spread over its height. */
  addArea(area: number, cmds: Commands): void {
    this.areaIndex = area;
    const begin = -START - (area - 1) * AREA;
    for (const id of Cfg.get('Game2Stage', area, true)?.Wave ?? []) {
      const { MonsterId = 0, Count = 0 } = Cfg.get('Game2Wave', id) ?? {};
      for (let i = 0; i < Count; i++) {
        const x = EDGE + random() * (FIELD_WIDTH - 2 * EDGE);
        // The only monster of a wave stands at the far end of the area, behind all others.
        const y = begin - (Count > 1 ? (i + random()) / Count : 1) * AREA;
        const cmd = new FrameCmd(++this._roleSN, E_InputCmdType.Gen);
        cmd.genParams = [0, MonsterId, x, y, FOE_TEAM];
        cmds.set(cmd.roleId, cmd);
      }
    }
  }

  /** Ends the battle when the hero is dead, or all monsters are. */
  protected override logicFrameTask(): void {
    const { hero, roleMap, areaIndex } = this;
    if (this.outcome !== E_Game2Outcome.Fighting) return;
    if (!hero || hero.disposed) this.outcome = E_Game2Outcome.Lost;
    else if (roleMap.size === 1 && areaIndex && !Cfg.get('Game2Stage', areaIndex + 1, true)) {
      this.outcome = E_Game2Outcome.Won;
      // Without enemies the hero releases no more skills.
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
