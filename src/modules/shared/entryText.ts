const GOOD = '#0d9132';
const BAD = '#fa3e3e';

const painted = (text: string, color: string): string => `[color=${color}]${text}[/color]`;
const plain = (text: string): string => text;

/** Writes out the placeholders of a description: "{5%}" is "+5%", "{=50}" stays "50". */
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

/** For rich texts: gains in green, losses in red. */
export const formatEntry = (text: string): string => writeEntry(text, painted);
/** What a core's level opens: marks stand as they are, those of the stronger entries in another colour. */
export const formatCoreEntry2 = (text: string, better: boolean): string =>
  text.replace(/\{([^}]+)\}/g, (_, content: string) => painted(content, better ? '#f26b1a' : '#129ce3'));
export const formatEntryWithouColor = (text: string): string => writeEntry(text, plain);
