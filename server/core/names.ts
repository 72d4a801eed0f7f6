/** Characters without a shape of their own: fillers, joiners, the empty braille cell, and spaces, some as thin as a hair. */
const invisible = /[\p{Default_Ignorable_Code_Point}\u2800\ufffc\s]/gu;

/** Accents without a letter, which hardly anybody sees. */
const lost = /^\p{M}+/u;

/** What can be seen of a name. Names that look alike are equal here, such as those with full-width letters. */
export const looksOf = (name: string): string => name.normalize('NFKC').replace(invisible, '').replace(lost, '');
