import { UI_OfferGround } from '../../../auto/Recharge/UI_OfferGround';
import { bindUI } from '../../../framework';
import { RemoteUtil } from '../../shared/RemoteUtil';

/** Background of a page of the recharge screen. */
@bindUI()
export class UIOfferGround extends UI_OfferGround {
  override onCreate(): void {
    this.tile.url = RemoteUtil.getPng('/nopack/bg_tile');
  }
}
