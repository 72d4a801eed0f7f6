const INFINITE = 1e10;

/**
 * Distance of every cell to the nearest cell that holds 0, in place. Cells hold 0, or 1e10 where nothing is known.
 * After Felzenszwalb and Huttenlocher: parabolas over each column, then over each row.
 */
export function EDT(grid: Float64Array, width: number, height: number): void {
  const length = Math.max(width, height);
  const samples = new Float64Array(length);
  const roots = new Int16Array(length);
  const bounds = new Float64Array(length + 1);
  const EDT1D = (start: number, step: number, count: number): void => {
    for (let i = 0; i < count; i++) samples[i] = grid[start + i * step] as number;
    const bottom = (i: number): number => (samples[i] as number) + i * i;
    const root = (k: number): number => roots[k] as number;
    let k = 0;
    roots[0] = 0;
    bounds[0] = -INFINITE;
    bounds[1] = INFINITE;
    for (let i = 1; i < count; i++) {
      const crossing = (): number => (bottom(i) - bottom(root(k))) / (2 * (i - root(k)));
      let at = crossing();
      while (at <= (bounds[k] as number) && k > 0) {
        k -= 1;
        at = crossing();
      }
      k += 1;
      roots[k] = i;
      bounds[k] = at;
      bounds[k + 1] = INFINITE;
    }
    k = 0;
    for (let i = 0; i < count; i++) {
      while ((bounds[k + 1] as number) < i) k += 1;
      grid[start + i * step] = (i - root(k)) ** 2 + (samples[root(k)] as number);
    }
  };
  for (let x = 0; x < width; x++) EDT1D(x, width, height);
  for (let y = 0; y < height; y++) EDT1D(y * width, 1, width);
  for (let i = 0; i < grid.length; i++) grid[i] = Math.sqrt(grid[i] as number);
}

/** Turns the coverage of a shape into its distance field: `cutoff` at the outline, falling over `radius` pixels. */
export function distanceField(alpha: Uint8Array, width: number, height: number, radius = 8, cutoff = 0.25): Uint8ClampedArray {
  const outer = Float64Array.from(alpha, (a) => (a === 0 ? INFINITE : Math.max(0, 0.5 - a / 255) ** 2));
  const inner = Float64Array.from(alpha, (a) => (a === 255 ? INFINITE : Math.max(0, a / 255 - 0.5) ** 2));
  EDT(outer, width, height);
  EDT(inner, width, height);
  return Uint8ClampedArray.from(alpha, (_, i) => 255 * (1 - cutoff - ((outer[i] as number) - (inner[i] as number)) / radius));
}
