import { type Tessel, tessel } from './Tessel';

export { Msg_Protocol, Msg_Push_Protocol } from '../../content/proto/routes';

/** The transport client, for tools that talk to a server without the gateway. */
export default async function useTessel(): Promise<Tessel> {
  return tessel;
}
