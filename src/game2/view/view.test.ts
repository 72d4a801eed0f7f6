import { expect, test } from 'vitest';
import { CSpine } from '../../battle/role/CSpine';
import { type GameNode, Sprite } from '../../engine';
import { fm, type Screens, soundMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { frames, open, settle, useScreens } from '../../screens.fixture';
import { E_Game2Outcome, FOE_TEAM, HERO, HERO_ROW } from '../control/Game2Const';
import '../enterGame2';
import { assets } from './assets';
import type { RoleFigure } from './RoleFigure';

useScreens('Game2');

/** Names of the pictures that the player sees on a node. */
const pictures = (node: GameNode): string[] =>
  node.active ? [node.getComponent(Sprite)?.spriteFrame?.name ?? '', ...node.childNodes.flatMap(pictures)] : [];

async function begin(): Promise<Screens['UI_Game2']> {
  const loaded = assets.load(HERO_ROW);
  await settle();
  await loaded;
  fm.game2SenarioCtrl.onBeforeGameStart();
  const view = open('UI_Game2');
  frames(30);
  return view;
}

test.each([
  ['a victory', E_Game2Outcome.Won, 'idle_cheering', E_AudioKey.WIN],
  ['a defeat', E_Game2Outcome.Lost, 'dizzy', E_AudioKey.FAIL],
])('the screen shows the ground, the health of the hero and of monsters that were hit, and %s', async (_, outcome, anim, sound) => {
  const { battle, field, ctrl_end, hero, light } = await begin();
  const bars = (): string[] => pictures(field.node).filter((name) => /^default_hp_(hero|mons)/.test(name));
  expect(bars()).toEqual(['default_hp_hero.png']);
  [...battle.roleMap.values()].find(({ team }) => team === FOE_TEAM)?.getDamage(1);
  frames(10);
  expect(bars()).toEqual(['default_hp_mons.png', 'default_hp_hero.png']);
  expect(pictures(field.ground.node).filter((name) => name.startsWith('bg_scene'))).toHaveLength(4);

  battle.outcome = outcome;
  frames(120);
  expect([ctrl_end.selectedIndex, hero.uiData, light.uiData]).toEqual([
    outcome,
    expect.objectContaining({ anim }),
    { isWin: outcome === E_Game2Outcome.Won },
  ]);
  expect(soundMgr.playEffect).toHaveBeenCalledWith(sound);
});

test('figures turn to where they go, and stand when they stop', async () => {
  const { battle, field } = await begin();
  const { body } = field.roles.get(HERO) as RoleFigure;
  const pose = (x: number, y: number): unknown[] => {
    Object.assign(battle, { moving: x !== 0 || y !== 0, mx: x, my: y });
    frames(12);
    return [body.getComponent(CSpine)?.animation, Math.sign(body.scaleX)];
  };
  expect([pose(0, 0), pose(-1, 1), pose(-1, 0), pose(1, -1), pose(1, 0), pose(0, 0)]).toEqual([
    ['idle', 1],
    ['stroll', -1],
    ['stroll', -1],
    ['run', 1],
    ['run', 1],
    ['idle', 1],
  ]);
  const monsters = [...field.roles.values()].filter(({ role }) => !role.isHero);
  expect(monsters.filter(({ node }) => !pictures(node).join(''))).toEqual([]);
});
