import sharp from 'sharp';

/** A small PNG file: 256 colours, chosen for the picture, look the same in flat art. */
export async function encode(pixels: Uint8Array, width: number, height: number): Promise<Uint8Array> {
  return sharp(pixels, { raw: { width, height, channels: 4 } })
    .png({ palette: true, effort: 4, compressionLevel: 9 })
    .toBuffer();
}
