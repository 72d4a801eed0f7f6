import { E_RewardStatus } from '../../../../content/vocabulary';
import { UI_MonsterInfoDlg } from '../../../auto/Island/UI_MonsterInfoDlg';
import { bindUI, fm, LayerType, type Row } from '../../../framework';
import { asMonsterEntry } from '../../Common/asMonsterEntry';
import { figureOf } from '../../shared/figureOf';
import { E_LibraryCtrl } from '../E_Island';

declare module '../../../framework' {
  interface Screens {
    UI_MonsterInfoDlg: UIMonsterInfoDlg;
  }
}

const CLIP_RATE = 10;
/** Monsters up to this id share a skeleton and have a skin each. */
const LAST_SKIN = 104;

/** Details of a monster. Opened from the codex, it claims the reward for having met the monster. */
@bindUI()
export class UIMonsterInfoDlg extends asMonsterEntry(UI_MonsterInfoDlg) {
  /** `isStage`: 0 opened from the codex, 1 from the preview of a stage. */
  declare uiData: { cfg: Row<'Pokedex'>; isStage: 0 | 1 };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.onEmitter(fm.libraryCtrl, E_LibraryCtrl.LibraryReward, this.onLibraryRewarded);
    this.PopUp();
  }

  override dataChanged(): void {
    const { cfg, isStage } = this.uiData;
    this.ctrl_stage.selectedIndex = isStage;
    this.ctrl_type.selectedIndex = cfg.Type;
    this.showEntry(cfg);
    this.#showFigure(cfg);

    const state = fm.libraryCtrl.stateOf(cfg.Id);
    const waits = state === E_RewardStatus.Claimable;
    this.#showReward(waits && isStage ? E_RewardStatus.NotReached : state);
    if (waits && !isStage) this.tap_btn_get();
  }

  #showFigure({ Id, Prefab, IdleAnim }: Row<'Pokedex'>): void {
    const path = figureOf(Prefab || IdleAnim);
    this.ctrl_spine.selectedIndex = Prefab ? 1 : 0;
    if (Prefab) this.spine.setUIData({ key: path, skin: Id <= LAST_SKIN ? String(Id + 1) : undefined });
    else {
      this.img_monster.frameRate = CLIP_RATE;
      this.img_monster.playMc(path);
    }
  }

  #showReward(state: E_RewardStatus): void {
    const [itemId = 0, itemNum] = this.uiData.cfg.Reward;
    this.ctrl_state.selectedIndex = state;
    this.comp_item.setUIData({ itemId, itemNum, state });
  }

  tap_btn_get(): void {
    fm.libraryCtrl.CS_Island_CodexReward(this.uiData.cfg.Id);
  }

  onLibraryRewarded(): void {
    if (fm.libraryCtrl.stateOf(this.uiData.cfg.Id) === E_RewardStatus.Claimed) this.#showReward(E_RewardStatus.Claimed);
  }
}
