import { E_HelpGuideType, E_JumpType } from '../../../../content/enums';
import { MILLIS } from '../../../../content/units';
import { E_RewardStatus } from '../../../../content/vocabulary';
import { UI_BossTrialView } from '../../../auto/Challenge/UI_BossTrialView';
import type { UI_BtnTab4 } from '../../../auto/Common/UI_BtnTab4';
import type { BossTrialUnlock } from '../../../auto/messages';
import { bindUI, Cfg, fm, LayerType, show, UI } from '../../../framework';
import { fitBoss, showBoss } from '../../Common/bossScene';
import { nameTab } from '../../Common/TabPages';
import type { UIRewardFirstItem } from '../../Common/view/UIRewardFirstItem';
import { E_RankType } from '../../Rank/E_Rank';
import { T_GameMode } from '../../shared/E_Game';
import { GameStart } from '../../shared/GameStart';
import { countDown } from '../../shared/timeText';
import { E_ReturnUIType } from '../../shared/UICtrl';
import { difficulties, HARDEST } from '../difficulties';
import { E_BossCtrl } from '../E_Boss';
import { E_ChallengeRedKey } from '../E_ChallengeRedKey';
import type { UIBuffItem } from './UIBuffItem';

declare module '../../../framework' {
  interface Screens {
    UI_BossTrialView: UIBossTrialView;
  }
}

/** The boss trial of the week: choice of stage and difficulty, and the rewards. */
@bindUI(E_JumpType.BossTrial)
export class UIBossTrialView extends UI_BossTrialView {
  override trayName = LayerType.full;
  listPage: readonly BossTrialUnlock[] = [];
  stageIndex = 0;
  curDifficult = 1;
  /** Whether the rewards are those of a first victory. */
  isFirst = false;
  canSweep = false;
  rewards: readonly (readonly number[])[] = [];
  buffs: readonly number[] = [];
  #hasChosen = false;

  override onCreate(): void {
    this.list_page.numItems = HARDEST;
    this.onRedVisible(E_ChallengeRedKey.ChallengeBoss, this.red);
    this.onEmitter(fm.bossCtrl, E_BossCtrl.BossTrialScene, this.showScene);
    this.onEmitter(fm.bossCtrl, E_BossCtrl.Sweep, this.refresh);
    fm.bossCtrl.CS_BossTrial_Scene();
    this.schedule(() => this.countDown(), 1);
    this.showScene();
  }

  override fit(): void {
    fitBoss(this);
  }

  /**
   * Selects the last open stage, and the first difficulty there that is not cleared. The page comes again after a lost connection:
   * what the player has chosen stays selected.
   */
  showScene(): void {
    this.listPage = fm.bossCtrl.bossTrialInfo ?? [];
    this.canSweep = this.listPage.some(({ Difficult }) => Difficult > 0);
    const last = this.listPage.findLastIndex((record) => this.#isOpen(record));
    if (last >= 0 && !this.#hasChosen) {
      this.stageIndex = last;
      this.curDifficult = Math.min(HARDEST, (this.listPage[last]?.Difficult ?? 0) + 1);
    }
    this.refresh();
  }

  refresh(): void {
    const { bossCtrl } = fm;
    const { stageIndex, curDifficult: difficulty } = this;
    this.countDown();
    this.#showBoss();
    const record = this.listPage[stageIndex];
    UI.setVar1(this.lbl_stage, record?.Stage ?? 1);
    this.lbl_stage.visible = this.lbl_time.visible = record !== undefined;
    this.btn_left.grayed = stageIndex <= 0;
    this.btn_right.grayed = stageIndex >= this.listPage.length - 1;
    this.list_page.selectedIndex = difficulty - 1;
    if (!record) return;
    this.isFirst = difficulty > record.Difficult;
    this.stateCtrl.selectedIndex = this.isFirst ? 0 : 1;
    const row = Cfg.allArr('BossTrialConfig').find(({ Level, Difficulty }) => Level === record.Stage && Difficulty === difficulty);
    if (row) this.rewards = this.isFirst ? row.Reward1 : row.Reward2;
    this.list_reward.numItems = this.rewards.length;
    this.ctrl_sweep.selectedIndex = this.canSweep ? 1 : 0;
    this.#showLock(record);
    bossCtrl.updateStageDifficult(record.Stage, difficulty);
  }

  countDown(): void {
    UI.setVar1(this.lbl_time, countDown((fm.bossCtrl.EndTime ?? 0) * MILLIS, '剩余 d天hh:mm:ss'));
  }

  render_list_page(index: number, tab: UI_BtnTab4): void {
    nameTab(tab, difficulties[index + 1]);
  }

  click_list_page(tab: UI_BtnTab4): void {
    this.#choose(this.stageIndex, this.list_page.getChildIndex(tab) + 1);
  }

  render_list_reward(index: number, cell: UIRewardFirstItem): void {
    const [itemId = 0, itemNum = 0] = this.rewards[index] ?? [];
    // Repeated victories pay as often a day as sweeps do, and share their number.
    const isPaid = this.isFirst || fm.bossCtrl.sweepCnt !== 0;
    cell.setUIData({ itemId, itemNum, state: isPaid ? 0 : E_RewardStatus.Claimed, isFirst: this.isFirst });
  }

  render_list_buff(index: number, cell: UIBuffItem): void {
    cell.setUIData({ index });
  }

  click_list_buff(cell: UIBuffItem): void {
    const { list_buff } = this;
    const str = Cfg.get('BossBuff', this.buffs[list_buff.getChildIndex(cell)] ?? 0)?.Desc ?? '';
    show('UI_BossBuffDescDlg', { x: list_buff.x + cell.x, y: list_buff.y + cell.y, str });
  }

  tap_btn_left(): void {
    if (!this.btn_left.grayed) this.#choose(this.stageIndex - 1, 1);
  }

  tap_btn_right(): void {
    const next = this.listPage[this.stageIndex + 1];
    if (!next) return;
    if (this.#isOpen(next)) this.#choose(this.stageIndex + 1, 1);
    else fm.uiCtrl.showMsgTxt(lockText(next));
  }

  tap_btn_play(): void {
    fm.uiCtrl.returnUI = E_ReturnUIType.BossTrial;
    GameStart.FightStart(T_GameMode.Boss, () => this.close());
  }

  tap_btn_sweep(): void {
    show('UI_BossSweepDlg');
  }

  tap_btn_rank(): void {
    show('UI_RankTemplateView', { rankType: E_RankType.BoosTrial });
  }

  tap_btn_help(): void {
    show('UI_HelpDlg', { helpId: E_HelpGuideType.BossTrial });
  }

  tap_default_bottom_close(): void {
    fm.uiCtrl.jumpTo(E_JumpType.ChallengeList);
    this.close();
  }

  #choose(stageIndex: number, difficulty: number): void {
    this.#hasChosen = this.listPage.length > 0;
    this.stageIndex = stageIndex;
    this.curDifficult = difficulty;
    this.refresh();
  }

  #isOpen({ UnlockStage }: BossTrialUnlock): boolean {
    return UnlockStage <= fm.StageCtrl.maxStage;
  }

  /** Shows the boss, its buffs and its background. */
  #showBoss(): void {
    const { bossId } = fm.bossCtrl;
    const boss = Cfg.allArr('BossTrialMonster').find(({ Avatar, Difficulty }) => Avatar === bossId && Difficulty === this.curDifficult);
    if (!boss) return;
    this.buffs = boss.Buff;
    this.list_buff.numItems = boss.Buff.length;
    showBoss(this, bossId, boss.Map);
  }

  /** Shows why a fight is locked, in place of the button. */
  #showLock(record: BossTrialUnlock): void {
    const isOpen = this.#isOpen(record);
    const canFight = isOpen && this.curDifficult <= record.Difficult + 1;
    this.btn_play.visible = canFight;
    this.tip.visible = this.lbl_tip.visible = !canFight;
    this.lbl_tip.text = isOpen ? '通过上一难度解锁' : lockText(record);
  }
}

const lockText = ({ UnlockStage }: BossTrialUnlock): string => `通关 第${UnlockStage}关后解锁`;
