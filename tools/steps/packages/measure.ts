/** Width of a text in the game's font, for a font size of 1. */
export function textWidth(text: string): number {
  let width = 0;
  for (const letter of text) width += letter.charCodeAt(0) > 255 ? 1 : letter === ' ' ? 0.24 : 0.57;
  return width;
}
