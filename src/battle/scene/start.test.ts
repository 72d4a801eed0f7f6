import { expect, test, vi } from 'vitest';
import type { GameGuideRow } from '../../auto/tables';
import { input, screen } from '../../engine';
import { headlessBattle } from '../headless.fixture';
import { PropGroup } from '../prop/PropGroup';

const CLOUD_WALKER = 203;

test('a pet can open a gate at the start', async () => {
  const battle = await headlessBattle({
    rows: { Area: [{ Id: 1, Stage: 1, Area: 1 }] },
    grow: (me) => Object.assign(me, { pets: { [CLOUD_WALKER]: 0 }, petPreset: 1, petSkills: [[CLOUD_WALKER]] }),
  });
  battle.run(1);
  expect(battle.manager.MapNodeArr.filter((node) => node.getComponent(PropGroup))).toHaveLength(1);
});

test('the hero says on each line what the stage has for it, and is silent otherwise', async () => {
  const guide: Partial<GameGuideRow>[] = [
    { Area: 0, Text: 'a' },
    { Area: 2, Text: 'b' },
  ];
  const battle = await headlessBattle({
    rows: {
      Area: [1, 2, 3, 4].map((Area) => ({ Id: Area, Stage: 1, Area })),
      GameGuide: guide.map((row, i) => ({ Id: i + 1, Type: 1, Level: 1, Time: 2, ...row })),
    },
  });
  const said = [''];
  battle.run(14, () => {
    const { bubble } = battle.game.HeroObj ?? {};
    const text = bubble?.node.active ? bubble.Label.text : '';
    if (text !== said.at(-1)) said.push(text);
    return false;
  });
  expect(said).toEqual(['', 'a', '', 'b', '']);
});

test('a touch of a skill slot chooses no cards, but steers the hero like any other', async () => {
  const battle = await headlessBattle({ rows: { Area: [] } });
  const { offers, layers, HeroObj } = battle.game;
  const choose = vi.spyOn(offers, 'showUIChooseDlg').mockImplementation(() => {});
  const [slot] = layers.NodeMySkill.childNodes;
  const { x, y } = slot?.toWorld(0, 0, { x: 0, y: 0 }) ?? { x: 0, y: 0 };
  input.start(0, x, screen.height - y);
  input.end(0, x, screen.height - y);
  input.start(0, x, screen.height - y);
  input.move(0, x + 30, screen.height - y);
  input.end(0, x + 30, screen.height - y);
  expect([choose.mock.calls, HeroObj?.node.x]).toEqual([[], expect.closeTo(30 / 0.8)]);
});
