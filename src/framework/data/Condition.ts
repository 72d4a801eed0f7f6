type Entry = Record<string, unknown>;
/** A number, a text with a number, or a limit for the member `key`. */
type Limit = number | string | { key: string; value: number | string };

function readLimit(limit: Limit): { key?: string; value: number } {
  if (typeof limit === 'object' && limit && 'key' in limit) return { key: limit.key, value: Number(limit.value) };
  const value = typeof limit === 'object' ? Number.NaN : Number(limit);
  if (!Number.isNaN(value)) return { value };
  console.warn('对比条件格式错误:', limit);
  return { value: 0 };
}

const read = (element: unknown, key?: string): number => Number(key === undefined ? element : (element as Entry)[key]);

/** Creates conditions for filters. The limits themselves are included. */
export const Condition = {
  more(limit: Limit): (element: unknown) => boolean {
    const { key, value } = readLimit(limit);
    return (element) => read(element, key) >= value;
  },

  less(limit: Limit): (element: unknown) => boolean {
    const { key, value } = readLimit(limit);
    return (element) => read(element, key) <= value;
  },

  between({ key, min, max }: { key?: string; min: number | string; max: number | string }): (element: unknown) => boolean {
    return (element) => read(element, key) >= Number(min) && read(element, key) <= Number(max);
  },

  uint8ArrayToBase64(bytes: Uint8Array): string {
    let text = '';
    for (const byte of bytes) text += String.fromCharCode(byte);
    return btoa(text);
  },

  base64ToUint8Array(text: string): Uint8Array {
    return Uint8Array.from(atob(text), (char) => char.charCodeAt(0));
  },
};
