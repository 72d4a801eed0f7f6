import { soundMgr, UI } from '../../framework';
import type { Controller, KitText, Transition } from '../../uikit';
import { E_AudioKey } from '../shared/E_Common';
import { LabelUtil } from '../shared/LabelUtil';

/** A dialog that presents a new hero or core. */
interface Stage {
  readonly lbl_name: KitText;
  readonly lbl_quality: KitText;
  readonly ctrl_quality?: Controller;
  readonly show_ani: Transition;
  arrive(): void;
}

/** Shows name and quality of a new hero or core, with animation and sound. */
export function celebrate(stage: Stage, { Name, Quality }: { Name: string; Quality: number }): void {
  UI.setVar1(stage.lbl_name, Name);
  LabelUtil.setQuality(stage.lbl_quality, Quality);
  if (stage.ctrl_quality) stage.ctrl_quality.selectedIndex = Quality;
  stage.show_ani.play();
  stage.arrive();
  soundMgr.playEffect(E_AudioKey.GET_HERO);
}
