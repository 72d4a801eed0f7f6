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

/** Names and colours of qualities. Labels get their text as the variable `v`. */
export const LabelUtil = {
  getQualityName: (quality: number): string => Cfg.get('Quality', quality, true)?.Name || '无',
  /** Colour in the format "#RRGGBB". */
  getQualityColor: (quality: number): string | undefined => Cfg.get('Quality', quality)?.Color,
  getQualityOutlineColor: (quality: number): string | undefined => Cfg.get('Quality', quality)?.OutColor,

  setQualityLabel: (lbl: KitText, text: string | number, quality: number): void => paint(lbl, text, quality, true),
  /** Sets text and colour, but not the outline. */
  setQualityLabel2: (lbl: KitText, text: string | number, quality: number): void => paint(lbl, text, quality, false),
  setQuality: (lbl: KitText, quality: number): void => paint(lbl, LabelUtil.getQualityName(quality), quality, true),
  /** Sets the quality's name and colour, but not the outline. */
  setQuality2: (lbl: KitText, quality: number): void => paint(lbl, LabelUtil.getQualityName(quality), quality, false),
};
