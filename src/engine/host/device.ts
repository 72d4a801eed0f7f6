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
