import { expect, test } from 'vitest';
import { E_RankType } from './E_Rank';
import { RankCtrl } from './RankCtrl';
import { scoreText } from './rankTypes';

test.each([
  [E_RankType.Stage, 12, '12关'],
  [E_RankType.Dragon, 508_750, '5层87.5%'],
  [E_RankType.Dragon, 1_200_000, '12层0%'],
  [E_RankType.BoosTrial, 32_224_500, '3阶普通 1分15.5秒'],
  [E_RankType.BoosTrial, 41_290_000, '4阶简单 10秒'],
  [E_RankType.BoosTrial, 30_000_000, '3阶简单 5分0秒'],
  [E_RankType.CampBossMember, 1500, '1.50K'],
])('board %i shows a score of %i as %s', (type, score, text) => expect(scoreText(type, score)).toBe(text));

test.each([
  ['a Wednesday', '2026-12-30T10:00', '2027-01-03T23:50'],
  ['the last day', '2027-01-03T23:49:59', '2027-01-03T23:50'],
  ['the ten minutes between two seasons', '2027-01-03T23:50', '2027-01-10T23:50'],
])('end of the season on %s', (_, now, end) =>
  expect(new RankCtrl().getNextSunday2350Timestamp(new Date(now))).toBe(new Date(end).getTime()),
);
