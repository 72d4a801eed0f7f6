/** Makes a font file known to the page under `name`; texts that use the name draw themselves anew. */
export async function registerFont(name: string, file: Uint8Array): Promise<void> {
  if (typeof FontFace === 'undefined') return;
  const face = new FontFace(name, file.slice().buffer);
  document.fonts.add(face);
  await face.load();
}
