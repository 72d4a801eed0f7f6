/** Called in this order when a font name has got another font file. */
export const faceChanges: (() => void)[] = [];

/** Makes a font file available to the page under `name`. Texts in this font are drawn again. */
export async function registerFont(name: string, file: Uint8Array): Promise<void> {
  if (typeof FontFace === 'undefined') return;
  // One file serves every weight. Otherwise the browser would thicken bold texts once more.
  const face = new FontFace(name, file.slice().buffer, { weight: '100 900' });
  await face.load();
  document.fonts.add(face);
  // The browser's own event does not fire for a font that loads at once.
  for (const change of faceChanges) change();
}
