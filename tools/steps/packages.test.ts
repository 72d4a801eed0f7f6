import { readdirSync } from 'node:fs';
import { expect, test } from 'vitest';
import { copyProject } from '../project.fixture';

test('packages and their binders follow the sources', async () => {
  const { pathOf, put, read, remove } = copyProject();
  for (const entry of readdirSync('content/ui', { withFileTypes: true })) if (entry.isDirectory()) remove(`content/ui/${entry.name}`);
  put('content/ui/firstScreens.ts', "export const firstScreens = ['Tent/Dlg'];");
  put('content/ui/Tent/Dlg.xml', '<component size="9,9"><Lamp name="lamp"/></component>');
  put('content/ui/Tent/Lamp.xml', '<button size="9,9"/>');
  put('content/ui/Cave/Bat.xml', '<component size="9,9"/>');
  const { run }: typeof import('./packages') = await import(pathOf('tools/steps/packages.ts'));
  await run();
  expect(read('src/auto/Tent/UI_Dlg.d.ts')).toContain('lamp: UI_Lamp;');
  expect(read('src/auto/binders.d.ts')).toContain("'UI_Bat' | 'UI_Dlg' | 'UI_Lamp'");

  remove('content/ui/Cave');
  put('content/ui/Tent/Dlg.xml', '<component size="9,9"/>');
  await run();
  expect(read('src/auto/Tent/UI_Dlg.d.ts')).not.toContain('lamp');
  expect(['build/public/zh_cn/ui/Cave.bin', 'src/auto/Cave/UI_Bat.js'].map(read)).toEqual(['', '']);
  expect(read('src/auto/binders.js')).toContain('binders = [UI_Dlg, UI_Lamp]');

  put('content/ui/Tent/Lamp.xml', '<button size="9,9"><Bat/></button>');
  await expect(run()).rejects.toThrow('content/ui/Tent/Lamp.xml:1: unknown component Bat');
  remove('content/ui/Tent/Dlg.xml');
  put('content/ui/Tent/Lamp.xml', '<button size="9,9"/>');
  await expect(run()).rejects.toThrow('content/ui/firstScreens.ts: there is no screen Tent/Dlg');
});
