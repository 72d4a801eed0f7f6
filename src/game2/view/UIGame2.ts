import { UI_Game2 } from '../../auto/Game2/UI_Game2';
import { CLoader } from '../../battle/role/CLoader';
import { screen } from '../../engine';
import { bindUI, DesignResolution, fm, LayerType, soundMgr, TouchHandler } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { heroFigure } from '../../modules/shared/figureOf';
import { E_Game2Outcome, HERO, HERO_ROW } from '../control/Game2Const';
import type { Game2Screen } from '../control/Game2ScenarioCtrl';
import { leaveGame2 } from '../leaveGame2';
import { assets } from './assets';
import { addMist, Field } from './Field';
import { HeroFigure } from './HeroFigure';
import { Joystick } from './Joystick';
import { RoleCircles } from './RoleCircles';

declare module '../../framework' {
  interface Screens {
    UI_Game2: UIGame2;
  }
}

/** Distance of the hero below the middle of the screen. */
const LOW = 300;
/** Seconds between the end of the battle and its result on the screen. */
const LAST_LOOK = 1.5;

/** The screen of the second battle mode. */
@bindUI()
export class UIGame2 extends UI_Game2 implements Game2Screen {
  override trayName = LayerType.full;
  readonly battle = fm.game2SenarioCtrl;
  field!: Field;
  /** Clock of all clips, which stop while the battle is paused. */
  readonly #clock = { IsPause: false, TimeScale: 1 };
  readonly #usualClock = CLoader.clock;
  readonly #touches = new TouchHandler(true);
  readonly #joystick = new Joystick(this, this.battle);
  #circles: RoleCircles | null = null;
  #isOver = false;

  override onCreate(): void {
    const { battle } = this;
    CLoader.clock = this.#clock;
    this.field = new Field(this.content.node, battle);
    addMist(this.mist.node);
    this.#touches.initToucher(this.btn_touch.node, this.#joystick, false);
    battle.game = this;
    soundMgr.playBGM(E_AudioKey.BGM_BATTLE);
  }

  override fit(): void {
    this.mist.y = screen.height / 2 - DesignResolution.TOP;
  }

  override onUpdate(dt: number): void {
    if (this.#clock.IsPause) return;
    this.battle.update(dt);
    if (!this.#isOver && this.battle.outcome !== E_Game2Outcome.Fighting) this.#end();
  }

  draw(ratio: number): void {
    this.field.draw(ratio);
    const hero = this.field.roles.get(HERO);
    if (!hero) return;
    this.content.y = hero.node.y + LOW + this.height / 2;
    this.field.ground.follow(hero.node.y + LOW);
  }

  #end(): void {
    this.#isOver = true;
    const isWon = this.battle.outcome === E_Game2Outcome.Won;
    // The finger may still hold the joystick.
    this.#touches.dispose();
    this.#joystick.onTouchEnd();
    const hero = this.field.roles.get(HERO);
    if (isWon && hero instanceof HeroFigure) hero.cheer();
    soundMgr.stopMusic();
    this.scheduleOnce(() => {
      this.ctrl_end.selectedIndex = this.battle.outcome;
      // The large figure of the result stands in the same place.
      this.field.heroLayer.active = false;
      this.light.setUIData({ isWin: isWon });
      this.hero.setUIData({ key: heroFigure(HERO_ROW), anim: isWon ? 'idle_cheering' : 'dizzy' });
      this.ani_end.play();
      soundMgr.playEffect(isWon ? E_AudioKey.WIN : E_AudioKey.FAIL);
    }, LAST_LOOK);
  }

  tap_btn_exit(): void {
    leaveGame2();
  }

  tap_btn_leave(): void {
    leaveGame2();
  }

  tap_btn_pause(): void {
    const still = !this.#clock.IsPause;
    this.#clock.IsPause = still;
    this.field.hold(still);
    this.btn_pause.ctrl_pause.selectedIndex = Number(still);
    this.txt_pause.text = still ? '继续' : '暂停';
  }

  /** Runs one step, and shows it at its beginning. */
  tap_btn_one_frame(): void {
    this.battle.step();
    this.draw(0);
  }

  /** Shows the colliders of all roles at this moment, or hides them. */
  tap_btn_pos_debug(): void {
    if (this.#circles) {
      this.#circles.node.destroy();
      this.#circles = null;
    } else this.#circles = new RoleCircles(this.content.node, this.battle.roleMap.values());
  }

  override onDispose(): void {
    this.#touches.dispose();
    assets.release();
    CLoader.clock = this.#usualClock;
  }
}
