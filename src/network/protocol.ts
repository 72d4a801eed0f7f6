import { wireSchema } from '../auto/wire';
import { parseSchema } from './records';

export * from '../auto/wire';

const root = parseSchema(wireSchema);
const type = (name: string) => root.lookupType(`Tessel.Core.Protocols.${name}`);

/** Message types of the transport itself. The game's own messages have another schema. */
export const HeaderType = type('Header');
export const ReqHankShakeType = type('ReqHankShake');
export const RespHandShakeType = type('RespHandShake');
