/** Called in this order when a name has come to stand for another face. */
export const faceChanges: (() => void)[] = [];

/** Makes a font file known to the page under `name`; texts that use the name draw themselves anew. */
export async function registerFont(name: string, file: Uint8Array): Promise<void> {
  if (typeof FontFace === 'undefined') return;
  // One file serves every weight: otherwise the page would thicken bold texts once more.
  const face = new FontFace(name, file.slice().buffer, { weight: '100 900' });
  document.fonts.add(face);
  await face.load();
  // The page's own event does not come for a face that is there at once.
  for (const change of faceChanges) change();
}
