import { type Container, defaultFilterVert, Filter, GlProgram } from '../core/pixi';

const fragment = `
in vec2 vTextureCoord;
out vec4 finalColor;
uniform sampler2D uTexture;
uniform highp vec4 uInputSize;
uniform highp vec4 uOutputFrame;
uniform float uPlace;
void main() {
  vec4 color = texture(uTexture, vTextureCoord);
  vec2 at = vTextureCoord * uInputSize.xy / uOutputFrame.zw;
  float light = smoothstep(0.14, 0.0, abs(at.x + at.y * 0.4 - uPlace));
  finalColor = vec4(color.rgb + light * 0.55 * color.a, color.a);
}`;

/** Seconds from one run of the light to the next, and the share of this time that a run takes. */
const PERIOD = 3.2;
const RUN = 0.28;

let filter: Filter | null = null;

/** A light that runs over a picture. All pictures share the filter, so they shine together. */
export const Shine = {
  move(view: Container, seconds: number): void {
    if (typeof document === 'undefined') return;
    const part = (seconds % PERIOD) / PERIOD / RUN;
    // Between two runs the filter is removed, since it costs time.
    if (part > 1) {
      Shine.remove(view);
      return;
    }
    filter ??= new Filter({
      glProgram: GlProgram.from({ vertex: defaultFilterVert, fragment, name: 'shine' }),
      resources: { shine: { uPlace: { value: 0, type: 'f32' } } },
      // The same resolution as the picture below.
      resolution: 'inherit',
      antialias: 'inherit',
    });
    (filter.resources.shine as { uniforms: { uPlace: number } }).uniforms.uPlace = part * 1.8 - 0.2;
    if (!view.filters?.length) view.filters = filter;
  },

  remove(view: Container): void {
    if (filter && view.filters?.length) view.filters = null;
  },
};
