// The connection to the server without the game: connect, then log in. The results stand below the buttons.
import type { SCEnterServer } from '../src/auto/messages';
import { gateUrl } from '../src/boot/origin';
import { Msg_Protocol, ProtoTypeClass, parseSchema, StatusCode, useTessel } from '../src/network';

const find = <T extends HTMLElement>(id: string): T => document.getElementById(id) as T;
const url = find<HTMLInputElement>('url');
const show = (text: string): void => {
  find('label').textContent = text;
};

url.value = `${gateUrl}game/1`;
const schema = parseSchema(await (await fetch('/bundle/protos/Proto.txt')).text());
const tessel = await useTessel();
let isConnected = false;

find('connect').onclick = async () => {
  isConnected = await tessel.connect(url.value);
  show(isConnected ? `连接成功${url.value}` : '连接失败');
};

find('test').onclick = async () => {
  if (!isConnected) {
    show('请先连接！');
    return;
  }
  const { Req, CS, SC } = Msg_Protocol.Login_Login;
  const body = new ProtoTypeClass(schema.lookupType(CS), { OpenId: 'transport' });
  const { status, data } = await tessel.request(Req, body, schema.lookupType(SC));
  const isDone = status.Code === StatusCode.Success;
  show(isDone ? `请求成功\n${(data as SCEnterServer).UserData?.OpenId}` : `请求失败${JSON.stringify(data ?? status)}`);
};
document.body.dataset.ready = 'true';
