import { Resvg } from '@resvg/resvg-js';
import type { Picture } from '../../pictures/picture';

/** A picture without its transparent border, and its position in the original picture. In pixels. */
export interface Trimmed {
  picture: Picture;
  left: number;
  top: number;
  /** Width and height of the original picture. */
  width: number;
  height: number;
}

export function trim(whole: Picture): Trimmed {
  const { name, width, height } = whole;
  const view = /viewBox="([^"]+)"/.exec(whole.svg)?.[1] ?? '';
  const [x = 0, y = 0, viewWidth = width] = view.split(' ').map(Number);
  const pixels = width / viewWidth;
  const box = new Resvg(whole.svg, { font: { loadSystemFonts: false } }).getBBox();
  if (!box) throw new Error(`frame ${name} is empty`);
  const left = Math.max(0, Math.floor((box.x - x) * pixels) - 1);
  const top = Math.max(0, Math.floor((box.y - y) * pixels) - 1);
  const right = Math.min(width, Math.ceil((box.x + box.width - x) * pixels) + 1);
  const bottom = Math.min(height, Math.ceil((box.y + box.height - y) * pixels) + 1);
  const part = [x + left / pixels, y + top / pixels, (right - left) / pixels, (bottom - top) / pixels].map((n) => +n.toFixed(4));
  const svg = whole.svg.replace(`viewBox="${view}"`, `viewBox="${part.join(' ')}"`);
  return { picture: { name, width: right - left, height: bottom - top, svg }, left, top, width, height };
}
