import { vi } from 'vitest';
import { BaseCtrl, bindCtrl } from '../framework';
import { Msg_Protocol, Server, type Status } from '.';

/** What the player would have seen: loading masks, messages, what has ended, and new logins. `isHere`: whether the last one was for a waiting player. */
export const seen = { marks: [] as string[], messages: [] as string[], ended: [] as string[], relogins: 0, isHere: false };

/** Replaces the common controllers that the gateway uses. */
@bindCtrl()
export class FakeUICtrl extends BaseCtrl {
  static override CLS_NAME = 'uiCtrl';
  accountFrozen = () => seen.ended.push('session');
  stopBattle = () => seen.ended.push('battle');
  loading = (key: string) => seen.marks.push(`+${key}`);
  loadEnd = (key: string) => seen.marks.push(`-${key}`);
  showMsgTxt = (text: string) => seen.messages.push(text);
}

@bindCtrl()
export class FakeUserCtrl extends BaseCtrl {
  static override CLS_NAME = 'userCtrl';
  Relogin(done: () => void, failed: (status: Status) => void, isHere: boolean): void {
    seen.relogins += 1;
    seen.isHere = isHere;
    Server.request(Msg_Protocol.Login_Login, { OpenId: 'me' }, done, failed);
  }
}

@bindCtrl()
export class FakeSdkCtrl extends BaseCtrl {
  static override CLS_NAME = 'sdkCtrl';
  exitGame = () => seen.ended.push('game');
}

@bindCtrl()
export class FakeSystemCtrl extends BaseCtrl {
  static override CLS_NAME = 'SystemCtrl';
  SC_Test_getTime = vi.fn();
}
