import type { Msg_Push_Protocol } from '../../content/proto/routes';
import type { Messages } from '../auto/messages';
import type { BaseCtrl } from '../framework';

type PushEntry = (typeof Msg_Push_Protocol)[keyof typeof Msg_Push_Protocol];

/** The method that receives a push, and the type of the message. */
interface PushRecord {
  ctrl: { CLS_NAME: string };
  func: string;
  SC: string;
}

/** Receivers of pushes, by route. Filled while the controllers' modules load. */
export const pushListen = new Map<string, PushRecord>();

/** Marks the method of a controller that receives a push: `@serverPush(Msg_Push_Protocol.ItemPush) SC_ItemPush(push: SCItemPush)`. */
export const serverPush =
  <E extends PushEntry>({ Res, sc }: E) =>
  <M extends string>(prototype: BaseCtrl & Record<M, (message: Messages[E['sc']]) => void>, method: M): void => {
    pushListen.set(Res, { ctrl: prototype.constructor as unknown as { CLS_NAME: string }, func: method, SC: sc });
  };
