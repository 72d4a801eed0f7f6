import type { PictureData } from '../../src/uikit/format';

/** A picture before it is drawn: the text of an SVG and the size in design units. */
export interface Picture extends Pick<PictureData, 'slice' | 'tile'> {
  name: string;
  width: number;
  height: number;
  /** With a viewBox of its own. */
  svg: string;
  /** Pixels for each design unit; 1 when left out. */
  scale?: number;
  /** Pictures of the same sheet share pages with nobody else: screens that show none of them never hand them to the graphics card. */
  sheet?: string;
}
