import { Label, stopTweens, tween } from '../../../engine';
import { Cfg } from '../../../framework';
import type { Hero } from '../Hero';

/** Start height, above the hero's hat. */
const FROM = 170;
const TO = 230;
const RISE = 0.8;
const COME = 0.3;
const GO = 0.2;

/** Text that rises over a hero. */
export class FlyText {
  constructor(private readonly hero: Pick<Hero, 'labSkill'>) {}

  /** Shows `text`, or the name of the card. Replaces the text that is still rising. */
  flyLabSkill(cardId: number, text?: string): void {
    const { labSkill } = this.hero;
    const name = text ? '' : Cfg.get('CoreSkill', cardId, true)?.Name;
    const label = labSkill.getComponent(Label);
    if (!label || !(text || name)) return;
    stopTweens(labSkill);
    label.text = text || `获得${name}`;
    labSkill.opacity = 0;
    labSkill.setPosition(0, FROM);
    tween(labSkill).to(COME, { opacity: 255 }).start();
    tween(labSkill).to(RISE, { y: TO }, 'circOut').to(GO, { opacity: 0 }).start();
  }
}
