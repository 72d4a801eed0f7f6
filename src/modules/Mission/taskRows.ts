import { Cfg } from '../../framework';

/** Colour of the target number on a cream background. */
const TARGET = '#b03f09';

interface Rank {
  readonly Status: number;
}

/** Sorts claimable tasks to the top and claimed ones to the end. */
export const byState = (a: Rank, b: Rank): number => ((b.Status + 1) % 3) - ((a.Status + 1) % 3);
export const byStateAndId = (a: Rank & { readonly Id: number }, b: Rank & { readonly Id: number }): number => byState(a, b) || a.Id - b.Id;

/** Description of a task with its progress, as rich text. The target is coloured. */
export const taskText = (taskType: number, value: number, target: number): string =>
  (Cfg.get('TaskTypeDesc', taskType)?.Desc ?? '')
    .replace('{1}', `[color=${TARGET}]${target}[/color]`)
    .replaceAll('{1}', String(target))
    .replaceAll('{0}', String(value));
