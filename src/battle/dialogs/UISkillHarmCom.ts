import { UI_SkillHarmCom } from '../../auto/GameDlgs/UI_SkillHarmCom';
import { bindUI, Cfg } from '../../framework';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';
import type { HarmEntry } from '../contracts';
import { numToMB } from '../ui/numToMB';

/** Seconds in which a number counts up. */
const RUN = 0.5;

/** Damage of one core. The number counts up when it appears. */
@bindUI()
export class UISkillHarmCom extends UI_SkillHarmCom {
  declare uiData: {
    /** Core id. */
    key: number;
    data: HarmEntry;
    /** Highest damage of all cores. */
    maxHarm: number;
  };
  #shown = 0;

  override dataChanged(): void {
    const { key, maxHarm } = this.uiData;
    this.txt_skill.text = Cfg.get('CoreBase', key)?.Name ?? '';
    this.icon_skill.url = RemoteUtil.getCoreBaseIcon(key);
    this.harmBar.max = maxHarm;
    this.#show(0);
  }

  override onUpdate(dt: number): void {
    const { allHarm } = this.uiData.data;
    if (this.#shown < allHarm) this.#show(Math.min(allHarm, this.#shown + (allHarm * dt) / RUN));
  }

  #show(harm: number): void {
    this.#shown = harm;
    this.harmBar.value = harm;
    this.txt_total.text = numToMB(harm, 0);
  }
}
