/** `UseReplace` of a star that another item pays for. */
export const replaced = 1;

/** Testers have companions and weapons at different stars, and one still to activate; never the one in use. */
export function varyStars(stars: Record<number, number>, used: number): void {
  const ids = Object.keys(stars).map(Number);
  ids.forEach((id, i) => {
    stars[id] = 3 - i;
  });
  const last = ids.at(-1);
  if (last && last !== used) delete stars[last];
}
