/** The element with the frames per second, in a corner of the page; null while hidden. */
let sign: HTMLElement | null = null;

function count(): void {
  let pictures = 0;
  let since = performance.now();
  const next = (now: number): void => {
    if (!sign) return;
    pictures += 1;
    if (now - since >= 500) {
      sign.textContent = `${Math.round((pictures * 1000) / (now - since))} FPS`;
      pictures = 0;
      since = now;
    }
    requestAnimationFrame(next);
  };
  requestAnimationFrame(next);
}

export const frameRate = {
  get isShown(): boolean {
    return sign !== null;
  },

  set isShown(on: boolean) {
    if (on === this.isShown) return;
    sign?.remove();
    sign = on ? document.createElement('div') : null;
    if (!sign) return;
    sign.style.cssText =
      'position:fixed;left:4px;bottom:4px;padding:2px 6px;font:14px monospace;color:#fff;background:#000a;pointer-events:none';
    document.body.append(sign);
    count();
  },
};
