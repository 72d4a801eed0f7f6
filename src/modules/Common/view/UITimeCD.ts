import { UI_TimeCD } from '../../../auto/Common/UI_TimeCD';
import { bindUI, UI } from '../../../framework';
import { countDown } from '../../shared/timeText';

const FORMAT = 'd天h时m分';

/** Shows the time left until `endTime` on the server's clock. */
@bindUI()
export class UITimeCD extends UI_TimeCD {
  /** `endTime` in milliseconds, `intervalTime` in seconds between updates, `format` such as "hh:mm:ss". */
  declare uiData: { endTime?: number; intervalTime?: number; format?: string };
  _endTime = 0;
  _format = FORMAT;
  _intervalTime = 60;
  _isSchedule = false;

  override dataChanged(): void {
    const { endTime, intervalTime, format } = this.uiData;
    this._endTime = endTime || 0;
    this._format = format || FORMAT;
    if (!this._isSchedule) {
      this._isSchedule = true;
      this._intervalTime = intervalTime || this._intervalTime;
      this.schedule(() => this.refresh(), this._intervalTime);
    }
    this.refresh();
  }

  refresh(): void {
    UI.setVar1(this.lbl_time, countDown(this._endTime, this._format));
  }
}
