import type { SCTime } from '../../auto/messages';
import { UI_ChangeTimeDlg } from '../../auto/Test/UI_ChangeTimeDlg';
import { bindUI, fm, LayerType, UI } from '../../framework';
import { E_SystemCtrl } from '../../modules/System/E_System';
import { numberIn } from './numberIn';

declare module '../../framework' {
  interface Screens {
    UI_ChangeTimeDlg: UIChangeTimeDlg;
  }
}

/** Seconds of a day, an hour, a minute and a second. */
const units = [86400, 3600, 60, 1] as const;
/** Milliseconds by which the players' time zone is ahead of UTC. */
const UTC8 = 8 * 3600 * 1000;
/** The largest offset that a message can hold. */
const MOST = 2 ** 31 - 1;
const BEHIND = 0;
const AHEAD = 1;

/** Moves the server's clock, so that testers need not wait for a new day. */
@bindUI()
export class UIChangeTimeDlg extends UI_ChangeTimeDlg {
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    this.onEmitter(fm.SystemCtrl, E_SystemCtrl.GetTime, this.onGetTime);
    fm.SystemCtrl.CS_Test_getTime();
  }

  onGetTime({ DateTimeNow, Offset }: SCTime): void {
    UI.setVar1(this.lbl_now, DateTimeNow);
    UI.setVar1(this.lbl_realTime, new Date(Date.now() + UTC8).toISOString().slice(0, 19).replace('T', ' '));
    this.ctrl_add.selectedIndex = Offset < 0 ? BEHIND : AHEAD;
    let rest = Math.abs(Offset);
    this.#fields.forEach((field, i) => {
      const unit = units[i] ?? 1;
      field.text = String(Math.floor(rest / unit));
      rest %= unit;
    });
  }

  tap_btn_refresh(): void {
    fm.SystemCtrl.CS_Test_getTime();
  }

  tap_btn_change(): void {
    this.ctrl_add.selectedIndex = this.ctrl_add.selectedIndex === BEHIND ? AHEAD : BEHIND;
  }

  tap_btn_offset(): void {
    const seconds = this.#fields.reduce((sum, field, i) => sum + numberIn(field) * (units[i] ?? 1), 0);
    // A larger number would arrive as another one.
    if (Math.abs(seconds) > MOST) fm.uiCtrl.showMsgTxt('时间过长');
    else if (Number.isNaN(seconds)) fm.uiCtrl.showMsgTxt('请输入数字');
    else fm.debugCtrl.CS_Test_RepairOffset(this.ctrl_add.selectedIndex === BEHIND ? -seconds : seconds);
  }

  /** Sets the offset to 1 second: an offset of 0 cannot be told from a missing number. */
  tap_btn_reset(): void {
    fm.debugCtrl.CS_Test_RepairOffset(1);
  }

  get #fields() {
    return [this.input_day, this.input_hour, this.input_minute, this.input_second];
  }
}
