import { UI_HarmCom } from '../../auto/Test/UI_HarmCom';
import type { HarmEntry } from '../../battle/contracts';
import { numberToKMB } from '../../battle/ui/numToMB';
import { bindUI, Cfg } from '../../framework';
import { timeFormat } from '../../modules/shared/timeText';

/** Damage and number of uses of a core in the battle. */
@bindUI()
export class UIHarmCom extends UI_HarmCom {
  declare uiData: { key: number; data: HarmEntry; gameTime: number };

  override dataChanged(): void {
    const { key, data, gameTime } = this.uiData;
    const seconds = Math.max(0, gameTime - (data.learnTime ?? 0));
    this.txt_skill.text = Cfg.get('CoreBase', key, true)?.Name ?? String(key);
    this.txt_total.text = numberToKMB(data.allHarm);
    this.txt_dmgPer.text = numberToKMB(seconds ? data.allHarm / seconds : 0);
    this.txt_skillDmgPer.text = numberToKMB(data.secHarm);
    this.txt_num.text = String(data.times ?? 0);
    this.txt_time.text = timeFormat(seconds * 1000, 'mm:ss');
  }
}
