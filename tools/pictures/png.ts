import sharp from 'sharp';

/**
 * Encodes a PNG file. The default is a small file with 256 colours, which look the same in flat art. `exact` keeps all colours:
 * stretched pictures need them, because dithering would turn into streaks.
 */
export async function encode(pixels: Uint8Array, width: number, height: number, exact = false): Promise<Uint8Array> {
  return sharp(pixels, { raw: { width, height, channels: 4 } })
    .png(exact ? { compressionLevel: 9 } : { palette: true, effort: 4, compressionLevel: 9 })
    .toBuffer();
}
