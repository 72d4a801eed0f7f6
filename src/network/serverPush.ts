import type { Msg_Push_Protocol } from '../../content/proto/routes';
import type { Messages } from '../auto/messages';
import { type BaseCtrl, facade } from '../framework';

type PushEntry = (typeof Msg_Push_Protocol)[keyof typeof Msg_Push_Protocol];
type Receiver = (message: object) => void;

/** Who receives a push: the type of its message, and the way to the method. */
interface PushListener {
  type: string;
  receive: Receiver;
}

/** By route. Filled while the controllers' modules load. */
export const pushListeners = new Map<string, PushListener>();

/**
 * Marks the method of a controller that receives a push: `@serverPush(Msg_Push_Protocol.ItemPush) SC_ItemPush(push: SCItemPush)`.
 * Each push goes to the controller of the login that runs then.
 */
export const serverPush =
  <E extends PushEntry>({ Res, sc }: E) =>
  <M extends string>(prototype: BaseCtrl & Record<M, (message: Messages[E['sc']]) => void>, method: M): void => {
    const controllerClass = prototype.constructor as unknown as { CLS_NAME: string };
    pushListeners.set(Res, {
      type: sc,
      receive(message) {
        const controller = facade.getInst(controllerClass.CLS_NAME) as unknown as Record<M, Receiver>;
        controller[method](message);
      },
    });
  };
