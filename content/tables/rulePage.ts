import { int, table, text } from './columns';

/** A table with only one row: the rules that players read about a feature. */
export const rulePage = (name: string, ...lines: string[]) => table(name, { Id: int, Rule: text }, [{ Id: 1, Rule: lines.join('\n') }]);
