import { expect, test } from 'vitest';
import { stubs } from './genCode';

test('code is generated for requests and answers, and not for lines without a partner', () => {
  const code = stubs('// buy one\nCS_Buy = 12\n/* bought */\nSC_Buy = 13\n// odd');
  expect(code).toContain('* buy one 12');
  expect(code).toContain('this.request<Msg.CS_Buy>(MsgId.CS_Buy, {');
  expect(code).toContain('* bought  13');
  expect(code).toContain('@injectMsgId(MsgId.SC_Buy)\n        SC_Buy(msg: Msg.SC_Buy) {');
  expect(code).not.toContain('odd');
});
