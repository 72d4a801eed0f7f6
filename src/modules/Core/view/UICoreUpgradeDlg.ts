import type { SCCoreBullet } from '../../../auto/messages';
import { UI_CoreUpgradeDlg } from '../../../auto/Pet/UI_CoreUpgradeDlg';
import { bindUI, Cfg, LayerType, show, soundMgr, UI } from '../../../framework';
import { E_AudioKey } from '../../shared/E_Common';
import { formatCoreEntry2 } from '../../shared/entryText';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { type CoreValue, coreValues } from '../coreValues';
import type { UICoreUpgradeValueItem } from './UICoreUpgradeValueItem';

declare module '../../../framework' {
  interface Screens {
    UI_CoreUpgradeDlg: UICoreUpgradeDlg;
  }
}

/** Shows how a core's values rise with its new level. */
@bindUI()
export class UICoreUpgradeDlg extends UI_CoreUpgradeDlg {
  /** `endCb` runs when the dialog closes. */
  declare uiData: { old: SCCoreBullet; new: SCCoreBullet; coreId: number; endCb: () => void };
  override trayName = LayerType.dlg;
  override isBrief = true;
  #card = 0;
  #values: CoreValue[] = [];

  override onCreate(): void {
    this.ani_show.play();
    this.arrive();
    soundMgr.playEffect(E_AudioKey.POWER_UP);
  }

  override dataChanged(): void {
    const { coreId, old, new: raised } = this.uiData;
    const cfg = Cfg.get('CoreBase', coreId);
    const [before, after] = [old.CoreBulletLevel, raised.CoreBulletLevel];
    if (!cfg || !before || !after) return;
    this.img_skill.url = RemoteUtil.getCoreBaseIcon(coreId);
    UI.setVar1(this.lbl_old, before.Level);
    UI.setVar1(this.lbl_new, after.Level);

    const entry = cfg.CoreEntryId.map((id) => Cfg.get('CoreEntry', id)).find(
      (row) => row && before.Level < row.UnlockLevel && row.UnlockLevel <= after.Level,
    );
    this.#card = entry?.ShowSkillId ?? 0;
    this.btn_detail.visible = this.#card > 0;
    if (entry) this.rtxt_desc.text = formatCoreEntry2(entry.Desc, false);
    this.ctrl_unlock.selectedIndex = entry ? 1 : 0;

    this.#values = coreValues(cfg, before, after).filter(({ now, next }) => next > now);
    this.list_value.numItems = this.#values.length;
  }

  render_list_value(index: number, row: UICoreUpgradeValueItem): void {
    const { name, now, next } = this.#values[index] as CoreValue;
    row.setUIData({ name, val: next, valAdd: next - now });
  }

  tap_btn_detail(): void {
    const cfg = this.#card && Cfg.get('CoreSkill', this.#card);
    if (cfg) show('UI_CoreDetailDlg', { cfg, global: this.btn_detail.localToGlobal() });
  }

  tap_btn_close(): void {
    if (this.arriving) return;
    const { endCb } = this.uiData;
    this.close();
    endCb();
  }
}
