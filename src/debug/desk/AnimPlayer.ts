import type { UISpineComp } from '../../modules/Common/view/UISpineComp';
import type { KitButton, KitCombo, KitInput } from '../../uikit';

interface Controls {
  readonly spine: UISpineComp;
  readonly box_anim: KitCombo;
  readonly btn_anim: KitButton;
  readonly btn_loop: KitButton;
  readonly btn_reduce: KitButton;
  readonly btn_add: KitButton;
  schedule(callback: () => void, seconds: number): void;
}

/** Plays the animations of the shown skeleton, once or in a loop, at any speed. */
export class AnimPlayer {
  isLoop = true;
  /** Names of the shown skeleton's animations. */
  #anims = '';

  constructor(
    private readonly dialog: Controls,
    private readonly speed: KitInput,
  ) {
    speed.text = '1';
    speed.onChanged(() => this.#setSpeed());
    dialog.box_anim.onChanged(() => this.play());
    dialog.btn_anim.onClick(() => this.play());
    dialog.btn_loop.onClick(() => this.#toggleLoop());
    dialog.btn_reduce.onClick(() => this.#faster(-0.1));
    dialog.btn_add.onClick(() => this.#faster(0.1));
    // Polls, because there is no event when the skeleton is loaded.
    dialog.schedule(() => this.#look(), 0.1);
  }

  play(): void {
    const { spine, box_anim } = this.dialog;
    if (spine._loaded) spine.playAnim(box_anim.title, this.isLoop);
  }

  #look(): void {
    const { spine, box_anim } = this.dialog;
    const { animationNames } = spine.skeleton;
    if (animationNames.join() === this.#anims) return;
    this.#anims = animationNames.join();
    box_anim.items = animationNames;
    box_anim.selectedIndex = 0;
    this.play();
    this.#setSpeed();
  }

  #toggleLoop(): void {
    this.isLoop = !this.isLoop;
    this.dialog.btn_loop.title = `循环：${this.isLoop ? '开' : '关'}`;
    this.play();
  }

  #faster(by: number): void {
    this.speed.text = String(Number(((Number(this.speed.text) || 0) + by).toFixed(1)));
    this.#setSpeed();
  }

  #setSpeed(): void {
    this.dialog.spine.skeleton.timeScale = Number(this.speed.text) || 0;
  }
}
