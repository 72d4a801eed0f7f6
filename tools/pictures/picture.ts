import type { PictureData } from '../../src/uikit/format';

/** A picture before it is drawn: the text of an SVG and the size in design units. */
export interface Picture extends Pick<PictureData, 'slice' | 'tile'> {
  name: string;
  width: number;
  height: number;
  /** An SVG document with its own viewBox. */
  svg: string;
  /** Pixels per design unit. Default: 1. */
  scale?: number;
  /** Pictures with the same `sheet` get pages of their own, which are only loaded for screens that show one of them. */
  sheet?: string;
}
