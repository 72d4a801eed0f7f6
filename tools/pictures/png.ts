import sharp from 'sharp';

/**
 * A small PNG file. 256 colours, chosen for the picture, look the same in flat art; what is stretched needs its exact colours,
 * or mixed dots turn into streaks.
 */
export async function encode(pixels: Uint8Array, width: number, height: number, exact = false): Promise<Uint8Array> {
  return sharp(pixels, { raw: { width, height, channels: 4 } })
    .png(exact ? { compressionLevel: 9 } : { palette: true, effort: 4, compressionLevel: 9 })
    .toBuffer();
}
