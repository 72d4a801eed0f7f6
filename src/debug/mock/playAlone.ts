import { Msg_Protocol } from '../../../content/proto/routes';
import { Global } from '../../boot/Global';
import { Server } from '../../network';
import { asSent, findType } from '../../network/records';
import { account } from './answers';
import { ServerTest } from './ServerTest';

const types = new Map<string, string>(Object.values(Msg_Protocol).map(({ Req, SC }) => [Req, SC]));

/** Replaces the server by the mock. Returns the open id of the only account. */
export function playAlone(): string {
  Server.isDev = true;
  // The client builds the battles, because there is no server to do it.
  Global.config.USE_DEBUG_CLIENT_CONF = true;
  Server.mock = (route, body, done) =>
    ServerTest.I.request(route, body, (answer) => {
      const type = findType(Global.protoRoot, types.get(route) ?? '');
      done?.((type && asSent(type, answer ?? {})) as never);
    });
  return account.OpenId;
}
