const GOOD = '#0d9132';
const BAD = '#fa3e3e';

const painted = (text: string, color: string): string => `[color=${color}]${text}[/color]`;
const plain = (text: string): string => text;

/** Replaces the placeholders of a description: "{5%}" becomes "+5%", "{=50}" becomes "50". */
function writeEntry(text: string, paint: (text: string, color: string) => string): string {
  return text.replace(/\{([^}]+)\}/g, (_, content: string) => {
    if (content.includes('=')) return paint(content.replace('=', ''), GOOD);
    const percent = content.includes('%') ? '%' : '';
    const value = content.replace('%', '');
    const number = Number(value);
    if (Number.isNaN(number) || !value.trim()) return paint(content, GOOD);
    return number > 0 ? paint(`+${number}${percent}`, GOOD) : paint(`${number}${percent}`, BAD);
  });
}

/** For rich texts: increases in green, decreases in red. */
export const formatEntry = (text: string): string => writeEntry(text, painted);
export const formatEntryWithouColor = (text: string): string => writeEntry(text, plain);

/** For the entries of a core: placeholders stay as written, in red. */
export const formatCoreEntry = (text: string, color = '#ff1f1f'): string =>
  text.replace(/\{([^}]+)\}/g, (_, content: string) => painted(content, color));
/** Like `formatCoreEntry`. Stronger entries (`better`) have another colour. */
export const formatCoreEntry2 = (text: string, better: boolean): string => formatCoreEntry(text, better ? '#b5480a' : '#0c6ca6');
