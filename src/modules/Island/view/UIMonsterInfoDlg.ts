import { E_RewardStatus } from '../../../../content/vocabulary';
import { UI_MonsterInfoDlg } from '../../../auto/Island/UI_MonsterInfoDlg';
import { bindUI, Cfg, fm, LayerType, type Row, UI } from '../../../framework';
import type { UIComIcon } from '../../Common/view/UIComIcon';
import { figureOf } from '../../shared/figureOf';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { E_LibraryCtrl } from '../E_Island';

declare module '../../../framework' {
  interface Screens {
    UI_MonsterInfoDlg: UIMonsterInfoDlg;
  }
}

const CLIP_RATE = 10;
/** Monsters up to this id share a skeleton and have a skin each. */
const LAST_SKIN = 104;

const markUrl = (mark = 0): string => RemoteUtil.getBuffIcon(Cfg.get('WeakAndResImg', mark)?.Path ?? '');

/** Details of a monster. Opened from the codex, it claims the reward for having met the monster. */
@bindUI()
export class UIMonsterInfoDlg extends UI_MonsterInfoDlg {
  /** `isStage`: 0 opened from the codex, 1 from the preview of a stage. */
  declare uiData: { cfg: Row<'Pokedex'>; isStage: 0 | 1 };
  override trayName = LayerType.dlg;
  weakIds: readonly number[] = [];
  elementIds: readonly number[] = [];

  override onCreate(): void {
    this.onEmitter(fm.libraryCtrl, E_LibraryCtrl.LibraryReward, this.onLibraryRewarded);
    this.PopUp();
  }

  override dataChanged(): void {
    const { cfg, isStage } = this.uiData;
    this.ctrl_stage.selectedIndex = isStage;
    this.ctrl_type.selectedIndex = cfg.Type;
    UI.setVar1(this.lbl_name, cfg.Name);
    UI.setVar1(this.lbl_desc, cfg.Desc);
    this.#showFigure(cfg);

    this.weakIds = cfg.Weak;
    this.elementIds = cfg.ElementResistance;
    this.ctrl_weak.selectedIndex = this.weakIds.length ? 1 : 0;
    this.ctrl_resistance.selectedIndex = this.elementIds.length ? 1 : 0;
    this.list_weak.numItems = this.weakIds.length;
    this.list_resistance.numItems = this.elementIds.length;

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

  render_list_weak(index: number, cell: UIComIcon): void {
    cell.setUIData({ icon: markUrl(this.weakIds[index]) });
  }

  render_list_resistance(index: number, cell: UIComIcon): void {
    cell.setUIData({ icon: markUrl(this.elementIds[index]) });
  }
}
