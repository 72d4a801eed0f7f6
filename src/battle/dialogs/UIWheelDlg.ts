import { E_RewardVideoReason } from '../../../content/enums';
import { UI_WheelDlg } from '../../auto/GameDlgs/UI_WheelDlg';
import { clamp } from '../../engine';
import { bindUI, fm, LayerType, soundMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { E_SDKCtrl } from '../../modules/shared/SdkCtrl';
import type { Card } from '../contracts';
import { getRandCountByArr, getRandNum, weightedRandom } from '../manager/chance';
import type { GameManager } from '../manager/GameManager';
import { tellCards } from '../role/hero/rewards';
import { openDialog } from './openDialog';
import type { UIWheelItem } from './UIWheelItem';
import { SPIN_STEPS, WheelLights } from './WheelLights';

declare module '../../framework' {
  interface Screens {
    UI_WheelDlg: UIWheelDlg;
  }
}

const CELLS = 8;
/** Times in seconds. `SLOWER`: what each step adds to the next one. */
const UNTIL_FIRST_SPIN = 2;
const FIRST_STEP = 0.02;
const SLOWER = 0.003;
/** Seconds from the last step to the result. */
const SUSPENSE = 0.5;
const UNLIT = 0;
const LIT = 1;
const TAKEN = 2;

/** Cards in a ring, around which lights run. The hero gets the cards where they stop. The dialog ends the battle's pause itself. */
@bindUI()
export class UIWheelDlg extends UI_WheelDlg {
  declare uiData: {
    gameMgr: GameManager;
    /** Possible numbers of cards won. With `weight` one of them is drawn, else any number from the first to the last. */
    range: readonly number[];
    weight: readonly number[];
  };
  override trayName = LayerType.dlg;
  /** Spins that are left after this one. */
  againCount = 1;
  /** True during a spin: no other can begin. */
  isRoll = false;
  /** True once the spin has its result. */
  isStop = false;
  allSkillArrs: Card[] = [];
  /** Cards won by the latest spin. */
  finalSkillIds: number[] = [];
  readonly #lights = new WheelLights(CELLS);
  #lit = new Set<number>();
  #steps = 0;
  #lastStep = 0;
  /** Seconds until the next step. */
  #wait = 0;

  get list(): UIWheelItem[] {
    const { skill_1, skill_2, skill_3, skill_4, skill_5, skill_6, skill_7, skill_8 } = this;
    return [skill_1, skill_2, skill_3, skill_4, skill_5, skill_6, skill_7, skill_8] as UIWheelItem[];
  }

  override onCreate(): void {
    this.PopUp();
    this.onEmitter(fm.sdkCtrl, E_SDKCtrl.GetVideoReward, this.onGetVideoReward);
    this.scheduleOnce(() => this.tap_btn_roll(), UNTIL_FIRST_SPIN);
  }

  override dataChanged(): void {
    const { gameMgr } = this.uiData;
    const cards = getRandCountByArr(gameMgr.skills.draws.randWheelSkill(CELLS), CELLS);
    if (!cards.length) {
      this.closeAll();
      return;
    }
    if (cards.length < CELLS) {
      this.againCount = 0;
      this.uiData.range = [1];
      this.uiData.weight = [];
    }
    this.allSkillArrs = Array.from({ length: CELLS }, (_, i) => cards[i % cards.length] as Card);
    this.list.forEach((cell, i) => {
      cell.setUIData({ skill: this.allSkillArrs[i] as Card });
    });
  }

  tap_btn_roll(): void {
    if (this.isRoll || this.isDisposed) return;
    this.isRoll = true;
    this.isStop = false;
    this.ctrl_type.selectedIndex = 0;
    this.ctrl_skip.selectedIndex = 1;
    const [start = 0, extra = 0] = [getRandNum([0, CELLS - 1]), getRandNum([0, CELLS - 1])];
    this.#lights.begin(this.#winners(), start);
    this.#steps = 0;
    this.#lastStep = SPIN_STEPS + this.#lights.past(extra);
    this.#wait = FIRST_STEP;
    this.#step();
  }

  /** The lights run in real time, since the battle is paused. */
  override onUpdate(dt: number): void {
    if (!this.isRoll || this.isStop) return;
    this.#wait -= dt;
    while (this.#wait <= 0 && !this.isStop) {
      if (this.#steps > this.#lastStep) {
        this.showSkills();
        return;
      }
      this.#steps += 1;
      if (this.#steps > this.#lastStep) {
        soundMgr.playEffect(E_AudioKey.ANGLE_ROTATE);
        this.#wait += SUSPENSE;
        continue;
      }
      this.#step();
      this.#wait += FIRST_STEP + SLOWER * this.#steps;
    }
  }

  tap_btn_mask(): void {
    this.tap_btn_stop();
  }

  /** Skips to the result. */
  tap_btn_stop(): void {
    if (!this.isRoll || this.isStop) return;
    this.#step(getRandNum([0, CELLS]), true);
    this.showSkills();
  }

  tap_btn_again(): void {
    fm.sdkCtrl.showAd(E_RewardVideoReason.LunPan);
  }

  tap_btn_close2(): void {
    this.closeAll();
  }

  onGetVideoReward(reason: number): void {
    if (reason !== E_RewardVideoReason.LunPan) return;
    this.againCount -= 1;
    this.isRoll = false;
    this.tap_btn_roll();
  }

  showSkills(): void {
    if (this.isStop) return;
    this.isStop = true;
    this.ctrl_skip.selectedIndex = 0;
    const cells = [...this.#lit].sort((a, b) => a - b);
    const skillArrs = cells.map((cell) => this.allSkillArrs[cell] as Card);
    this.finalSkillIds = skillArrs.map(({ Id }) => Id);
    const againFunc = (): void => {
      this.againCount -= 1;
      this.closeCallFunc(cells);
    };
    const data = { skillArrs, againCount: this.againCount, againFunc, callFunc: () => this.closeAll() };
    openDialog('UI_WheelSkillDlg', data, () => this.closeCallFunc([]));
  }

  /** The player has declined the cards: their cells are out, and he can spin again or end it. */
  closeCallFunc(cells: readonly number[]): void {
    this.finalSkillIds = [];
    for (const cell of cells) this.#lights.taken.add(cell);
    if (this.againCount < 0 || this.#lights.taken.size === CELLS) {
      this.closeAll();
      return;
    }
    this.ctrl_type.selectedIndex = 1;
    this.isRoll = false;
    this.#lit.clear();
    this.#showLights();
  }

  closeAll(): void {
    const { game } = this.uiData.gameMgr;
    this.close();
    game.pause.gameResume();
    if (game.HeroObj) tellCards(game.HeroObj, this.finalSkillIds);
  }

  #winners(): number {
    const { range, weight } = this.uiData;
    const count = weight.length ? weightedRandom(range.map((n, i) => [n, weight[i] ?? 0])) : getRandNum([range[0] ?? 1, range.at(-1) ?? 1]);
    return clamp(count ?? 1, 1, CELLS);
  }

  #step(by = 1, showAll = false): void {
    soundMgr.playTick(E_AudioKey.WHEEL_LOOP);
    this.#lit = this.#lights.step(by, showAll);
    this.#showLights();
  }

  #showLights(): void {
    this.list.forEach((cell, i) => {
      cell.ctrl_state.selectedIndex = this.#lights.taken.has(i) ? TAKEN : this.#lit.has(i) ? LIT : UNLIT;
    });
  }
}
