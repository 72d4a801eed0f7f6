/** Characters without a shape of their own: fillers, joiners and the empty braille cell. */
const invisible = /[\p{Default_Ignorable_Code_Point}\u2800]/gu;

/** Accents without a letter, which hardly anybody sees. */
const lost = /^[\s\p{M}]+/u;

/** What can be seen of a name. Names that look alike are equal here, such as those with full-width letters. */
export const looksOf = (name: string): string => name.normalize('NFKC').replace(invisible, '').replace(lost, '').trimEnd();
