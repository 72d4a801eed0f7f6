import { UI_TalentListItem2 } from '../../../auto/Hero/UI_TalentListItem2';
import { bindUI, Cfg, fm, type Row } from '../../../framework';
import { AnimUtil } from '../../shared/AnimUtil';

interface TalentRow {
  id: number;
  cfg: Row<'TalentView'>;
  /** 1 if the row's branch runs from right to left. */
  odd: number;
  /** Level of the next big talent above this row, 0 for none. */
  lastLv: number;
  /** Called at a tap on an icon, see `TalentIconData`. */
  cblick: () => number | undefined;
}

/** A row of the tree: up to three normal talents on a branch, and sometimes a big one on the trunk. */
@bindUI()
export class UITalentListItem2 extends UI_TalentListItem2 {
  declare uiData: TalentRow;
  /** True if the row's big talent is the next one and the player can pay it. */
  bigActive = false;
  #shownId = 0;

  override dataChanged(): void {
    const { cfg, odd, lastLv, cblick } = this.uiData;
    const { talentLv2, Consume2 } = fm.heroCtrl;
    const big = cfg.Advance ? Cfg.get('Talent2', cfg.Advance) : undefined;
    this.ctrl_odd.selectedIndex = odd;
    this.ctrl_big.selectedIndex = big ? 1 : 0;
    this.bigActive = big !== undefined && talentLv2 + 1 === big.Level && fm.itemCtrl.checkComsume(Consume2);
    if (big) this.talent_big.setUIData({ id: big.Id, big: 1, unlock: talentLv2 >= big.Level ? 1 : 0, red: this.bigActive, cblick });
    this.ctrl_big_unlock.selectedIndex = talentLv2 >= lastLv - 1 ? 1 : 0;
    this.ctrl_has_big_line.selectedIndex = lastLv > 1 ? 1 : 0;
    this.#showBranch(cfg.Id === this.#shownId);
    this.#shownId = cfg.Id;
  }

  /** `seen`: the cell showed the same row before, so that newly lit parts fade in. */
  #showBranch(seen: boolean): void {
    const { cfg, odd, cblick } = this.uiData;
    const { heroCtrl, itemCtrl } = fm;
    const canPay = itemCtrl.checkComsume(heroCtrl.Consume);
    if (canPay && heroCtrl.Consume.length) heroCtrl.talentCanLevelUp = true;
    // In the order of the branch. Each talent is followed by the part that leads to the next talent or to the row above.
    const slots = [this.talent_0, this.talent_1, this.talent_2];
    const ways = [this.unlock_left, this.unlock_right];
    if (odd) {
      slots.reverse();
      ways.reverse();
    }
    for (const [i, slot] of slots.entries()) {
      const id = cfg.Normals[i];
      const level = id ? (Cfg.get('Talent', id)?.Level ?? 0) : 0;
      const unlocked = level > 0 && heroCtrl.talentLv >= level;
      slot.visible = level > 0;
      const next = heroCtrl.talentLv + 1 === level;
      if (id) slot.setUIData({ id, big: 0, unlock: unlocked ? 1 : 0, next, red: next && canPay, cblick });
      const way = ways[i] ?? this.unlock_bottom;
      const lit = unlocked && (way === this.unlock_bottom || cfg.Normals[i + 1] !== undefined);
      if (lit && !way.visible && seen) AnimUtil.fadeIn(way);
      way.visible = lit;
    }
  }
}
