import { Button, ClipPlayer, Component, type GameNode, type Sprite } from '../../engine';
import { fm } from '../../framework';
import { E_StorageKey } from '../../modules/shared/E_Common';
import { GameConfig } from '../data/GameConfig';
import type { CLoader } from '../role/CLoader';

/** Charge and button of the hero skill. */
export class HeroSkillPro extends Component {
  // bound in the prefab
  img!: CLoader;
  pro!: Sprite;
  animationNode!: GameNode;
  labTip!: GameNode;
  btn!: GameNode;

  #cast: (() => void) | null = null;
  #isFull = false;
  /** True after the hero has spoken about his first full charge, until the next tap. */
  #showDlg = false;

  init(icon: string, cast: () => void): void {
    this.changeImgIcon(icon);
    this.#cast = cast;
    this.resetPro();
  }

  changeImgIcon(icon: string): void {
    this.img.url = icon;
  }

  /** 0 to 1. */
  updatePro(rate: number): void {
    const fill = Math.min(rate, 1);
    this.#fill(fill);
    if (fill < 1) return;
    const wasFull = this.#isFull;
    if (!wasFull) {
      this.#isFull = true;
      this.animationNode.getComponent(ClipPlayer)?.play('full');
      this.labTip.active = true;
    }
    // The player may turn this on while the skill is charged.
    if (GameConfig.instance.OpenAutoHeroSkill) this.#release();
    if (wasFull) return;
    const { game } = fm.GameCtrl.GameMgr;
    const isFirstStage = game.mode.isStage && game.getStageCfg()?.Stage === 1;
    if (!isFirstStage || fm.sdkCtrl.getStorage(E_StorageKey.First_Level_HeroSkill_Tip) === 'true') return;
    fm.sdkCtrl.setStorage(E_StorageKey.First_Level_HeroSkill_Tip, 'true');
    game.guide.showFirstCharge();
    this.#showDlg = true;
  }

  resetPro(): void {
    this.#isFull = false;
    this.#fill(0);
    this.animationNode.getComponent(ClipPlayer)?.play('normal');
    this.labTip.active = false;
  }

  /** Casts the hero skill if it is charged. */
  btn_click(): void {
    if (this.pro.fillRange < 1) return;
    this.#release();
    if (!this.#showDlg) return;
    this.#showDlg = false;
    fm.GameCtrl.GameMgr.game.HeroObj?.hideNodeDlg();
  }

  #release(): void {
    this.#cast?.();
    this.resetPro();
  }

  #fill(fill: number): void {
    this.pro.fillRange = fill;
    const button = this.btn.getComponent(Button);
    // Until then, a finger on it moves the hero like one beside it.
    if (button) button.enabled = fill >= 1;
  }
}
