import { UI_WanderPet } from '../../../auto/Island/UI_WanderPet';
import { bindUI, Cfg } from '../../../framework';
import type { UIHeroSpineComp } from '../../Common/view/UIHeroSpineComp';
import type { Crowd } from '../Crowd';
import { Wanderer } from '../Wanderer';

/** A companion of the line-up that strolls on the island. */
@bindUI()
export class UIWanderPet extends UI_WanderPet {
  declare uiData: { index: number; id: number; limitX: number; limitY: number; crowd: Crowd };
  declare spine: UIHeroSpineComp;
  readonly wanderer = new Wanderer(this);

  override dataChanged(): void {
    const { index, id, limitX, limitY, crowd } = this.uiData;
    const figure = Cfg.get('Effect', Cfg.get('CoreBase', id)?.BattleSpine ?? 0);
    this.spine.setUIData({ key: figure?.Path ?? '', scale: 0.3 });
    this.wanderer.place(index, limitX, limitY, crowd);
  }

  override onUpdate(dt: number): void {
    this.wanderer.update(dt);
  }
}
