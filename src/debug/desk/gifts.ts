import { Cfg, fm } from '../../framework';

const grant = (rows: readonly { Id: number }[]): void => fm.itemCtrl.addItems(rows.map(({ Id }) => [Id, 1]));

/** Equipment of the first stage, of every slot and quality. */
export const initEquips = (): void => grant(Cfg.allArr('Equipment').filter(({ Stage }) => Stage === 1));

/** All gems twice, and ten of one kind to merge. */
export function initGems(): void {
  const gems = Cfg.allArr('Rune');
  grant([...gems, ...Array(10).fill(gems[0]), ...gems]);
}

export function initItems(): void {
  initEquips();
  initGems();
}
