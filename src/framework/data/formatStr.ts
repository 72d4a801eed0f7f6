/** Fills "{0}", "{1}" …, each once. */
export const formatStr = (str: string, ...args: (string | number)[]): string =>
  args.reduce<string>((text, arg, i) => text.replace(`{${i}}`, () => String(arg)), str);
