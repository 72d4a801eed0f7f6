import { E_HelpGuideType } from '../../../../content/enums';
import { MILLIS } from '../../../../content/units';
import { UI_CampBossView } from '../../../auto/Camp/UI_CampBossView';
import { bindUI, Cfg, fm, LayerType, show, UI, uiMgr } from '../../../framework';
import { fitBoss, showBoss } from '../../Common/bossScene';
import { T_GameMode } from '../../shared/E_Game';
import { GameStart } from '../../shared/GameStart';
import { MathUtil } from '../../shared/MathUtil';
import { countDown } from '../../shared/timeText';
import { E_ReturnUIType } from '../../shared/UICtrl';
import { E_CampCtrl } from '../E_Camp';
import { E_CampRedKey } from '../E_CampRedKey';

declare module '../../../framework' {
  interface Screens {
    UI_CampBossView: UICampBossView;
  }
}

/** Seconds between two looks for the damage of other members: no push tells. */
const LOOK = 10;

/** The boss of the day, which the whole guild fights. */
@bindUI()
export class UICampBossView extends UI_CampBossView {
  override trayName = LayerType.full;
  /** Fights that are left today. */
  leftTime = 0;
  #damage: number | undefined;

  override onCreate(): void {
    const { campCtrl } = fm;
    this.btn_play.grayed = this.btn_sweep.grayed = true;
    this.onEmitter(campCtrl, E_CampCtrl.CampBoss, this.refresh);
    this.onEmitter(campCtrl, E_CampCtrl.CampBossSweep, () => campCtrl.CS_Guild_BossPage());
    this.onEmitter(campCtrl, E_CampCtrl.QuitCamp, this.tap_default_bottom_close);
    this.onRedVisible(E_CampRedKey.BossReward, this.red_reward);
    this.schedule(() => this.countDown(), 1);
    this.schedule(() => campCtrl.CS_Guild_BossPage(undefined, false), LOOK);
    campCtrl.CS_Guild_BossPage();
  }

  override fit(): void {
    fitBoss(this);
  }

  refresh(): void {
    const info = fm.campCtrl.bossInfo;
    if (!info) return;
    this.countDown();
    const boss = Cfg.get('CampBossMonster', info.BossId);
    showBoss(this, boss?.Avatar, boss?.Map);
    UI.setVar1(this.lbl_my_dam, MathUtil.formatNumberToKMGT(info.BossDamage));
    UI.setVar1(this.lbl_camp_dam, MathUtil.formatNumberToKMGT(info.GuildDamage));
    if (info.BossDamage > (this.#damage ?? info.BossDamage)) this.ani_hit.play();
    this.#damage = info.BossDamage;
    this.leftTime = info.MaxTime - info.FightTime;
    UI.setVars(this.lbl_cnt, { v: this.leftTime, v1: info.MaxTime });
    this.list_item.setUIData({ itemBases: info.BaseReward });
    this.btn_play.grayed = this.leftTime <= 0;
    this.btn_sweep.grayed = this.leftTime <= 0 || info.DailyMaxDamage <= 0;
  }

  countDown(): void {
    const { bossInfo } = fm.campCtrl;
    if (bossInfo) UI.setVar1(this.lbl_time, countDown(bossInfo.DayEnd * MILLIS));
  }

  tap_btn_play(): void {
    // The fight needs the boss's strength from `bossInfo`.
    if (!fm.campCtrl.bossInfo) return;
    fm.uiCtrl.returnUI = E_ReturnUIType.CampBoss;
    GameStart.FightStart(T_GameMode.Crusade);
  }

  tap_btn_sweep(): void {
    const { bossInfo } = fm.campCtrl;
    const best = bossInfo?.DailyMaxDamage ?? 0;
    if (this.leftTime <= 0) fm.uiCtrl.showMsgTxt('挑战次数不足，无法扫荡');
    else if (best <= 0) fm.uiCtrl.showMsgTxt('本日伤害为0，请先进行挑战！');
    else {
      const damage = MathUtil.formatNumberToKMGT(best);
      const txt = `\n扫荡将消耗1次挑战次数，并按[本日最高伤害]获得奖励！\n本日最高伤害：${damage}`;
      show('UI_ConfirmDlg', { txt, okCb: () => fm.campCtrl.CS_Guild_BossSweep() });
    }
  }

  tap_btn_reward(): void {
    if (fm.campCtrl.bossInfo) show('UI_CampBossDamageRewardDlg');
  }

  tap_btn_rank(): void {
    show('UI_GuildBossRankView');
  }

  tap_btn_help(): void {
    show('UI_HelpDlg', { helpId: E_HelpGuideType.CampBoss });
  }

  /** Opens the guild's screen if it is not open, as after a fight. */
  tap_default_bottom_close(): void {
    const home = fm.campCtrl.guildId > 0 ? 'UI_CampView' : 'UI_CampListView';
    if (!uiMgr.hasOpened(home)) show(home);
    this.close();
  }
}
