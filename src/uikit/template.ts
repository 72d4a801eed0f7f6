/**
 * Fills in "{name}" and "{name=default}". Values are inserted unchanged: braces in them have no meaning.
 * "{}" and "\{" print as braces.
 */
export function fillTemplate(template: string, values: Readonly<Record<string, string>>): string {
  let result = '';
  let at = 0;
  for (;;) {
    const open = template.indexOf('{', at);
    if (open < 0) break;
    if (template[open - 1] === '\\' && open > at) {
      result += `${template.slice(at, open - 1)}{`;
      at = open + 1;
      continue;
    }
    const close = template.indexOf('}', open);
    if (close < 0) break;
    const tag = template.slice(open + 1, close);
    const equals = tag.indexOf('=');
    const name = equals < 0 ? tag : tag.slice(0, equals);
    const standIn = equals < 0 ? '' : tag.slice(equals + 1);
    result += template.slice(at, open) + (tag === '' ? '{}' : Object.hasOwn(values, name) ? values[name] : standIn);
    at = close + 1;
  }
  return result + template.slice(at);
}
