import { UI_StageDetailDlg } from '../../../auto/Island/UI_StageDetailDlg';
import type { ItemBase } from '../../../auto/messages';
import { bindUI, Cfg, fm, LayerType, type Row, show } from '../../../framework';
import { E_StageCtrl } from '../../Main/E_Stage';
import { E_TeamCtrl } from '../../Team/E_Team';
import type { UIStageMinorItem } from './UIStageMinorItem';

declare module '../../../framework' {
  interface Screens {
    UI_StageDetailDlg: UIStageDetailDlg;
  }
}

/** Preview of a stage: its monsters and rewards. */
@bindUI()
export class UIStageDetailDlg extends UI_StageDetailDlg {
  /** `cfg2` is set for a team stage. Its preview then replaces that of `cfg`. */
  declare uiData: { cfg: Row<'Stage'>; cfg2?: Row<'TeamStage'> };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    this.onEmitter(fm.StageCtrl, E_StageCtrl.CheckStageReward, this.onCheckStageReward);
    this.onEmitter(fm.TeamCtrl, E_TeamCtrl.CheckStageReward, this.onCheckStageReward);
    // The monsters' details, which open from here, show whether their reward is claimed.
    fm.libraryCtrl.CS_Island_Codex();
  }

  override dataChanged(): void {
    this.list_monster.numItems = this.#monsters.length;
    const { cfg, cfg2 } = this.uiData;
    if (cfg2) fm.TeamCtrl.CS_TeamBattle_CheckReward(cfg2.Stage);
    else fm.StageCtrl.CS_Chapter_CheckReward(cfg.Id);
  }

  onCheckStageReward(itemBases: readonly ItemBase[]): void {
    this.list_item.setUIData({ itemBases });
  }

  get #monsters(): readonly number[] {
    return (this.uiData.cfg2 ?? this.uiData.cfg).MonsterPreview;
  }

  render_list_monster(index: number, cell: UIStageMinorItem): void {
    cell.setUIData({ cfg: Cfg.get('Pokedex', this.#monsters[index] ?? 0) });
  }

  click_list_monster(cell: UIStageMinorItem): void {
    show('UI_MonsterInfoDlg', { cfg: cell.uiData.cfg, isStage: 1 });
  }
}
