import { expect, test } from 'vitest';
import type { RequestInfo } from '../../content/proto/routes';
import { copyProject } from '../project.fixture';

test('mistakes in messages and requests are reported', async () => {
  const { pathOf, put, read } = copyProject();
  const { run }: typeof import('./messages') = await import(pathOf('tools/steps/messages.ts'));
  const { Msg_Protocol }: typeof import('../../content/proto/routes') = await import(pathOf('content/proto/routes.ts'));
  const file = 'content/proto/enums.proto';
  const good = read(file);
  await run();

  const schemas: [string, string][] = [
    [`${good} message Broken { int32 = 1; }`, 'content/proto/enums.proto: '],
    [good.replace('FireAtk = 3', 'FireAtk = 9'), 'AtkType_FireAtk is 9 in content/proto, and 3 in content/enums.ts'],
  ];
  for (const [text, message] of schemas) {
    put(file, text);
    await expect(run()).rejects.toThrow(message);
  }
  put(file, good);

  const requests: [Partial<RequestInfo>, string][] = [
    [{ SC: 'Nobody' }, 'content/proto/routes.ts names Nobody, which is no message'],
    [{ changedBy: ['nowhere.'] }, 'content/proto/routes.ts names nowhere., which is no request'],
    [{ reads: true, needs: 'ActGroup' }, 'content/proto/routes.ts: test.page has both "reads" and "needs"'],
  ];
  for (const [request, message] of requests) {
    Object.assign(Msg_Protocol, { Test: { Req: 'test.page', CS: '', SC: 'Status', ...request } });
    await expect(run()).rejects.toThrow(message);
  }
});
