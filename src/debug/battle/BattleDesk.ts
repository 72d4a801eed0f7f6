import { GameConfig } from '../../battle/data/GameConfig';
import { GameData } from '../../battle/data/GameData';
import { convertToCanvasPos } from '../../battle/manager/positions';
import type { Game } from '../../battle/scene/Game';
import type { Wheel } from '../../battle/ui/Wheel';
import { showColliders } from '../../engine';
import { Graphics } from '../../engine/core/pixi';
import { fm } from '../../framework';
import { HpNotes } from './HpNotes';
import { toggleMonsterGrid } from './monsterGrid';
import { SkillRange } from './SkillRange';
import { TestMonsters } from './TestMonsters';

/** Damage that kills any boss. */
const DEADLY = Number.MAX_SAFE_INTEGER;

/** Draws the joystick for free movement, which is invisible otherwise. */
function showWheel({ node, smallWheel }: Wheel): void {
  for (const circle of [node, smallWheel])
    circle.addView(new Graphics().circle(0, 0, circle.width / 2).stroke({ width: 6, color: 0xffffff }));
  node.opacity = 160;
}

/** What testers may do to a running battle. */
export class BattleDesk {
  readonly monsters: TestMonsters;
  readonly range: SkillRange;
  #isPausing = false;

  constructor(readonly game: Game) {
    this.monsters = new TestMonsters(game);
    this.range = new SkillRange(game);
    new HpNotes(game);
    showWheel(game.layers.nodeUIObj.Wheel);
  }

  /** Toggles the tester's own pause. The battle goes on when no dialog pauses it either. */
  onBtnPause2(): void {
    const { pause } = this.game;
    this.#isPausing = !this.#isPausing;
    this.#isPausing ? pause.gamePause() : pause.gameResume();
  }

  openWin(): void {
    this.game.outcome.openWin();
  }

  // ---- cards ----

  btn_skill(): void {
    this.game.offers.showUIChooseDlg();
  }

  /** Offers cards of all cores, also of cores that are still locked. */
  btn_skillAL(): void {
    this.game.offers.showUIChooseDlg(true, true);
  }

  btn_wheel(): void {
    this.game.offers.openWheelDlg([1, 3], []);
  }

  /** Fires the hero's impact once, whether or not a monster is near. */
  startImpact(): void {
    const { HeroObj, gameMgr } = this.game;
    const { impactSkillData } = GameData.I;
    if (HeroObj && impactSkillData) gameMgr.skills.firing.createSkill(impactSkillData, convertToCanvasPos(HeroObj.HitPos));
  }

  // ---- hero ----

  btn_heroSprint(): void {
    this.game.HeroObj?.sprint.heroSprint();
  }

  btn_addHp(): void {
    this.game.HeroObj?.life.HeroFullHp();
  }

  btn_showPlayerInfo(): void {
    console.log('hero info', this.game.HeroObj?.stats.PlayerAttr);
  }

  // ---- monsters ----

  btn_addMonster(): void {
    this.monsters.add();
  }

  btn_monstersDie(): void {
    this.monsters.clear();
    this.game.bosses.reduceBossHp(DEADLY);
  }

  btn_mons(): void {
    console.log('monsters on screen', this.game.gameMgr.monsters.getInScreenMons());
  }

  btn_drawLine(): void {
    toggleMonsterGrid(this.game);
  }

  // ---- panels, which pause the battle while open ----

  btn_showBattlefield(type: 'game' | 'skill' | 'effect'): void {
    const { pause, gameMgr, GameTime } = this.game;
    pause.gamePause();
    fm.debugCtrl.showBattleDlg(type, gameMgr.skills.harm.getHarmType(), GameTime);
  }

  btn_showDanmaku(): void {
    this.game.pause.gamePause();
    fm.debugCtrl.showDanmaku();
  }

  // ---- switches ----

  btn_enableDebugDraw(): void {
    const config = GameConfig.instance;
    config.OpenenabledDebugDraw = !config.OpenenabledDebugDraw;
    showColliders(config.OpenenabledDebugDraw);
  }
}
