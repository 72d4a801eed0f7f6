import { clamp } from '../../engine';

const share = (hue: number): number => clamp(Math.abs((hue % 1) - 0.5) * 6 - 1, 0, 1);

export const Color = {
  /** Channels from 0 to 255; hue in degrees, saturation and value from 0 to 1. */
  rgb2hsv(r: number, g: number, b: number): { h: number; s: number; v: number } {
    const max = Math.max(r, g, b);
    const delta = max - Math.min(r, g, b);
    let h = 0;
    if (delta > 0) h = 60 * (r === max ? (g - b) / delta : g === max ? 2 + (b - r) / delta : 4 + (r - g) / delta);
    return { h: h < 0 ? h + 360 : h, s: max && delta / max, v: max / 255 };
  },

  /** The returned channels have the same scale as `v`. */
  hsv2rgb(h: number, s: number, v: number): { r: number; g: number; b: number } {
    const channel = (shift: number): number => {
      const full = share(h / 360 + shift);
      return (full + (1 - full) * (1 - s)) * v;
    };
    return { r: channel(0), g: channel(2 / 3), b: channel(1 / 3) };
  },
};
