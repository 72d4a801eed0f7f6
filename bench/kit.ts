import { readFileSync } from 'node:fs';
import { step } from '../src/engine';
import { KitComponent, KitList, KitPackage, type KitText, root } from '../src/uikit';
import { type Measure, median } from './measure';

const loadPackage = (name: string): void => {
  const file = new URL(`../build/public/zh_cn/ui/${name}.bin`, import.meta.url);
  KitPackage.add(JSON.parse(readFileSync(file, 'utf8')));
};

/** Fills a row as a screen does: every template text shows the row's index. */
function fill(index: number, row: KitComponent): void {
  for (const child of row.children) {
    if (child instanceof KitComponent) fill(index, child);
    else if ('setVar' in child) (child as KitText).setVar('v', index);
  }
}

export const scrollingList: Measure = {
  name: 'frame of a list of 1,000 rows being scrolled',
  unit: 'ms',
  budget: 2,
  run() {
    loadPackage('Common');
    loadPackage('Rank');
    const list = new KitList();
    list.setSize(700, 900);
    list.cell = 'Rank/RankListItem';
    list.makeScrollable('y');
    list.itemRenderer = (index, row) => fill(index, row as KitComponent);
    root.addChild(list);
    list.setVirtual();
    list.numItems = 1000;
    // Scrolls fast enough for a new row in every frame.
    let place = 0;
    const time = median(() => {
      place = (place + 150) % 100_000;
      list.scroller?.moveTo(0, place);
      step(1 / 60);
    });
    list.dispose();
    return time;
  },
};

export const openingDialog: Measure = {
  name: 'dialog with 80 objects: building and first frame',
  unit: 'ms',
  // Half the budget for opening a screen; the rest is for texts and pictures.
  budget: 25,
  run() {
    for (const name of ['Common', 'System']) loadPackage(name);
    return median(
      () => {
        const dialog = KitPackage.create('System', 'UserDlg');
        if (dialog) root.addChild(dialog);
        step(1 / 60);
      },
      { runs: 100, prepare: () => root.removeChildren(true) },
    );
  },
};
