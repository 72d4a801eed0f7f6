import { UI_CampBossDamageRewardDlg } from '../../../auto/Camp/UI_CampBossDamageRewardDlg';
import type { GuildBossBox } from '../../../auto/messages';
import { bindUI, fm, LayerType } from '../../../framework';
import { fillRows } from '../../Common/enterRows';
import { type BoxKind, boxKinds, hasReached } from '../bossBoxes';
import { E_CampCtrl } from '../E_Camp';
import type { UICampBossDamageRewardItem } from './UICampBossDamageRewardItem';

declare module '../../../framework' {
  interface Screens {
    UI_CampBossDamageRewardDlg: UICampBossDamageRewardDlg;
  }
}

/** Rewards for damage to the guild boss: the player's own and that of all members. */
@bindUI()
export class UICampBossDamageRewardDlg extends UI_CampBossDamageRewardDlg {
  override trayName = LayerType.dlg;
  #kinds: readonly BoxKind[] = [];
  #boxes: readonly GuildBossBox[] = [];

  override onCreate(): void {
    this.onEmitter(fm.campCtrl, E_CampCtrl.CampBoss, this.refresh);
    this.onEmitter(fm.campCtrl, E_CampCtrl.QuitCamp, this.close);
    this.refresh();
    this.PopUp();
  }

  change_ctrl_tab(): void {
    this.refresh();
  }

  /** Claimed boxes go last. */
  refresh(): void {
    const { bossInfo } = fm.campCtrl;
    if (!bossInfo) return;
    this.#kinds = boxKinds(bossInfo);
    for (const [i, red] of [this.red_1, this.red_2].entries()) red.visible = hasReached(this.#kinds[i]);
    const kind = this.#kinds[this.ctrl_tab.selectedIndex];
    if (!kind) return;
    const isClaimed = ({ Id }: GuildBossBox): number => Number(kind.claimed.includes(Id));
    this.#boxes = kind.boxes.toSorted((a, b) => isClaimed(a) - isClaimed(b) || a.Id - b.Id);
    fillRows(this.list_reward, this.#boxes.length, this.ctrl_tab.selectedIndex);
  }

  render_list_reward(index: number, row: UICampBossDamageRewardItem): void {
    const data = this.#boxes[index] as GuildBossBox;
    const { selectedIndex } = this.ctrl_tab;
    const { claimed, damage } = this.#kinds[selectedIndex] as BoxKind;
    row.setUIData({ data, isOpen: claimed.includes(data.Id), dam: damage, type: selectedIndex + 1 });
  }
}
