import { expect, test } from 'vitest';
import { Seq } from './Seq';
import { Wait } from './Wait';

test('steps run one after another, even if one is ended from outside', () => {
  const done: string[] = [];
  const ends: (() => void)[] = [];
  const step = (name: string) => (end: () => void) => {
    done.push(name);
    ends.push(end);
  };
  const seq = Seq.Alloc()
    .then(step('a'))
    .then(undefined, undefined, () => done.push('hook'))
    .then(step('b'))
    .run();
  expect(done).toEqual(['a']);
  ends[0]?.();
  expect(done).toEqual(['a']);
  seq.curFinish();
  expect(done).toEqual(['a', 'hook', 'b']);
  expect(seq.resolve()).toBe(true);
});

test('the callback for parallel tasks runs once, when all are done', () => {
  let opened = 0;
  const wait = new Wait(() => {
    opened += 1;
  }, 'test');
  wait.WaitFor(['x', ['y']]);
  wait.Ready('x');
  expect([opened, Wait.debugMap.has('test')]).toEqual([0, true]);
  wait.Ready('y');
  wait.Ready('x');
  expect([opened, Wait.debugMap.has('test')]).toEqual([1, false]);
});
