import { readdirSync, readFileSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import { Guide } from '../../../content/tables/Guide';
import { binders } from '../../auto/binders';
import { Global } from '../../boot/Global';
import { Cfg, fm, LayerType, setup, uiMgr } from '../../framework';
import { Server } from '../../network';
import { KitComponent, KitList, KitPackage, type PackageData } from '../../uikit';
import '../shared/UICtrl';
import { E_GuideTriggerType } from './E_Guide';
import './GuideCtrl';
import { walk } from './walk';

const PACKAGES = 'build/public/zh_cn/ui';

test('every step points at something that a player can tap', () => {
  uiMgr.addBinders(binders);
  for (const file of readdirSync(PACKAGES).filter((name) => name.endsWith('.bin'))) {
    KitPackage.add(JSON.parse(readFileSync(`${PACKAGES}/${file}`, 'utf8')) as PackageData);
  }
  const faults: string[] = [];
  for (const { Id, Tray, Layer, Comps = [], NextId = 0, ClickType = 0 } of Guide.rows) {
    const view = binders.find((binder) => binder.getCLS_NAME() === Layer)?.createInstance();
    // Cells come with the game's data: the path is followed as far as their list.
    const cell = Comps.indexOf('-1');
    const target = view && walk(view, cell < 0 ? Comps : Comps.slice(0, cell));
    if (!target || (cell >= 0 && !(target instanceof KitList))) faults.push(`${Id}: ${Layer} ${Comps.join(' ')}`);
    if (!Object.values(LayerType).includes(Tray as LayerType)) faults.push(`${Id}: layer ${Tray}`);
    if (ClickType !== 0 && ClickType !== 1) faults.push(`${Id}: ClickType ${ClickType} locks the player`);
    if (NextId > 0 && !Guide.rows.some((row) => row.Id === NextId)) faults.push(`${Id}: NextId ${NextId}`);
  }
  expect(faults).toEqual([]);
});

test('a path leads into lists by item and by what a cell shows', () => {
  const list = new KitList();
  const cells = [6, 9].map((Group) => Object.assign(new KitComponent(), { uiData: { Group } }));
  for (const cell of cells) list.addChild(cell);
  const button = new KitComponent();
  cells[1]?.addChild(button);
  expect(walk(list, ['0'])).toBe(cells[0]);
  expect(walk(list, ['-1', 'Group', '9', '-2'])).toBe(button);
  expect(walk(list, ['-1', 'Group', '7', '-2'])).toBe(null);
});

test('the server is told where to go on after the next login', () => {
  setup.showLog = false;
  const saved: unknown[] = [];
  vi.spyOn(Server, 'request').mockImplementation((_, body) => saved.push(Object.values(body ?? {})[0]));
  const row = { TriggerType: [], Record: 0, NextId: 0, Jump: 0, EndOprate: 0 };
  const rows = [
    { ...row, Id: 1, TriggerType: [2, 5] },
    { ...row, Id: 2, TriggerType: [2, 5], NextId: 3 },
    { ...row, Id: 3, Record: 3, NextId: -1, EndOprate: 1 },
  ];
  Cfg.loadJson({ Guide: rows });
  const { guideCtrl, uiCtrl } = fm;
  const after = (act: () => void): unknown[] => {
    saved.length = 0;
    act();
    return [guideCtrl._guideId, ...saved];
  };
  // [active step, what was saved]
  expect(after(() => guideCtrl.trigger(E_GuideTriggerType.MissionComplete, 4))).toEqual([-1]);
  expect(after(() => guideCtrl.trigger(E_GuideTriggerType.MissionComplete, 5))).toEqual([2, 2]);
  expect(after(() => guideCtrl.next())).toEqual([3, 3]);
  expect(after(() => guideCtrl.startGuide(99))).toEqual([3]);
  expect(after(() => guideCtrl.next())).toEqual([-1, -1]);
  expect(uiCtrl.tryOpenFirstRecharge).toBe(true);
  expect(after(() => guideCtrl.startGuide(1))).toEqual([1]);
  expect(after(() => guideCtrl.next())).toEqual([1]);

  Global.config.HIDE_GUIDE = true;
  expect(after(() => guideCtrl.trigger(E_GuideTriggerType.MissionComplete, 5))).toEqual([1, 2]);
  Global.config.HIDE_GUIDE = false;
});
