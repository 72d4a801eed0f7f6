export { Msg_Protocol, Msg_Push_Protocol } from '../../content/proto/routes';
export { CfgCtrl } from './CfgCtrl';
export { type Status, StatusCode } from './protocol';
export { REQ } from './REQ';
export { parseSchema } from './records';
export { type Answer, type Body, type Entry, Server } from './Server';
export { serverPush } from './serverPush';
export { tessel } from './Tessel';
