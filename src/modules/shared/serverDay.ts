import { DATE, fm } from '../../framework';

const { Day } = DATE.TimeConst;

/** Milliseconds by which the server's time of day is ahead of the device's, which may be in another time zone. */
function ahead(): number {
  const { midnight } = fm.SystemCtrl;
  if (!Number.isFinite(midnight)) return 0;
  const behind = midnight - new Date(midnight).setHours(0, 0, 0, 0);
  return behind > Day / 2 ? Day - behind : -behind;
}

/** The hour of the server's day at a time in milliseconds. */
export const serverHour = (time = DATE.now): number => new Date(time + ahead()).getHours();

/** When the server's clock shows this hour and minute, `days` after today, in milliseconds. */
export function serverTime(hour: number, minute = 0, days = 0): number {
  const today = new Date(DATE.now + ahead());
  return new Date(today.getFullYear(), today.getMonth(), today.getDate() + days, hour, minute).getTime() - ahead();
}
