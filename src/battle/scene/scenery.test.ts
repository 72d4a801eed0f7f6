import { afterEach, expect, test } from 'vitest';
import { app, BoxCollider, fitScreen, type GameNode, Sprite, type SpriteFrame, screen } from '../../engine';
import { Cfg, DesignResolution } from '../../framework';
import { GameConfig } from '../data/GameConfig';
import { headlessBattle } from '../headless.fixture';
import { CLoader } from '../role/CLoader';
import { GroundTile } from './GroundTile';
import { Mist } from './Mist';

afterEach(() => fitScreen(750, 1334));

test('ground and sky have the light of the stage', async () => {
  fitScreen(1300, 1334);
  const { layers, battlefield } = (await headlessBattle({ stage: 6 })).game;
  const [ground, sky] = Cfg.allArr('Stage').find(({ Stage }) => Stage === 6)?.Light ?? [];
  expect(ground).toBeLessThan(0xffffff);
  expect(layers.BgNode.childNodes.map(({ color }) => color)).toEqual(Array(5).fill(ground));
  expect(layers.BgNode.childNodes.filter((node) => !node.getComponent(GroundTile)?.spriteFrame)).toEqual([]);
  expect(battlefield.getChild('mist')?.color).toBe(sky);
  // So have the trees that go on beside it in wide windows. The first ones are mirrored, so that their edges fit.
  const trees = layers.BgNode.childNodes.flatMap(({ childNodes }) => childNodes.slice(0, 2));
  expect(trees.map(({ color, scaleX }) => [color, scaleX])).toEqual(Array(10).fill([ground, -1]));
  // They are the outer parts of the ground's own picture.
  const [{ spriteFrame }] = layers.BgNode.getComponentsInChildren(GroundTile) as [GroundTile];
  const { rect } = spriteFrame as SpriteFrame;
  const parts = trees.slice(0, 2).map((node) => node.getComponent(Sprite)?.spriteFrame?.rect);
  expect(parts.map((part) => (part?.x ?? 0) - rect.x)).toEqual([0, rect.width - (parts[1]?.width ?? 0)]);
  expect(parts[1]?.width).toBeLessThan(rect.width / 2);
});

test('shots bounce off at the edges of the screen', async () => {
  const { game } = await headlessBattle({ rows: { Area: [] } });
  const edges = [1, 2, 3, 4].map((number) => {
    const border = game.node.getChild(`border${number}`);
    const { width = 0, height = 0 } = border?.getComponent(BoxCollider)?.size ?? {};
    // The side that is turned to the field.
    return border?.x ? Math.abs(border.x) - width / 2 : Math.abs(border?.y ?? 0) - height / 2;
  });
  expect(edges).toEqual([screen.height / 2, screen.height / 2, screen.width / 2, screen.width / 2]);
});

test('the buttons at the top of a long phone lie below its notch, also after the phone was turned', async () => {
  fitScreen(750, 1624);
  const { btnPause } = (await headlessBattle({ stage: 3 })).game.layers.nodeUIObj;
  const room = (): number => screen.height - btnPause.toWorld(0, btnPause.height / 2, { x: 0, y: 0 }).y;
  const usual = room();
  expect([btnPause.activeInTree, usual > DesignResolution.TOP]).toEqual([true, true]);
  fitScreen(750, 1700);
  app.events.emit('resize');
  expect(room()).toBeCloseTo(usual);
});

test('ground and mist cover the whole screen, however far the hero runs or is thrown back', async () => {
  fitScreen(1000, 1334);
  const battle = await headlessBattle({ rows: { Area: [] } });
  const { battlefield, layers } = battle.game;
  const { SingleBgHeight } = GameConfig.instance.MapConfig;
  const edge = screen.height / 2 / battlefield.scaleY;
  /** Trees go on at both sides of a tile, up to the edges of the screen. */
  const isLarge = ({ childNodes: trees, width, height, scaleX, scaleY }: GameNode): boolean =>
    height * scaleY >= SingleBgHeight &&
    [-1, 1].every((side) => {
      const ends = trees.map((tree) => side * tree.x + tree.width / 2).filter((end) => end > 0);
      return Math.min(...ends) - 100 <= width / 2 && Math.max(...ends) * scaleX * battlefield.scaleX >= screen.width / 2;
    });
  const isCovered = (): boolean => {
    const heights = layers.BgNode.childNodes.map(({ y }) => y).sort((a, b) => a - b);
    const [lowest = 0] = heights;
    const isWhole = heights.every((y, i) => Math.abs(y - lowest - i * SingleBgHeight) < 1) && layers.BgNode.childNodes.every(isLarge);
    return isWhole && lowest - SingleBgHeight / 2 < -edge && (heights.at(-1) ?? 0) + SingleBgHeight / 2 > edge;
  };
  const seen = new Set<boolean>();
  for (let i = 0; i < 4; i++) {
    battle.run(10, () => !seen.add(isCovered()));
    battle.game.speed.hurtBack();
  }
  expect([...seen]).toEqual([true]);
  // However small the field is drawn, the pets stand beside the hero.
  expect(layers.PetPos.y).toBe(layers.HeroPos.y);
  // So do the red edges that warn a wounded hero.
  battle.game.low_hp_warning.active = true;
  const mask = battle.game.low_hp_warning.getChild('mask');
  expect([mask?.width, mask?.height, mask?.getComponent(CLoader)?.url]).toEqual([screen.width, screen.height, expect.stringMatching(/./)]);
  // Also after the player has turned the phone.
  fitScreen(1000, 750);
  app.events.emit('resize');
  expect([mask?.width, mask?.height]).toEqual([screen.width, screen.height]);
  fitScreen(1000, 1334);
  for (const { node } of battlefield.getComponentsInChildren(Mist)) {
    expect(node.width * node.scaleX * battlefield.scaleX).toBeGreaterThan(screen.width);
    // It begins at the upper edge.
    expect(node.toWorld(0, 0, { x: 0, y: 0 }).y).toBeCloseTo(screen.height, -2);
  }
  // In a window that was made wider there are more trees.
  fitScreen(1600, 1334);
  app.events.emit('resize');
  expect(isCovered()).toBe(true);
});
