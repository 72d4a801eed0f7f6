import { beforeEach, expect, test, vi } from 'vitest';
import { E_PrivilegeType } from '../../../content/enums';
import { E_GlobalConfigKey } from '../../../content/vocabulary';
import type { PrivilegeStatus } from '../../auto/messages';
import { DATE, fm } from '../../framework';
import { answers, frames, NOW, open, sent, tap, useScreens } from '../../screens.fixture';
import type { KitText } from '../../uikit';
import { setting, settings } from '../shared/settings';
import type { UIFoodListItem } from './view/UIFoodListItem';
import type { UIFoodView } from './view/UIFoodView';

import.meta.glob('./view/*.ts', { eager: true });

useScreens('Island');

const food = (CreateTime: number) => ({ CreateTime, FoodValue: 5 });
const serve = (...FoodList: ReturnType<typeof food>[]): void => {
  answers['island.canteen'] = { FoodList };
};
const row = (view: UIFoodView, index: number) => view.list_food.children[index] as UIFoodListItem;
const lines = (view: UIFoodView): string[] => view.list.map((_, i) => (row(view, i).lbl_time as KitText).text);

beforeEach(() => serve());

// Food is ready at 8, 12, 18 and 21 o'clock.
test.each([
  ['07:59', 0, 8],
  ['12:00', 0, 18],
  ['12:30', 0, 18],
  ['21:05', 1, 8],
])('at %s the next food comes %i days later at %i', (time, days, hour) => {
  vi.setSystemTime(new Date(`2026-03-04T${time}:00`));
  const view = open('UI_FoodView');
  expect(view.list.map(({ CreateTime }) => CreateTime * 1000)).toEqual([DATE.todayZero + (days * 24 + hour) * 3_600_000]);
  tap(row(view, 0), 'btn_buy');
  tap(view, 'btn_get');
  expect(sent).toEqual([['island.canteen', null]]);
});

test("the foods' hours are those of the server, which may be in another time zone", () => {
  vi.setSystemTime(new Date('2026-03-04T09:00:00'));
  const hour = 3600;
  // The server is seven and a half hours ahead: it is 16:30 there.
  fm.SystemCtrl.midnight = (DATE.sec + 7.5 * hour) * 1000;
  serve(food(DATE.sec - 4.5 * hour));
  const view = open('UI_FoodView');
  expect(lines(view)[1]).toBe('01:30:00后送达');
  expect([0, 1].map((i) => row(view, i).ctrl_meal.selectedIndex)).toEqual([1, 2]);
});

test('ready foods show when they expire, and can be claimed singly or all at once', () => {
  const day = 86_400;
  serve(food(NOW - day + 3600 + 61), food(NOW - 60), food(NOW));
  const view = open('UI_FoodView');
  expect(lines(view).slice(0, 3)).toEqual(['0天1小时1分钟后过期', '0天23小时59分钟后过期', '1天0小时0分钟后过期']);
  expect(view.lbl_progress.text).toBe(`食物 3/${setting(E_GlobalConfigKey.CanteenFoodMax)}`);
  sent.length = 0;
  answers['island.get.food'] = {};
  tap(row(view, 1), 'btn_buy');
  tap(view, 'btn_get');
  const list = ['island.canteen', null];
  expect(sent).toEqual([['island.get.food', { CreateTime: NOW - 60 }], list, ['island.get.food', { CreateTime: 1 }], list]);
  expect(fm.canteenCtrl.foods).toHaveLength(3);
});

test('a food that becomes ready appears while the screen is open', () => {
  serve(food(NOW + 2));
  const view = open('UI_FoodView');
  expect(lines(view)[0]).toBe('00:00:02后送达');
  sent.length = 0;
  frames(5, 1);
  expect(sent).toEqual([['island.canteen', null]]);
  expect(row(view, 0).ctrl_unlock.selectedIndex).toBe(1);
});

test('with a month card stamina comes back faster', () => {
  const { canteenCtrl, rechargeCtrl } = fm;
  canteenCtrl.SC_VitPush({ Power: 5, MaxPower: 40, LastVitRefreshTime: NOW, ChangeReason: 0 });
  const seconds = () => canteenCtrl.getPowerInfo().nextTime - NOW;
  const before = seconds();
  const PrivilegeContent = [{ PrivilegeType: E_PrivilegeType.PhysicalRecoveryChange, PrivilegeValue: 480 }];
  rechargeCtrl.previlegeInfo.set(1, { PrivilegeEndTime: NOW + 60, PrivilegeContent } as PrivilegeStatus);
  expect([before, seconds()]).toEqual([settings(E_GlobalConfigKey.PowerRestoreDuration)[1], 480]);
});

test('stamina that is spent comes back, a point at a time', () => {
  const { canteenCtrl } = fm;
  canteenCtrl.SC_VitPush({ Power: 5, MaxPower: 40, LastVitRefreshTime: NOW, ChangeReason: 0 });
  const { cur, max, nextTime } = canteenCtrl.getPowerInfo();
  const later = [-1, 0].map((seconds) => {
    vi.setSystemTime((nextTime + seconds) * 1000);
    return canteenCtrl.getPowerInfo().cur;
  });
  expect([cur, max, later]).toEqual([5, 40, [5, 6]]);
});
