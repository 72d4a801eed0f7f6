import { UI_TimeCD } from '../../../auto/Common/UI_TimeCD';
import { bindUI, UI } from '../../../framework';
import { countDown } from '../../shared/timeText';

/** The time that is left until a moment of the server's clock. */
@bindUI()
export class UITimeCD extends UI_TimeCD {
  /** Milliseconds; seconds between two looks at the clock; pattern such as "hh:mm:ss". */
  declare uiData: { endTime?: number; intervalTime?: number; format?: string };
  _endTime = 0;
  _format = '';
  _intervalTime = 0;

  override dataChanged(): void {
    const { endTime, intervalTime, format } = this.uiData;
    this._endTime = endTime || 0;
    this._format = format || 'd天h时m分';
    if (!this._intervalTime) {
      this._intervalTime = intervalTime || 60;
      this.schedule(() => this.refresh(), this._intervalTime);
    }
    this.refresh();
  }

  refresh(): void {
    UI.setVar1(this.lbl_time, countDown(this._endTime, this._format));
  }
}
