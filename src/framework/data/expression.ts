const GROUP = /\(([^()]*)\)/;

/** Value of "true" and "false" joined by "&&" and "||", with parentheses. */
function isTrue(expression: string): boolean {
  let rest = expression.replace(/\s/g, '');
  while (GROUP.test(rest)) rest = rest.replace(GROUP, (_, inner: string) => String(isTrue(inner)));
  return rest.split('||').some((side) => side.split('&&').every((term) => term === 'true'));
}

/** Whether the value passes an expression over the conditions: "{0}&&({1}||{2})". */
export function passes<T>(value: T, expression: string, conditions: readonly ((value: T) => boolean)[]): boolean {
  return isTrue(conditions.reduce((text, condition, i) => text.replace(`{${i}}`, String(condition(value))), expression));
}
