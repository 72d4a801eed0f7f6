import { UI_ChapterListItem } from '../../../auto/Main/UI_ChapterListItem';
import type { UserChapter } from '../../../auto/messages';
import { bindUI, fm, UI } from '../../../framework';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { ChestRow } from '../ChestRow';
import { chestThresholds } from '../chestState';

enum Page {
  Plain,
  Won,
  ThreeStars,
  Next,
}

/** A stage with its three chests. */
@bindUI()
export class UIChapterListItem extends UI_ChapterListItem {
  /** Without `stageInfo` the row keeps its content. */
  declare uiData: { stageInfo: UserChapter | undefined };
  #chests!: ChestRow;

  override onCreate(): void {
    this.#chests = new ChestRow(this);
  }

  override dataChanged(): void {
    const { stageInfo } = this.uiData;
    if (!stageInfo) return;
    const { Stage, MaxBlood } = stageInfo;
    const row = fm.StageCtrl.getStageCfg(Stage)?.main;
    UI.setVars(this.lbl_name, { v: row?.Name ?? '', v1: Stage });
    this.icon_stage.url = row ? RemoteUtil.getChapterIcon(row.Icon) : '';
    this.#chests.show(stageInfo);
    UI.setVar1(this.lbl_blood, MaxBlood / 100);
    this.ctrl_state.selectedIndex = this.#page(stageInfo);
  }

  #page({ Stage, MaxBlood }: UserChapter): Page {
    const [first = 0, , third = 0] = chestThresholds();
    if (MaxBlood >= third) return Page.ThreeStars;
    if (MaxBlood > first) return Page.Won;
    return Stage === fm.StageCtrl.maxStage + 1 ? Page.Next : Page.Plain;
  }

  tap_btn_chest_0(): void {
    this.#chests.tap(0);
  }

  tap_btn_chest_1(): void {
    this.#chests.tap(1);
  }

  tap_btn_chest_2(): void {
    this.#chests.tap(2);
  }
}
