import { E_ItemId } from '../../../../content/vocabulary';
import { UI_ActFlipItem } from '../../../auto/ActFlip/UI_ActFlipItem';
import type { FlipCardMap } from '../../../auto/messages';
import { stopTweens, tween } from '../../../engine';
import { bindUI, fm, soundMgr, UI } from '../../../framework';
import { E_AudioKey } from '../../shared/E_Common';
import { Fresh } from '../Fresh';
import type { UIActFlipMain } from './UIActFlipMain';

/** Seconds until a turning card shows its reward (`ani_turn`), then seconds in which the reward fades out. */
const TURN = 0.45;
const FADE = 0.5;

/** A card on the board. */
@bindUI()
export class UIActFlipItem extends UI_ActFlipItem {
  declare uiData: { actId: string; info: FlipCardMap; context: UIActFlipMain; isBig: boolean; isFresh: Fresh };

  override dataChanged(): void {
    const { info, isBig, isFresh } = this.uiData;
    const [found] = info.Reward;
    const isOpen = info.RewardId !== 0;
    stopTweens(this.flip_mask2);
    this.flip_mask2.visible = false;
    this.flip_mask2.alpha = 1;
    const turns = isOpen && isFresh === Fresh.Flip && this.ctrl_open.selectedIndex === 0;
    this.ctrl_open.selectedIndex = isOpen ? 1 : 0;
    this.ctrl_big.selectedIndex = isBig ? 1 : 0;
    if (isOpen && isFresh === Fresh.Page) this.#light(0);
    else if (!isOpen || turns || isFresh === Fresh.Reveal) this.#light(1);
    this.item_icon.visible = this.lbl_cnt.visible = found !== undefined;
    if (found) {
      this.item_icon.setUIData({ itemId: found.ItemId, noInfo: true });
      UI.setVar1(this.lbl_cnt, found.ItemCount);
    }
    if (turns) {
      this.ani_turn.play();
      soundMgr.playEffect(E_AudioKey.GET_REWARD);
    }
    if (isBig) this.ani_big.play();
  }

  #light(alpha: number): void {
    for (const part of [this.item_icon, this.lbl_cnt]) {
      stopTweens(part);
      part.alpha = alpha;
    }
  }

  /** Fades out the cover of a card that the big prize uncovers. The count lies above the cover, so it fades in. */
  uncover(seconds: number): void {
    const { flip_mask2, lbl_cnt } = this;
    flip_mask2.setScale(1, 1);
    flip_mask2.visible = true;
    lbl_cnt.alpha = 0;
    tween(flip_mask2).to(seconds, { alpha: 0 }).start();
    tween(lbl_cnt).to(seconds, { alpha: 1 }).start();
  }

  tap_btn_get(): void {
    const { actId, info, context } = this.uiData;
    // Without a ticket the server answers with what is missing.
    if (fm.itemCtrl.getItemNum(E_ItemId.FlipTicket) < 1) fm.actFlipCtrl.CS_FlipCard_Open(actId, info.MapId);
    else context.showMc(this, () => fm.actFlipCtrl.CS_FlipCard_Open(actId, info.MapId, () => this.setIconOpacity()));
  }

  /** Fades out a found reward. The big prize stays until its rewards are shown. */
  setIconOpacity(): void {
    if (this.uiData.isBig) return;
    for (const part of [this.item_icon, this.lbl_cnt]) tween(part).delay(TURN).to(FADE, { alpha: 0 }, 'sineInOut').start();
  }
}
