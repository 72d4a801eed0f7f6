import { UI_WanderHero } from '../../../auto/Island/UI_WanderHero';
import { bindUI, fm, show } from '../../../framework';
import type { UIHeroSpineComp } from '../../Common/view/UIHeroSpineComp';
import { E_TaskCtrl } from '../../Mission/E_Task';
import { heroFigure } from '../../shared/figureOf';
import type { Crowd } from '../Crowd';
import { Wanderer } from '../Wanderer';

/** A hero that strolls on the island. The first one offers the random gift, if there is one. */
@bindUI()
export class UIWanderHero extends UI_WanderHero {
  declare uiData: { index: number; heroId: number; limitX: number; limitY: number; crowd: Crowd; isGift: boolean };
  declare spine: UIHeroSpineComp;
  readonly wanderer = new Wanderer(this);

  override onCreate(): void {
    this.onEmitter(fm.taskCtrl, E_TaskCtrl.RandomGiftRefresh, this.refreshEvent);
    this.refreshEvent();
  }

  override dataChanged(): void {
    const { index, heroId, limitX, limitY, crowd } = this.uiData;
    this.spine.setUIData({ key: heroFigure(heroId), scale: 0.2 });
    this.wanderer.place(index, limitX, limitY, crowd);
    this.refreshEvent();
  }

  override onUpdate(dt: number): void {
    this.wanderer.update(dt);
  }

  refreshEvent(): void {
    const found = this.uiData?.isGift === true && !!fm.taskCtrl.randomGift?.Id;
    if (found === this.btn_event.visible) return;
    this.btn_event.visible = found;
    if (found) this.ani_show.play();
  }

  tap_btn_event(): void {
    const { randomGift } = fm.taskCtrl;
    if (randomGift?.Id) show('UI_TriggerGiftView2', { info: randomGift });
  }
}
