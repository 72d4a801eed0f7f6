import { expect, test } from 'vitest';
import { GameNode } from '../../engine';
import { Target } from './FBONodeTargetComponent';

test('the picture of a node can follow the size and the angle of the node', () => {
  const shown = new GameNode();
  shown.setSize(200, 100);
  shown.angle = 30;
  const screen = new GameNode();
  const picture = screen.addComponent(Target);
  const size = (): number[] => {
    picture.updateFBO();
    return [screen.width, screen.height];
  };
  picture.target = shown;
  picture.setInflate(20, 10);
  expect(size()).toEqual([220, 110]);
  shown.setSize(300, 100);
  expect([...size(), screen.angle + 0]).toEqual([220, 110, 0]);
  picture.syncSize = picture.syncAngle = true;
  expect([...size(), Math.round(screen.angle)]).toEqual([320, 110, 30]);
  picture.target = null;
  expect(size()).toEqual([100, 100]);
});
