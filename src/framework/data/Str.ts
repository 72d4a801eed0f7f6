import { fillTemplate } from '../../uikit';
import { formatStr } from './formatStr';

const DIGITS = '零一二三四五六七八九';
const LARGE: [number, string][] = [
  [1e8, '亿'],
  [1e4, '万'],
];
const UNITS: [number, string][] = [...LARGE, [1000, '千'], [100, '百'], [10, '十']];

function chinese(num: number): string {
  const unit = UNITS.find(([size]) => num >= size);
  if (!unit) return DIGITS.charAt(num);
  const [size, name] = unit;
  const rest = num % size;
  const gap = rest > 0 && rest < size / 10 ? '零' : '';
  return chinese(Math.floor(num / size)) + name + gap + (rest ? chinese(rest) : '');
}

/** Functions for texts. */
export const Str = {
  formatStr,

  /** Fills in "{name=default}" from a record. "{}" stays, and "\\{" becomes a plain brace. */
  parseTemplate(input: string, values: Readonly<Record<string, unknown>>): string {
    const present = Object.entries(values).filter(([, value]) => value !== undefined && value !== null);
    return fillTemplate(input, Object.fromEntries(present.map(([name, value]) => [name, String(value)])));
  },

  /** 1234567 → "1,234,567". */
  num2money(str: string | number): string {
    return String(str).replace(/\B(?=(\d{3})+$)/g, ',');
  },

  /** Short form of a number without its sign: 42,345 is "4.2万". Always rounded down. */
  brief(num: number): string {
    const size = Math.floor(Math.abs(num));
    for (const [unit, name] of LARGE) {
      if (size < unit) continue;
      const share = size / unit;
      return `${share < 100 ? Math.floor(share * 10) / 10 : Math.floor(share)}${name}`;
    }
    return String(size);
  },

  /** 12 → "十二". */
  num2Chinese(num: number): string {
    return chinese(num).replace(/^一十/, '十');
  },
};
