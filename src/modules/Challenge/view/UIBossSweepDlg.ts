import { UI_BossSweepDlg } from '../../../auto/Challenge/UI_BossSweepDlg';
import { bindUI, fm, LayerType, UI } from '../../../framework';
import { difficulties } from '../difficulties';
import { E_BossCtrl } from '../E_Boss';

declare module '../../../framework' {
  interface Screens {
    UI_BossSweepDlg: UIBossSweepDlg;
  }
}

/** Repeats the rewards of the highest victory without a fight. */
@bindUI()
export class UIBossSweepDlg extends UI_BossSweepDlg {
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    for (const event of [E_BossCtrl.Sweep, E_BossCtrl.BossTrialScene]) this.onEmitter(fm.bossCtrl, event, this.refresh);
    this.refresh();
  }

  refresh(): void {
    const { sweepReward = [], sweepCnt = 0, maxStage, maxDifficult } = fm.bossCtrl;
    this.list_item.setUIData({ itemBases: sweepReward });
    UI.setVar1(this.lbl_cnt, sweepCnt);
    UI.setVar1(this.lbl_diff, this.BossTrialRankScoreTextFunc(maxStage, maxDifficult));
    this.btn_sweep.grayed = sweepCnt <= 0;
  }

  BossTrialRankScoreTextFunc(stage: number, difficult: number): string {
    return `${stage}阶${difficulties[difficult] ?? ''}`;
  }

  tap_btn_sweep(): void {
    if (fm.bossCtrl.sweepCnt) fm.bossCtrl.CS_BossTrial_BattleSweep();
    else fm.uiCtrl.showMsgTxt('扫荡次数不足');
  }
}
