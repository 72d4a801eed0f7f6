import { cpSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, expect, test, vi } from 'vitest';
import { Msg_Protocol, type RequestInfo } from '../../content/proto/routes';

const project = vi.hoisted(() => ({ folder: '' }));
project.folder = mkdtempSync(join(tmpdir(), 'messages-'));
afterAll(() => rmSync(project.folder, { recursive: true, force: true }));
vi.mock('./step', async (original) => {
  const inFolder = (path: string) => join(project.folder, path);
  return { ...(await original<typeof import('./step')>()), project: project.folder, publicPath: inFolder, autoPath: inFolder };
});

test('mistakes in messages and requests are reported', async () => {
  const schema = join(project.folder, 'content/proto/enums.proto');
  cpSync('content/proto', join(project.folder, 'content/proto'), { recursive: true });
  cpSync('content/wire.proto', join(project.folder, 'content/wire.proto'));
  const { run } = await import('./messages');
  await run();
  const good = readFileSync(schema, 'utf8');

  const schemas: [string, string][] = [
    [`${good} message Broken { int32 = 1; }`, 'content/proto/enums.proto: '],
    [good.replace('FireAtk = 3', 'FireAtk = 9'), 'AtkType_FireAtk is 9 in content/proto, and 3 in content/enums.ts'],
  ];
  for (const [text, message] of schemas) {
    writeFileSync(schema, text);
    await expect(run()).rejects.toThrow(message);
  }
  writeFileSync(schema, good);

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
