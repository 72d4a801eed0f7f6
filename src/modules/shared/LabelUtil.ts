import { Cfg, UI } from '../../framework';
import type { KitText } from '../../uikit';

const toNumber = (color: string | undefined): number | undefined => (color ? Number.parseInt(color.replace('#', ''), 16) : undefined);

function paint(lbl: KitText, text: string | number, quality: number, outlined: boolean): void {
  UI.setVar1(lbl, text);
  const outline = outlined && toNumber(LabelUtil.getQualityOutlineColor(quality));
  if (typeof outline === 'number') lbl.strokeColor = outline;
  const color = toNumber(LabelUtil.getQualityColor(quality));
  if (color !== undefined) lbl.color = color;
}

/** Names and colours of the qualities. Texts are set as the variable `v` of their label. */
export const LabelUtil = {
  getQualityName: (quality: number): string => Cfg.get('Quality', quality, true)?.Name || '无',
  /** "#RRGGBB", as the table has it. */
  getQualityColor: (quality: number): string | undefined => Cfg.get('Quality', quality)?.Color,
  getQualityOutlineColor: (quality: number): string | undefined => Cfg.get('Quality', quality)?.OutColor,

  setQualityLabel: (lbl: KitText, text: string | number, quality: number): void => paint(lbl, text, quality, true),
  /** Leaves the outline as it is. */
  setQualityLabel2: (lbl: KitText, text: string | number, quality: number): void => paint(lbl, text, quality, false),
  setQuality: (lbl: KitText, quality: number): void => paint(lbl, LabelUtil.getQualityName(quality), quality, true),
  /** Leaves the outline as it is. */
  setQuality2: (lbl: KitText, quality: number): void => paint(lbl, LabelUtil.getQualityName(quality), quality, false),
};
