import { createRequire } from 'node:module';
import { Resvg, type ResvgRenderOptions } from '@resvg/resvg-js';
import { encode } from './png';

export interface Drawing {
  name: string;
  svg: string;
  /** In pixels; the height follows from the viewBox. */
  width: number;
  form: 'png' | 'pixels';
}

const { resolve } = createRequire(import.meta.url);
const fontFiles = [resolve('@expo-google-fonts/noto-sans-sc/700Bold/NotoSansSC_700Bold.ttf')];

/** Draws one SVG, as a PNG file or as plain pixels (RGBA, not premultiplied). */
export async function draw({ name, svg, width, form }: Drawing): Promise<Uint8Array> {
  const options: ResvgRenderOptions = {
    fitTo: { mode: 'width', value: width },
    // Only pictures with text need the font, and reading it takes longer than drawing most pictures.
    font: { loadSystemFonts: false, fontFiles: svg.includes('<text') ? fontFiles : [], defaultFontFamily: 'Noto Sans SC' },
  };
  try {
    const image = new Resvg(svg, options).render();
    const pixels = straighten(image.pixels);
    return form === 'png' ? await encode(pixels, image.width, image.height) : pixels;
  } catch (error) {
    throw new Error(`picture ${name}: ${error instanceof Error ? error.message : error}`);
  }
}

/** Converts premultiplied colours to straight ones, as PNG files need them. */
function straighten(source: Uint8Array): Uint8Array {
  const pixels = new Uint8Array(source);
  for (let i = 0; i < pixels.length; i += 4) {
    const alpha = pixels[i + 3] as number;
    if (alpha === 0 || alpha === 255) continue;
    for (let c = i; c < i + 3; c++) pixels[c] = Math.min(255, Math.round(((pixels[c] as number) * 255) / alpha));
  }
  return pixels;
}
