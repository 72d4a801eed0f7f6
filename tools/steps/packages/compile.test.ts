import { describe, expect, test } from 'vitest';
import type { ComponentData } from '../../../src/uikit/format';
import type { Picture } from '../../pictures/picture';
import { compile } from './compile';

const pictures: Record<string, Picture[]> = { Common: [{ name: 'row', width: 60, height: 40, svg: '' }] };
const cell = `<component size="50,40"><controller name="ctrl_state" pages="open,done"/><text name="lbl" text="{v}" size="50,40"/></component>`;

const compileDialog = (body: string) =>
  compile(
    [
      { package: 'Common', name: 'Cell', path: 'Cell.xml', text: cell },
      { package: 'Shop', name: 'Dlg', path: 'Dlg.xml', text: `<component size="400,300">\n${body}\n</component>` },
    ],
    pictures,
  );
const build = (body: string) => compileDialog(body).packages[1]?.components[0] as ComponentData;

test('mistakes in a source are reported with file and line', () => {
  const cases: [string, string][] = [
    ['<Cel name="cell"/>', 'unknown component Cel'],
    ['<list cell="Cel" size="9,9"/>', 'unknown component Cel'],
    ['<image pic="roww"/>', 'unknown picture roww'],
    ['<Cell ctrl_state="lost"/>', 'ctrl_state has no page "lost"'],
    ['<Cell lbl="{w}"/>', 'Cell.lbl has no variable {w}'],
    ['<Cell colour="red"/>', 'Cell has no controller, text or attribute colour'],
    ['<image pic="row" show.ctrl_tab="1"/>', 'there is no controller ctrl_tab'],
    ['<text style="huge" text="a"/>', 'unknown text style huge'],
    ['<image pic="row"/><image pic="row"/><image pic="row" index="1"/>', 'index 1 is taken: 2 stand before it'],
    ['<text name="a"/><text name="a"/>', 'there are two children a'],
    ['<transition name="t"><keys of="b" time="0" alpha="1"/></transition>', 'there is no child b'],
    ['<transition name="t"><keys time="0 0.2s" alpha="0 1"/></transition>', '"0.2s": a number expected'],
    ['<image pic="row" widht="4"/>', '<image> has no attribute widht'],
    ['<list cell="Cell"/>', 'a list needs a size'],
    ['<list cell="Cell" size="9,9" columns="3"/>', 'only lists that wrap have columns'],
    ['<controller name="ctrl_page" pages="a,b"/><Cell link="ctrl_page"/>', 'ctrl_page has no page ""'],
    ['<text text=a/>', ''],
  ];
  for (const [body, message] of cases) {
    const { mistakes, packages } = compileDialog(body);
    expect(mistakes, body).toEqual([expect.stringContaining(`Dlg.xml:2: ${message}`)]);
    // Packages without mistakes are built anyway.
    expect(packages.map(({ name }) => name)).toEqual(['Common']);
  }
});

test('a copy with the id of the first component is reported', () => {
  const files = ['Dlg', 'Copy'].map((name) => ({ package: 'Shop', name, path: `${name}.xml`, text: '<component id="a1" size="9,9"/>' }));
  expect(compile(files, pictures).mistakes).toEqual(['Copy.xml:1: Dlg has the id "a1", too; a new component needs none']);
});

test('all mistakes of a file are reported, with the allowed values', () => {
  const { mistakes } = compileDialog('<Cell ctrl_state="lost"/>\n<image pic="Common/row"/>\n<image pic="rwo"/>');
  expect(mistakes.join('\n').split('\n').sort()).toEqual([
    'Dlg.xml:2: ctrl_state has no page "lost"; there is open, done',
    'Dlg.xml:4: unknown picture rwo; there is row',
  ]);
});

describe('boxes', () => {
  const place = (data: ComponentData) =>
    data.children.filter((child) => child.kind !== 'group').map(({ x, y, width, height }) => [x, y, width, height].join(' '));
  const two = '<image pic="row"/><Cell/>';

  test.each([
    ['row', `<row at="10,20" gap="5" valign="middle">${two}</row>`, ['10 20 60 40', '75 20 50 40']],
    ['row at the right', `<row at="right-10,bottom" gap="5">${two}</row>`, ['275 260 60 40', '340 260 50 40']],
    ['column in the middle', `<column at="center,0" gap="5" align="center">${two}</column>`, ['170 0 60 40', '175 45 50 40']],
    ['spread', `<row size="fill,50" padding="10,0,10,0" align="spread" valign="bottom">${two}</row>`, ['10 10 60 40', '340 10 50 40']],
    ['growing', `<row size="fill-100,40" gap="10"><image pic="row" size="fill,40"/><Cell/></row>`, ['0 0 240 40', '250 0 50 40']],
    ['grid', `<grid columns="2" gap="4,6">${two}${two}</grid>`, ['0 0 60 40', '64 0 50 40', '0 46 60 40', '64 46 50 40']],
    [
      'nested',
      `<column at="0,10"><row>${two}</row><row gap="3">${two}</row></column>`,
      ['0 10 60 40', '60 10 50 40', '0 50 60 40', '63 50 50 40'],
    ],
  ])('%s', (_, body, places) => {
    expect(place(build(body))).toEqual(places);
  });

  test('objects at the right or as wide as their parent follow it at any size', () => {
    const sides = (body: string) => build(body).children.map((child) => child.relations?.map(({ side }) => side).join(' ') ?? '');
    expect(sides(`<row at="right,center">${two}</row>`)).toEqual(['right-right middle-middle', 'right-right middle-middle']);
    expect(sides('<row size="fill,40"><Cell/><image pic="row" size="fill,40"/><Cell/></row>')).toEqual(['', 'width', 'right-right']);
  });
});

test.each([
  [
    '<Cell show="no" touch="no" rotation="9" pivot="center" anchor="yes" at="10,20"/>',
    { visible: false, touchable: false, rotation: 9, x: 35, y: 40 },
  ],
  [
    '<list size="9,9" scroll="y" selection="none" gap="1,2" margin="3"/>',
    { spring: true, selection: 'none', columnGap: 1, rowGap: 2, margin: [3, 3, 3, 3] },
  ],
])('%s', (body, data) => {
  expect(build(body).children[0]).toMatchObject(data);
});

test('a child with an index gets this place, and a named box comes after its members', () => {
  const { children } = build('<Cell name="first"/><group name="both" index="4"><Cell name="a" index="2"/><Cell name="b"/></group>');
  expect(children.map(({ name, group }) => `${name}${group ?? ''}`)).toEqual(['first', '', 'a4', 'b4', 'both']);
});

test('texts that do not fit are reported', () => {
  const warnings = (body: string) =>
    compile([{ package: 'Shop', name: 'Dlg', path: 'Dlg.xml', text: `<component size="400,300">${body}</component>` }], pictures).warnings;
  expect(warnings('<text text="一键领取全部奖励" size="60,30"/>')[0]).toMatch('become too small');
  expect(warnings('<text text="领取" at="0,0"/><text text="奖励" at="10,0"/>')[0]).toMatch('lie on each other');
  expect(warnings('<text text="领取" at="0,0"/><text text="奖励" at="80,0"/>')).toEqual([]);
  const tabs = '<controller name="tab" pages="a,b"/><text text="领取" show.tab="a"/>';
  expect(warnings(`${tabs}<group name="more" show.tab="b"><text text="奖励"/></group>`)).toEqual([]);
  expect(warnings(`${tabs}<text text="奖励" shift.tab="80,0|"/>`)).toEqual([]);
});
