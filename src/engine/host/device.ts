/** Copies a text to the clipboard, tabs and line breaks included. Works only during a touch event. */
export async function copyText(text: string): Promise<boolean> {
  if (typeof document === 'undefined') return false;
  try {
    await navigator.clipboard.writeText(text);
    return true;
  } catch {
    // Pages without HTTPS have no clipboard of their own.
    const field = document.createElement('textarea');
    field.value = text;
    field.style.cssText = 'position:fixed;opacity:0';
    document.body.append(field);
    field.select();
    const copied = document.execCommand('copy');
    field.remove();
    return copied;
  }
}

/** Address of the page, with its parameters; empty where there is none. */
export const pageAddress = (): string => (typeof location === 'undefined' ? '' : location.href);

const STAY = 'stay';
/** Width of the screen's edges from which a swipe goes back, in pixels. */
const EDGE = 30;
let isStaying = false;

/**
 * Whether the browser's back button stays on the page. On phones a swipe from the edge of the screen counts as this button, too,
 * as a thumb does that steers.
 */
export function stayOnPage(stay: boolean): void {
  isStaying = stay;
  if (typeof history === 'undefined') return;
  const hasEntry = history.state === STAY;
  if (stay && !hasEntry) history.pushState(STAY, '');
  // Otherwise the next press of the button would only take this entry back.
  if (!stay && hasEntry) history.back();
}
// The entry outlasts a reload.
stayOnPage(false);

globalThis.addEventListener?.('popstate', () => {
  if (isStaying) history.forward();
});

// Safari then leaves the finger to the page. Elsewhere the system takes it.
const keepFinger = (event: TouchEvent): void => {
  const x = event.changedTouches[0]?.clientX ?? EDGE;
  if (isStaying && event.cancelable && (x < EDGE || x > innerWidth - EDGE)) event.preventDefault();
};
globalThis.addEventListener?.('touchstart', keepFinger, { passive: false });
