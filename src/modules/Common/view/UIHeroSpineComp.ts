import { UI_HeroSpineComp } from '../../../auto/Common/UI_HeroSpineComp';
import { bindUI } from '../../../framework';
import type { SpineData, UISpineComp } from './UISpineComp';

/** A hero's skeleton, which cheers when the hero is chosen. */
@bindUI()
export class UIHeroSpineComp extends UI_HeroSpineComp {
  declare uiData: SpineData & { scale?: number };
  declare spine: UISpineComp;

  override dataChanged(): void {
    this.spine.setUIData(this.uiData);
    this.spine.setScale(this.uiData.scale ?? 1);
  }

  get isLoaded(): boolean {
    return this.spine._loaded;
  }

  playSelect(): void {
    this.#playTwice('idle_cheering');
  }

  playUp(): void {
    this.#playTwice('idle_cheering');
  }

  playWin(): void {
    this.#playTwice('win');
  }

  playRandAnim(): void {
    this.spine.playRandAnim();
  }

  #playTwice(anim: string): void {
    this.spine.playAnim(anim);
    this.spine.addAnim(anim);
    this.spine.addAnim('idle', true);
  }
}
