import { readdirSync, readFileSync } from 'node:fs';
import { describe, expect, test, vi } from 'vitest';
import { FunctionEnabled } from '../../../content/tables/FunctionEnabled';
import { Guide } from '../../../content/tables/Guide';
import { binders } from '../../auto/binders';
import { UI_MainPage } from '../../auto/Main/UI_MainPage';
import type { SCMainScene } from '../../auto/messages';
import { Global } from '../../boot/Global';
import { hitTest, screen, step } from '../../engine';
import { Graphics } from '../../engine/core/pixi';
import { Cfg, fm, LayerType, setup, uiMgr } from '../../framework';
import { Server } from '../../network';
import { KitComponent, KitList, KitObject, KitPackage, type PackageData } from '../../uikit';
import '../shared/UICtrl';
import { E_GuideTriggerType } from './E_Guide';
import './GuideCtrl';
import { ParamCollector } from './ParamCollector';
import { UIGuide } from './view/UIGuide';
import './view/UIGuideMask';
import './view/UIChat';
import { walk } from './walk';

const PACKAGES = 'build/public/zh_cn/ui';
const follow = (from: KitObject, path: readonly string[]): KitObject | null => walk(from, new ParamCollector(path));
const HOME = ['UI_MainPage', 'UI_MainMenu'];

describe('steps of the guide', () => {
  const steps = new Map(Guide.rows.map((row) => [row.Id, row]));
  const faults = (check: (row: (typeof Guide.rows)[number]) => (string | false | undefined)[]): string[] =>
    Guide.rows.flatMap((row) => check(row).flatMap((fault) => (fault ? [`${row.Id}: ${fault}`] : [])));

  test('point to objects that a player can tap', () => {
    uiMgr.addBinders(binders);
    for (const file of readdirSync(PACKAGES).filter((name) => name.endsWith('.bin'))) {
      KitPackage.add(JSON.parse(readFileSync(`${PACKAGES}/${file}`, 'utf8')) as PackageData);
    }
    const find = (layer: string, path: readonly string[]): KitObject | null | undefined => {
      const view = binders.find((binder) => binder.getCLS_NAME() === layer)?.createInstance();
      const cell = path.findIndex((name) => name === '-1' || name === '0');
      if (!view || cell < 0) return view && follow(view, path);
      // The cells of lists come with data, so an empty sample cell is checked instead.
      const list = follow(view, path.slice(0, cell));
      const [owner = '', name = ''] = (list instanceof KitList && list.cell?.split('/')) || [];
      const sample = KitPackage.create(owner, name);
      return sample && follow(sample, path.slice(cell + (path[cell] === '0' ? 1 : 3)));
    };
    expect(
      faults(({ Tray, Layer = '', Comps = [], ClickType = 0 }) => [
        !find(Layer, Comps) && `nothing at ${Layer} ${Comps.join(' ')}`,
        !Object.values<string | undefined>(LayerType).includes(Tray) && `unknown layer ${Tray}`,
        ClickType !== 0 && ClickType !== 1 && `ClickType ${ClickType} locks the player`,
      ]),
    ).toEqual([]);
  });

  test('lead to each other, and can be continued at the next login', () => {
    const reachable = (id: number): boolean => HOME.includes(steps.get(id)?.Layer ?? '');
    expect(
      faults(({ Id, TriggerType, Record = 0, NextId = 0, Jump }) => [
        NextId > 0 && !steps.has(NextId) && `no step ${NextId}`,
        Record > 0 && !reachable(Record) && `${Record} is not on the home page`,
        TriggerType && !reachable(Id) && 'begins away from the home page',
        Record < 0 && 'counts as finished before the tap',
        TriggerType && Boolean(Jump) && 'a first step cannot jump',
      ]),
    ).toEqual([]);
  });

  test('return to the guide that the same stage has started before', () => {
    const startedBy = (type: E_GuideTriggerType, value: number) =>
      Guide.rows.findLast((row) => row.TriggerType?.join() === `${type},${value}`);
    const leadsTo = (from: number, to: number, left = 20): boolean =>
      from === to || (left > 0 && leadsTo(steps.get(from)?.NextId ?? 0, to, left - 1));
    for (const { Id, IsPopup, UnlockType = [] } of FunctionEnabled.rows) {
      const stage = UnlockType.find(([kind]) => kind === 1)?.[1] ?? 0;
      const before = startedBy(E_GuideTriggerType.MissionComplete, stage);
      const after = IsPopup && startedBy(E_GuideTriggerType.OpenId, Id);
      if (before && after) expect(leadsTo(after.Id, before.Id), `${after.Id} takes the place of ${before.Id}`).toBe(true);
    }
  });
});

test('a path can name an item of a list by its number or by its data', () => {
  const list = new KitList();
  const cells = [6, 9].map((Group) => Object.assign(new KitComponent(), { uiData: { Group } }));
  for (const cell of cells) list.addChild(cell);
  const button = new KitComponent();
  cells[1]?.addChild(button);
  expect(follow(list, ['0'])).toBe(cells[0]);
  expect(follow(list, ['-1', 'Group', '9', '-2'])).toBe(button);
  expect(follow(list, ['-1', 'Group', '7', '-2'])).toBe(null);
});

test('the server stores the step with which the next login continues', () => {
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
  // Expected: [active step, saved steps …]
  expect(after(() => guideCtrl.trigger(E_GuideTriggerType.MissionComplete, 4))).toEqual([-1]);
  expect(after(() => guideCtrl.trigger(E_GuideTriggerType.MissionComplete, 5))).toEqual([2, 2]);
  expect(after(() => guideCtrl.next())).toEqual([3, 3]);
  expect(after(() => guideCtrl.startGuide(99))).toEqual([3]);
  expect(after(() => guideCtrl.next())).toEqual([-1, -1]);
  expect(uiCtrl.tryOpenFirstRecharge).toBe(true);
  expect(after(() => guideCtrl.startGuide(1))).toEqual([1]);
  expect(after(() => guideCtrl.next())).toEqual([1]);

  // At the next login it goes on, but not when a page only renews its data.
  const login = (GuideId: number, isRenewed: boolean) => () => guideCtrl.takeSnapshot({ GuideId } as SCMainScene, isRenewed);
  expect(after(login(3, false))).toEqual([3, 3]);
  expect(after(login(2, true))).toEqual([3]);
  expect(after(login(-1, false))).toEqual([-1]);
  guideCtrl.startGuide(1);

  Global.config.HIDE_GUIDE = true;
  expect(after(() => guideCtrl.trigger(E_GuideTriggerType.MissionComplete, 5))).toEqual([1, 2]);
  Global.config.HIDE_GUIDE = false;
});

test('only the target of a step can be tapped', () => {
  const target = { Tray: LayerType.base, Layer: 'UI_MainPage', IsForce: 1, Chat: '', Record: 0, Jump: 0, EndOprate: 0, TriggerType: [] };
  const play = { ...target, Comps: ['MainView', 'btn_play'] };
  const task = { ...target, Comps: ['MainView', 'task'] };
  const rows = [
    { ...play, Id: 1, ClickType: 0, NextId: 2, Chat: '出发吧' },
    { ...task, Id: 2, ClickType: 1, NextId: 3 },
    { ...task, Id: 3, ClickType: 0, NextId: -1 },
    { ...play, Id: 4, ClickType: 0, NextId: -1 },
    { ...play, Id: 5, ClickType: 0, NextId: 0 },
    { ...task, Id: 6, Comps: ['MainView', 'task', 'btn_get'], ElseId: 4 },
    { ...target, Comps: ['MainView', 'btn_more'], Id: 7, ClickType: 0, NextId: -1, Chat: '更多' },
    { ...play, Id: 8, ClickType: 0, NextId: -1, ElseId: 4 },
  ];
  Cfg.loadJson({ Guide: rows });
  const { guideCtrl } = fm;
  guideCtrl.startGuide(-1);
  uiMgr.init();
  const page = UI_MainPage.createInstance();
  page.trayName = LayerType.base;
  const overlay = UIGuide.createInstance();
  uiMgr.getTray(LayerType.base)?.set(page);
  uiMgr.getTray(LayerType.guide)?.set(overlay);

  const { btn_play, btn_more } = page.MainView;
  const strip = page.MainView.task;
  const heard: string[] = [];
  btn_play.onClick(() => heard.push('play'));
  btn_more.onClick(() => heard.push('more'));
  strip.onClick(() => {
    heard.push('task');
    guideCtrl.startGuide(4);
  });
  /** Taps the middle of an object when the guide has appeared. Returns the buttons that were clicked, then the active step. */
  const tap = (object: KitObject): unknown[] => {
    heard.length = 0;
    for (let i = 0; i < 32; i++) step(1 / 60);
    const { x, y } = object.localToGlobal(object.width / 2, object.height / 2);
    const hit = hitTest(x, screen.height - y)?.touchRule;
    if (hit instanceof KitObject) hit.fireClick();
    return [...heard, guideCtrl._guideId];
  };
  expect(tap(btn_more)).toEqual(['more', -1]);
  guideCtrl.startGuide(1);
  expect(tap(btn_more)).toEqual([1]);
  // Soon everything but the target is dark.
  for (let i = 0; i < 30; i++) step(1 / 60);
  const mask = overlay.guideMask;
  const sheet = mask.node.children.find((child): child is Graphics => child instanceof Graphics);
  const { x, y } = mask.uiData.pos;
  expect([overlay.selected, overlay.froceArrow].map((mark) => [mark.x, mark.y])).toEqual([
    [x, y],
    [x, y],
  ]);
  expect(sheet?.alpha).toBe(1);
  const isDark = (dx: number, dy: number) => sheet?.containsPoint({ x: x + dx, y: y + dy });
  const [beside, below] = [mask.uiData.size.width / 2 + 20, mask.uiData.size.height / 2 + 20];
  for (const distance of [1, 5])
    expect([
      isDark(0, 0),
      isDark(0, -distance * below),
      isDark(0, distance * below),
      isDark(-distance * beside, 0),
      isDark(distance * beside, 0),
    ]).toEqual([false, true, true, true, true]);
  const { chat } = overlay;
  expect([chat.isShown, chat.lbl_info.text, chat.y + chat.height < y || chat.y > y]).toEqual([true, '出发吧', true]);
  expect([overlay.selected.width, overlay.selected.height]).toEqual([btn_play.width, btn_play.height]);
  // There is room for the hand below the target.
  expect(overlay.froceArrow.scaleY).toBe(1);
  expect(tap(btn_play)).toEqual(['play', 2]);
  // What the tap opens may be about to cover the next target, however late the answer comes.
  fm.uiCtrl.loadInc();
  for (let i = 0; i < 60; i++) step(1 / 60);
  expect(overlay.ctrl_guide.selectedIndex).toBe(0);
  fm.uiCtrl.loadDec();
  expect(tap(btn_play)).toEqual([2]);
  // This step has no tip.
  expect([overlay.ctrl_guide.selectedIndex, chat.isShown]).toEqual([1, false]);
  expect(tap(strip)).toEqual([3]);
  // The target itself starts another guide, which stays active.
  expect(tap(strip)).toEqual(['task', 4]);
  expect(tap(btn_play)).toEqual(['play', -1]);
  expect(tap(btn_more)).toEqual(['more', -1]);
  // Only a won battle ends this step: after the tap on its target other buttons work, too.
  guideCtrl.startGuide(5);
  expect(tap(btn_more)).toEqual([5]);
  expect(tap(btn_play)).toEqual(['play', 5]);
  expect(tap(btn_more)).toEqual(['more', 5]);
  guideCtrl.startGuide(4);
  expect(tap(btn_more)).toEqual([4]);
  // There is no reward to claim, so the guide goes on without this step, but not at once.
  guideCtrl.startGuide(6);
  expect(tap(btn_more)).toEqual(['more', 6]);
  for (let i = 0; i < 60; i++) step(1 / 60);
  expect(tap(btn_more)).toEqual([4]);
  // Here there is something to tap, so the guide waits for the player. Afterwards it has ended.
  guideCtrl.startGuide(8);
  for (let i = 0; i < 60; i++) step(1 / 60);
  expect(tap(btn_more)).toEqual([8]);
  expect(tap(btn_play)).toEqual(['play', -1]);
  for (let i = 0; i < 60; i++) step(1 / 60);
  expect(tap(btn_more)).toEqual(['more', -1]);
  // The tip stands below a target at the top, and above one at the bottom. There the hand has no room below it.
  guideCtrl.startGuide(7);
  expect(tap(btn_play)).toEqual([7]);
  expect([chat.y > btn_more.y + btn_more.height, overlay.froceArrow.scaleY]).toEqual([true, 1]);
  btn_more.y = page.height - btn_more.height;
  step(1 / 60);
  expect([chat.y + chat.height < btn_more.y, overlay.froceArrow.scaleY]).toEqual([true, -1]);
  guideCtrl.startGuide(4);
  // A tab whose page is already open is not shown.
  btn_play.selected = true;
  expect(tap(btn_more)).toEqual(['more', -1]);
  btn_play.selected = false;
  // The home page opens with this step, but its dialogs are still to come.
  guideCtrl.startGuide(4);
  const next = UIGuide.createInstance();
  uiMgr.getTray(LayerType.guide)?.set(next);
  expect(next.ctrl_guide.selectedIndex).toBe(0);
});
