/** A text as editors store it: pieces in order, each with its look. */
interface RichText {
  ops: readonly {
    insert: string | { image?: string };
    attributes?: { bold?: boolean; color?: string; link?: string };
  }[];
}

/** Writes an editor's text in the markup of rich texts. */
export function jsonToUBB({ ops }: RichText): string {
  const parts = ops.map(({ insert, attributes: { bold, color, link } = {} }) => {
    if (typeof insert !== 'string') return insert.image ? `[img]${insert.image}[/img]` : '';
    let text = bold ? `[b]${insert}[/b]` : insert;
    if (color) text = `[color=${color}]${text}[/color]`;
    return link ? `[url=${link}]${text}[/url]` : text;
  });
  return parts.join('');
}

/** The address of the first link. */
export const parseUBBLink = (text: string): string | undefined => /\[url=([^\]]*)\]/.exec(text)?.[1];
