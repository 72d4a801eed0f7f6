export type PropertyValue = string | number | boolean | PropertyValue[] | PropertyList;
/** A dictionary whose entries stand in the order of the file. */
export interface PropertyList {
  [key: string]: PropertyValue;
}

const entities: Record<string, string> = { lt: '<', gt: '>', amp: '&', quot: '"', apos: "'" };
const decode = (text: string): string => text.replace(/&(\w+);/g, (whole, name: string) => entities[name] ?? whole);

/** Reads the property list that describes the frames of a clip. */
export function parsePropertyList(text: string): PropertyList {
  const start = text.indexOf('<plist');
  const tokens = start < 0 ? [] : [...text.slice(text.indexOf('>', start) + 1).matchAll(/<(\/?)(\w+)\s*(\/?)>([^<]*)/g)];
  let at = 0;

  const value = (): PropertyValue => {
    const token = tokens[at++];
    if (!token) throw new Error('property list ends too early');
    const [, , tag, empty, content = ''] = token;
    if (tag === 'true' || tag === 'false') return tag === 'true';
    if (tag === 'dict') return empty ? {} : dictionary();
    if (tag === 'array') return empty ? [] : list();
    if (!empty) at++;
    return tag === 'integer' || tag === 'real' ? Number(content) : decode(content);
  };
  const closes = (tag: string): boolean => {
    const token = tokens[at];
    if (!token) throw new Error(`property list has no end of <${tag}>`);
    if (token[1] !== '/' || token[2] !== tag) return false;
    at++;
    return true;
  };
  const dictionary = (): PropertyList => {
    const entries: PropertyList = {};
    while (!closes('dict')) {
      const key = String(value());
      entries[key] = value();
    }
    return entries;
  };
  const list = (): PropertyValue[] => {
    const items: PropertyValue[] = [];
    while (!closes('array')) items.push(value());
    return items;
  };

  const root = value();
  if (typeof root !== 'object' || Array.isArray(root)) throw new Error('property list is no dictionary');
  return root;
}
