import { Cfg } from '../../framework';

/** Of the target, on cream. */
const TARGET = '#c4460b';

interface Rank {
  readonly Status: number;
}

/** What can be claimed comes first, what is claimed last. */
export const byState = (a: Rank, b: Rank): number => ((b.Status + 1) % 3) - ((a.Status + 1) % 3);
export const byStateAndId = (a: Rank & { readonly Id: number }, b: Rank & { readonly Id: number }): number => byState(a, b) || a.Id - b.Id;

/** What a task asks for and how far it is, for a rich text: the target stands out. */
export const taskText = (taskType: number, value: number, target: number): string =>
  (Cfg.get('TaskTypeDesc', taskType)?.Desc ?? '')
    .replace('{1}', `[color=${TARGET}]${target}[/color]`)
    .replaceAll('{1}', String(target))
    .replaceAll('{0}', String(value));
