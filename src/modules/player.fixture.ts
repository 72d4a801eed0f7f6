import { beforeEach, vi } from 'vitest';
import { Msg_Protocol, Msg_Push_Protocol } from '../../content/proto/routes';
import { E_CampPosition, E_ItemId } from '../../content/vocabulary';
import { daysLater, numberOf } from '../../server/core/clock';
import { Task } from '../../server/core/codes';
import { count } from '../../server/core/counters';
import { newMember } from '../../server/core/Guild';
import { sendMail } from '../../server/core/mail';
import { readTables, rows } from '../../server/core/tables';
import { grown, newcomer } from '../../server/people';
import { daily, due } from '../../server/rules';
import { Solo } from '../../server/tests/Solo';
import type { ActivityInfo } from '../auto/messages';
import { readBuilt } from '../content.fixture';
import { DATE, facade, fm, type Screens, uiMgr } from '../framework';
import { parseSchema, Server } from '../network';
import { asSent, findType } from '../network/records';
import { pushListen } from '../network/serverPush';
import { frames, opened, settle } from '../screens.fixture';
import { KitComponent, type KitObject } from '../uikit';

const schema = parseSchema(readBuilt('/bundle/protos/Proto.txt').toString());
const answerTypes = new Map<string, string>(
  [...Object.values(Msg_Protocol), ...Object.values(Msg_Push_Protocol)].map((entry) =>
    'Req' in entry ? [entry.Req, entry.SC] : [entry.Res, entry.sc],
  ),
);

/** The last stage won. It is fixed, so that new stages do not change what screens show. */
const STAGE = 58;

/** Requests that the server's rules have accepted. */
export const accepted: string[] = [];

/**
 * For tests with `useScreens`: the server's rules answer all requests, in this process. The player has got far, and can
 * claim, buy and decide something on most screens.
 */
export function usePlayer(): void {
  beforeEach(() => {
    // The same time of day in every time zone.
    const at = new Date(2023, 10, 15, 10).getTime();
    vi.setSystemTime(at);
    DATE.setServerSec(at / 1000);
    readTables();
    const solo = new Solo(STAGE + 1);
    const { me, people } = solo;
    // The same luck at every start.
    me.rnd = me.userId;
    grown(me, true, STAGE);
    daily(me, solo);
    due(me, solo);
    const guild = solo.addGuild({ name: '橡果', notice: '', flag: 1, flag2: 1, auto: false });
    guild.members = { 1: newMember(E_CampPosition.Boss, 0), 2: newMember(E_CampPosition.Normal, 0) };
    guild.applicants = { 3: 1 };
    me.guildId = guild.id;
    me.friends = { 2: { state: 1, gift: true }, 3: { state: 4 }, 4: { state: 1 } };
    for (const userId of [2, 3, 4]) {
      const other = newcomer({ userId, openId: '', serverId: 1 }, 0);
      other.rnd = userId;
      grown(other, true, STAGE);
      people.set(userId, Object.assign(other, { friends: { 1: { state: 1 } } }));
    }
    me.blocked = [4];
    me.firstRecharge = { 1: 1 };
    me.paid[numberOf('day')] = 1000;
    for (const card of rows('PrivilegeCard')) me.cards[card.Id] = daysLater(10, at / 1000);
    me.passes[1] = { free: 0, paid: 0, bought: true };
    me.flip.flips = 1000;
    count(me, Task.OnLine, 1000);
    count(me, Task.Power, 10_000);
    me.invitations = { 2: Number.MAX_SAFE_INTEGER };
    sendMail(me, '信', '', [[1, 5]]);
    for (const route of ['guild.donate', 'guild.boss.start', 'guild.boss.end']) solo.ask(route, { DonateId: 2, Damage: 10_000_000 });
    // Whatever the donation costs.
    me.items[E_ItemId.Gold] = 997_000;
    solo.player = (id = me.userId) => people.get(id) ?? me;
    const { push } = solo;
    solo.push = (to, ...news) => to === me && push.call(solo, to, ...news);

    vi.mocked(Server.request).mockImplementation(({ Req }, body, done) => {
      const letters = solo.ask(Req, body ?? {});
      accepted.push(Req);
      // Answers arrive when the screen that asks has opened.
      setTimeout(() => {
        for (const { route, body: answer } of letters) {
          const type = findType(schema, answerTypes.get(route) ?? '');
          const message = type ? asSent(type, answer) : {};
          const push = pushListen.get(route);
          if (route === Req) done?.(message as never);
          else if (push) (facade.getInst(push.ctrl.CLS_NAME) as unknown as Record<string, (told: object) => void>)[push.func]?.(message);
        }
      }, 50);
    });
    fm.userCtrl.CS_MainScene(() => {});
    fm.campCtrl.CS_Guild_GetGuildInfo();
    frames(6);
  });
}

/** Finds an object by a path such as "UI_MailDlg/list_mail/0": the open view, then names of children or numbers of rows. */
export const find = (path: string): KitObject | null | undefined => {
  const [view = '', ...names] = path.split('/');
  return names.reduce<KitObject | null | undefined>(
    (object, name) => (object instanceof KitComponent ? (/^\d+$/.test(name) ? object.children[Number(name)] : object.gC(name)) : null),
    opened(view as keyof Screens) as KitObject | undefined,
  );
};

/** Screens that belong to an activity. */
const activities: { [screen: string]: string } = {
  UI_FreeDrawView: 'thousandDraw',
  UI_LuckyWheelView: 'luckyWheel',
  UI_FreeRewardDlg: 'freeReward',
  UI_ActFlipMainView: 'flipCard',
};

export async function openScreen(name: string): Promise<void> {
  uiMgr.show(name as 'UI_LuckyWheelView', { actInfo: fm.actCtrl.actMap.get(activities[name] ?? '') as ActivityInfo });
  await settle();
  accepted.length = 0;
}

export async function tapAt(path: string): Promise<void> {
  const button = find(path);
  if (!button?.isShown) throw new Error(`there is no ${path}`);
  button.fireClick();
  await settle();
}
