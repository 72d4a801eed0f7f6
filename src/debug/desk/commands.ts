// Functions without a button, for the browser's console.
import { ServerTest } from '../mock/ServerTest';

/** Answer of the mock server. */
export function ask(id: string | number, body?: object): object | undefined {
  let answer: object | undefined;
  ServerTest.I.request(id, body, (sent) => {
    answer = sent;
  });
  return answer;
}

export * from './genMsgCode';
export * from './gifts';
export * from './reports';
