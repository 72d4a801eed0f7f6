import { frames } from '../../screens.fixture';
import { KitButton, type KitCombo, type KitComponent, root } from '../../uikit';

/** Taps a box, and then the text in the list that drops down. */
export function choose(box: KitCombo | undefined, text: string): void {
  box?.fireClick();
  frames(2);
  const panel = (root.children.at(-1) as KitComponent).children[0] as KitComponent;
  const rows = (panel.gC('list') as KitComponent).children;
  rows.find((row) => row instanceof KitButton && row.title === text)?.fireClick();
}
