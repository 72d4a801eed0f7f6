import { E_GlobalConfigKey, E_OpenId, E_UnlockType } from '../../../content/vocabulary';
import type { CSLevelResult, ItemBase, SCLevelResult } from '../../auto/messages';
import { Cfg, fm, uiMgr } from '../../framework';
import { E_GuideTriggerType } from '../../modules/Guide/E_Guide';
import { E_ItemCtrl } from '../../modules/Item/E_Item';
import { E_StageCtrl } from '../../modules/Main/E_Stage';
import { R_FirstRechargeRed } from '../../modules/Main/offers';
import { E_GameCtrl } from '../../modules/shared/E_Game';
import { setting } from '../../modules/shared/settings';
import type { GameCtrl } from './GameCtrl';

/** Functions that unlock the first-recharge offers, in the order of the dialog's tabs. */
const OFFERS = [E_OpenId.FirstRecharge_6, E_OpenId.FirstRecharge_30, E_OpenId.FirstRecharge_98];
/** Number of lost stages after which the offer opens. */
const LOSSES = 3;

/** Effects of a stage's result outside the battle: progress, rewards, offers. */
export class StageResult {
  /** Lost stages in this login. */
  faildCnt = 0;

  constructor(private readonly ctrl: GameCtrl) {}

  apply(answer: SCLevelResult, { Result, StageId = 0 }: Partial<CSLevelResult>): void {
    const stage = Cfg.get('Stage', StageId)?.Stage ?? 0;
    this.showReward(answer.Reward);
    if (Result === 1) this.#win(stage);
    else this.#lose(answer);
    // Lost battles have a record, too: the distance reached.
    fm.StageCtrl.CS_StageInfo(stage, 1);
  }

  /** Shows the reward from the response, if the push with the same items was lost. */
  showReward(reward: readonly ItemBase[]): void {
    const { itemCtrl } = fm;
    if (itemCtrl.levelResutlItems.length || !reward.length) return;
    itemCtrl.levelResutlItems = reward.map(({ ItemId, ItemCount }) => [ItemId, ItemCount, '']);
    itemCtrl.emit(E_ItemCtrl.LevelResult);
  }

  #win(stage: number): void {
    const { StageCtrl, guideCtrl } = fm;
    if (stage > StageCtrl.maxStage) {
      StageCtrl.maxStage = stage;
      guideCtrl.trigger(E_GuideTriggerType.MissionComplete, stage);
      this.ctrl.emit(E_GameCtrl.NewMissionComplete);
      this.#offer(stage);
    }
    const last = setting(E_GlobalConfigKey.MaxStage) || stage;
    StageCtrl.curStage = Math.min(stage + 1, Math.max(stage, last));
    StageCtrl.emit(E_StageCtrl.MaxStage);
  }

  /** Shows the offers that this stage unlocks. */
  #offer(stage: number): void {
    OFFERS.forEach((openId, tab) => {
      const [kind, value] = Cfg.get('FunctionEnabled', openId, true)?.UnlockType[0] ?? [];
      if (kind !== E_UnlockType.Stage || value !== stage || !R_FirstRechargeRed.condition2()) return;
      if (tab) uiMgr.waitInLine('UI_FirstRechargeDlg', { tab });
      else uiMgr.waitInLine('UI_FirstRechargeDlg');
    });
  }

  #lose({ LevelPassGift: gift }: SCLevelResult): void {
    const { shopCtrl, uiCtrl } = fm;
    this.faildCnt += 1;
    const isOffered = this.faildCnt === LOSSES && R_FirstRechargeRed.condition2();
    if (isOffered) uiMgr.waitInLine('UI_FirstRechargeDlg');
    shopCtrl.levelList = gift ? [gift] : [];
    const canBuy = gift?.ShopId && gift.UnlockStat === 1 && !gift.BuyCount;
    if (!canBuy || isOffered || !uiCtrl.canOpenMissionGiftDlg) return;
    uiCtrl.canOpenMissionGiftDlg = false;
    uiMgr.waitInLine('UI_ShopMissionGiftDlg');
  }
}
