export { grayTexture } from '../engine';

/** The grey that is as bright as the colour. */
export function grayOf(color: number): number {
  const light = Math.round(((color >> 16) & 255) * 0.3 + ((color >> 8) & 255) * 0.59 + (color & 255) * 0.11);
  return (light << 16) | (light << 8) | light;
}
