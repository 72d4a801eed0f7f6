import { describe, expect, test } from 'vitest';
import { colors, texts } from '../../../content/ui/styles';
import type { ChildData, ComponentData } from '../../../src/uikit/format';
import type { Picture } from '../../pictures/picture';
import { compile } from './compile';
import { picturesOf } from './shown';

const pictures: Record<string, Picture[]> = { Common: [{ name: 'row', width: 60, height: 40, svg: '' }] };
const cell = `<component size="50,40"><controller name="ctrl_state" pages="open,done"/><group><text name="lbl" text="{v}" size="fill,40"/></group></component>`;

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
    ['<controller name="tab" pages="a" selectd="a"/>', '<controller> has no attribute selectd'],
    ['<Cell at="fill,0"/>', '"fill" is a size, the other words are places'],
    ['<Cell at="4"/>', 'at="4": two values expected'],
    ['<Cell rotation="left"/>', 'rotation="left": a number expected'],
    ['<Cell touch="maybe"/>', 'touch="maybe": one of yes, no expected'],
    ['<controller name="tab" pages="a"/><Cell touch.tab="maybe"/>', '"maybe": yes or no expected'],
    ['<graph color="gren"/>', 'unknown colour gren; the nearest are green, '],
    ['<controller name="tab" pages="a,b"/><Cell alpha.tab="1|0|1"/>', 'alpha.tab: tab has only 2 pages'],
    ['<transition name="t"><key/></transition>', '<key> does not belong into a transition'],
    ['<transition name="t"><keys time="0 1" alpha="0 1" ease="soft"/></transition>', 'unknown ease soft'],
    ['<transition name="t"><keys time="0 1" alpha="0 1 0"/></transition>', 'alpha has 3 values for 2 times'],
    ['<transition name="t" tims="2"/>', '<transition> has no attribute tims'],
    ['<transition name="t"><mark name="a" tme="1"/></transition>', '<mark> has no attribute tme'],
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

test.each([
  ['<component/>', 'the component needs a size'],
  ['<component size="9,9" colour="red"/>', '<component> has no attribute colour'],
  ['<progress size="9,9"/>', 'a progress bar needs a child bar'],
  ['<combo size="9,9"/>', 'a combo box needs a dropdown="..."'],
  ['<dialog size="9,9"/>', 'a file holds one of component, button, progress, slider, combo, not <dialog>'],
])('%s: %s', (text, message) => {
  const { mistakes } = compile([{ package: 'Shop', name: 'Dlg', path: 'Dlg.xml', text }], pictures);
  expect(mistakes).toEqual([expect.stringContaining(`Dlg.xml:1: ${message}`)]);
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
    ['row at the right', `<row at="right-10,bottom" gap="5">${two}<Cell/></row>`, ['220 260 60 40', '285 260 50 40', '340 260 50 40']],
    ['as high as the row', `<row size="fill,100"><image pic="row" size="60,fill-20"/></row>`, ['0 10 60 80']],
    ['column in the middle', `<column at="center,0" gap="5" align="center">${two}</column>`, ['170 0 60 40', '175 45 50 40']],
    ['spread', `<row size="fill,50" padding="10,0,10,0" align="spread" valign="bottom">${two}</row>`, ['10 10 60 40', '340 10 50 40']],
    ['growing', `<row size="fill-100,40" gap="10"><image pic="row" size="fill,40"/><Cell/></row>`, ['0 0 240 40', '250 0 50 40']],
    [
      'two that grow',
      `<row size="fill,40"><image pic="row" size="fill,40"/><Cell/><image pic="row" size="fill,40"/></row>`,
      ['0 0 175 40', '175 0 50 40', '225 0 175 40'],
    ],
    ['with padding', `<column gap="5"><row padding="1,2,3,4">${two}</row><Cell/></column>`, ['1 2 60 40', '61 2 50 40', '0 51 50 40']],
    ['padding in a row', `<row><row padding="1,2,3,4">${two}</row><Cell/></row>`, ['1 2 60 40', '61 2 50 40', '114 0 50 40']],
    [
      'a grid in a row',
      `<row><grid columns="2">${two}${two}</grid><Cell/></row>`,
      ['0 0 60 40', '60 0 50 40', '0 40 60 40', '60 40 50 40', '110 0 50 40'],
    ],
    ['a group in a column', `<column><group><Cell at="10,20"/></group><Cell/></column>`, ['10 20 50 40', '0 60 50 40']],
    ['a group in the middle', `<group at="center,10"><Cell/></group>`, ['175 10 50 40']],
    [
      'aligned to the right',
      `<row size="fill,40" gap="10" align="right">${two}<Cell/></row>`,
      ['220 0 60 40', '290 0 50 40', '350 0 50 40'],
    ],
    ['padding at the bottom', `<row size="fill,100" padding="0,10,0,20" valign="bottom">${two}</row>`, ['0 40 60 40', '60 40 50 40']],
    ['shifted', `<row gap="5"><image pic="row" at="3,4"/><Cell/></row>`, ['3 4 60 40', '65 0 50 40']],
    ['grid at the right', `<grid align="right" valign="middle">${two}</grid>`, ['0 0 60 40', '10 40 50 40']],
    ['grid', `<grid columns="2" gap="4,6">${two}${two}</grid>`, ['0 0 60 40', '64 0 50 40', '0 46 60 40', '64 46 50 40']],
    [
      'nested',
      `<column at="0,10"><row>${two}</row><row gap="3">${two}</row></column>`,
      ['0 10 60 40', '60 10 50 40', '0 50 60 40', '63 50 50 40'],
    ],
  ])('%s', (_, body, places) => {
    expect(place(build(body))).toEqual(places);
  });

  test('a text takes the room of its letters', () => {
    const { fontSize } = texts.body;
    const body = `<column><text text="领取"/><text text="领取奖励" size="${3 * fontSize}"/><Cell/></column>`;
    const [one, two, below] = build(body).children as [ChildData, ChildData, ChildData];
    expect(one.width / fontSize).toBeCloseTo(2, 0);
    expect(one.height / fontSize).toBeGreaterThan(1.2);
    expect(two.height / fontSize).toBeGreaterThan(2.4);
    expect(below.y).toBe(one.height + two.height);
  });

  test('a live row lines its members up while the game runs', () => {
    const row = { kind: 'group', layout: 'row', gap: 5, skipHidden: true };
    expect(build(`<row live="yes" gap="5,9">${two}</row>`).children.at(-1)).toMatchObject(row);
  });

  test('objects at the right or as wide as their parent follow it at any size', () => {
    const sides = (body: string) => build(body).children.map((child) => child.relations?.map(({ side }) => side).join(' ') ?? '');
    expect(sides(`<row at="right,center">${two}</row>`)).toEqual(['right-right middle-middle', 'right-right middle-middle']);
    expect(sides('<row size="fill,40"><Cell/><image pic="row" size="fill,40"/><Cell/></row>')).toEqual(['', 'width', 'right-right']);
    expect(sides('<row size="fill,40"><image pic="row" size="fill,40"/><Cell/><image pic="row" size="fill,40"/></row>')).toEqual([
      'left-left right-center',
      'center-center',
      'left-center right-right',
    ]);
    expect(sides(`<row size="fill,40" align="spread">${two}<Cell/></row>`)).toEqual(['', 'center-center', 'right-right']);
    expect(sides('<row size="fill,40" align="spread"><Cell/></row>')).toEqual(['']);
    expect(sides(`<row at="right,0" size="200,40" align="right">${two}</row>`)).toEqual(['right-right', 'right-right']);
    expect(sides('<Cell name="a"/><Cell after="a" below="a"/><Cell wide="a" level="a"/>')).toEqual([
      '',
      'left-right top-bottom',
      'middle-middle left-left width',
    ]);
  });
});

/** The data of the first child, without its place. */
function first(body: string) {
  const { name, x, y, width, height, ...data } = build(body).children[0] as ChildData;
  return data;
}

const plain = { kind: 'text', ...texts.body, text: 'a' };
const list = { kind: 'list', layout: 'column', rowGap: 0, columnGap: 0 };
const placed = { kind: 'component', component: 'Common/Cell' };

test.each<[string, object]>([
  [
    '<Cell show="no" touch="no" gray="yes" rotation="9" scale="2,3" alpha="0"/>',
    { ...placed, visible: false, touchable: false, grayed: true, rotation: 9, scaleX: 2, scaleY: 3, alpha: 0 },
  ],
  [
    '<Cell title="a" chosen="b" pic="row" ctrl_state="done" lbl="{v=5}"/>',
    { ...placed, title: 'a', selectedTitle: 'b', icon: 'ui://Common/row', pages: { 0: 1 }, texts: { lbl: '{v=5}' } },
  ],
  ['<image pic="row" color="red" fills="radial"/>', { kind: 'image', picture: 'Common/row', color: colors.red, fillMethod: 'radial' }],
  ['<loader/>', { kind: 'loader', align: 'center', valign: 'middle', fit: 'scale' }],
  [
    '<loader pic="row" valign="top" fit="cover"/>',
    { kind: 'loader', icon: 'ui://Common/row', align: 'center', valign: 'top', fit: 'cover' },
  ],
  ['<graph/>', { kind: 'graph' }],
  ['<graph color="red" radius="4"/>', { kind: 'graph', shape: 'rect', color: colors.red, radius: 4 }],
  ['<graph style="dim" alpha="1"/>', { kind: 'graph', shape: 'rect', color: colors.ink, alpha: 1 }],
  ['<text text="a"/>', { ...plain, autoSize: 'both', single: true }],
  ['<text text="a" size="90" align="right"/>', { ...plain, autoSize: 'height', align: 'right' }],
  ['<text text="a" size="90,40" valign="bottom"/>', { ...plain, autoSize: 'shrink', single: true, valign: 'bottom' }],
  ['<text text="a" size="90,80" wrap="yes" leading="0"/>', { ...plain, autoSize: 'shrink', leading: 0 }],
  [
    '<richtext text="{v}" size="90" style="title" color="red" font="20"/>',
    { ...texts.title, kind: 'richtext', text: '{v}', template: true, color: colors.red, fontSize: 20, autoSize: 'height' },
  ],
  [
    '<input size="90,40" prompt="a" max="6" password="yes"/>',
    { ...texts.body, kind: 'input', autoSize: 'none', single: true, prompt: 'a', maxLength: 6, password: true },
  ],
  ['<input size="90,40" lines="yes"/>', { ...texts.body, kind: 'input', autoSize: 'none', multiline: true }],
  [
    '<list size="9,9" cell="Cell" scroll="y" selection="none" gap="1,2" margin="3"/>',
    { ...list, cell: 'Common/Cell', scroll: 'y', spring: true, selection: 'none', columnGap: 1, rowGap: 2, margin: [3, 3, 3, 3] },
  ],
  [
    '<list size="9,9" layout="wrap" columns="3" scroll="x" spring="no" fit="yes" align="center" valign="middle"/>',
    { ...list, layout: 'wrap', perLine: 3, scroll: 'x', spring: false, fitContent: true, align: 'center', valign: 'middle' },
  ],
  ['<list size="9,9"><Cell title="a"/><Cell ctrl_state="done"/></list>', { ...list, rows: [{ title: 'a' }, { pages: { 0: 1 } }] }],
])('%s', (body, data) => {
  expect(first(body)).toEqual(data);
});

test('an object can be placed by its pivot', () => {
  expect(build('<Cell pivot="center" anchor="yes" at="10,20"/>').children[0]).toMatchObject({
    pivot: [0.5, 0.5],
    anchor: true,
    x: 35,
    y: 40,
  });
});

test('the root tells what the component is and does', () => {
  const root = (text: string) => compile([{ package: 'Shop', name: 'Dlg', path: 'Dlg.xml', text }], pictures).packages[0]?.components[0];
  const all = { id: expect.any(String), name: 'Dlg', width: 90, height: 40, controllers: [], children: [], transitions: [] };
  expect(root('<component size="90,40"/>')).toEqual({ ...all, base: 'component' });
  const attributes = 'pivot="center" clip="yes" through="yes" scroll="x" mode="radio" press="0.9"';
  const controller = '<controller name="tab" pages="a,b" selected="b" index="2"/>';
  expect(root(`<button size="90,40" ${attributes}>${controller}</button>`)).toEqual({
    ...all,
    ...{ base: 'button', pivot: [0.5, 0.5], clip: true, through: true, scroll: 'x', mode: 'radio', press: 0.9 },
    controllers: [
      { name: 'button', pages: 4 },
      { name: '', pages: 1 },
      { name: 'tab', pages: 2, selected: 1 },
    ],
  });
});

test.each([
  ['show.tab="a,c"', { visible: [true, false, true] }],
  ['shift.tab="|5,6"', { x: [null, 15, null], y: [null, 26, null] }],
  ['grow.tab="|5,6" glide.tab="0.2"', { width: [null, 65, null, 0.2], height: [null, 46, null, 0.2] }],
  ['color.tab="red||ink" text.tab="b"', { color: [colors.red, null, colors.ink], text: ['b', null, null] }],
  [
    'style.tab="|title"',
    { fontSize: [null, texts.title.fontSize, null], color: [null, colors.white, null], strokeColor: [null, colors.ink, null] },
  ],
  ['scale.tab="2" gray.tab="|yes|no"', { scaleX: [2, null, null], scaleY: [2, null, null], grayed: [null, true, false] }],
])('on its pages, %s changes the object', (attributes, changes) => {
  const { rules = [] } = first(`<text text="a" at="10,20" size="60,40" ${attributes}/><controller name="tab" pages="a,b,c"/>`);
  expect(Object.fromEntries(rules.map(({ property, values, glide }) => [property, glide ? [...values, glide] : values]))).toEqual(changes);
});

test('a transition moves its children at the given times, and tells code about its marks', () => {
  const keys = '<keys of="b" time="0 0.2 0.5" scale="0 1.2 1" ease="backOut linear"/><keys time="0 1" shift="0,5 0,0"/>';
  const { transitions } = build(
    `<Cell name="b"/><transition name="t" auto="yes" times="-1">${keys}<mark name="end" time="0.4"/></transition><transition name="u" index="2"/>`,
  );
  const at = (time: number, value: number, ease?: string) => ({ time, value, ease });
  const scale = { child: 0, keys: [at(0, 0), at(0.2, 1.2, 'backOut'), at(0.5, 1)] };
  const tracks = [
    { ...scale, property: 'scaleX' },
    { ...scale, property: 'scaleY' },
    { child: -1, property: 'x', relative: true, keys: [at(0, 0), at(1, 0)] },
    { child: -1, property: 'y', relative: true, keys: [at(0, 5), at(1, 0)] },
  ];
  expect(transitions).toEqual([
    { name: 't', auto: true, times: -1, labels: { end: 0.4 }, tracks },
    { name: '', tracks: [] },
    { name: 'u', tracks: [] },
  ]);
});

test('a child with an index gets this place, and a named box comes after its members', () => {
  const { children } = build('<Cell name="first"/><group name="both" index="4"><Cell name="a" index="2"/><Cell name="b"/></group>');
  expect(children.map(({ name, group }) => `${name}${group ?? ''}`)).toEqual(['first', '', 'a4', 'b4', 'both']);
});

test('all pictures that a screen shows are known, also those of its components, pages and lists', () => {
  const paint = (name: string) => ({ name, width: 9, height: 9, svg: '' });
  const sources = {
    Dlg: '<controller name="tab" pages="a,b"/><loader pic="a" pic.tab="|b"/><Row/><list size="9,9" cell="Cell"><Row pic="c"/></list>',
    Row: '<image pic="d"/><loader/>',
    Cell: '<image pic="e"/>',
    Other: '<image pic="f"/>',
  };
  const files = Object.entries(sources).map(([name, body]) => ({
    package: 'Shop',
    name,
    path: name,
    text: `<component size="9,9">${body}</component>`,
  }));
  const { packages } = compile(files, { Shop: [...'abcdef'].map(paint) });
  const shown = [...'abcdef'].filter((name) => picturesOf(['Shop/Dlg'], packages).has(`Shop/${name}`));
  expect(shown.join('')).toBe('abcde');
});

test('texts that do not fit are reported', () => {
  const warnings = (body: string) => compileDialog(body).warnings;
  expect(warnings('<text text="一键领取全部奖励" size="60,30"/>')[0]).toMatch('become too small');
  expect(warnings('<text text="一键领取全部奖励" size="60,90" wrap="yes"/>')[0]).toMatch('needs 4 lines and is cut off');
  expect(warnings('<text text="领取" at="0,0"/><text text="奖励" at="10,0"/>')[0]).toMatch('lie on each other');
  expect(warnings('<text text="领取" at="0,0"/><text text="奖励" at="80,0"/>')).toEqual([]);
  expect(warnings('<text text="领取" at="0,0"/><text text="奖励" at="0,60"/>')).toEqual([]);
  // Only where the letters are.
  const corner = '<text text="领取" size="200,200" align="right" valign="bottom"/>';
  expect(warnings(`${corner}<text text="奖励" at="0,170"/><text text="奖励" at="150,0"/>`)).toEqual([]);
  expect(warnings('<text text="领取" size="200,30"/><text text="奖励" at="150,0"/>')).toEqual([]);
  expect(warnings(`${corner}<text text="奖励" at="150,170"/>`)[0]).toMatch('lie on each other');
  // Only on the pages that show both.
  const tabs = '<controller name="tab" pages="a,b"/><text text="领取" show.tab="b"/>';
  expect(warnings(`${tabs}<text text="奖励" show.tab="b"/>`)[0]).toMatch('lie on each other');
  expect(warnings(`${tabs}<group name="more" show.tab="a"><text text="奖励"/></group>`)).toEqual([]);
  expect(warnings(`${tabs}<text text="奖励" shift.tab="|80,0"/>`)).toEqual([]);
  // The text of a cell is as wide as the cell.
  expect(warnings('<Cell lbl="一键领取全部奖励" size="70,40"/>')[0]).toMatch('has 70: its letters become too small');
  expect(warnings('<Cell lbl="一键领取全部奖励" size="300,40"/>')).toEqual([]);
});
