import { expect, test } from 'vitest';
import { FSM_Machine } from './FSM_Machine';
import { FSM_State } from './FSM_State';

test('a state is left before the next one is entered, however long that takes', () => {
  const steps: string[] = [];
  let leave = (): void => {};
  class Idle extends FSM_State {
    static override STATE_NAME = 'Idle';
    override onExit(done: () => void): void {
      steps.push('leaving idle');
      leave = done;
    }
  }
  class Move extends FSM_State {
    static override STATE_NAME = 'Move';
    override onEnter(done: () => void): void {
      steps.push('moving');
      done();
    }
  }
  const machine = new FSM_Machine<unknown>(null);
  machine.mapStates(Idle);
  machine.mapStates(Move);
  machine.setState('Idle');
  machine.setState(Idle);
  machine.setState(Move);
  expect([machine.current, steps]).toEqual([machine.getState('Idle'), ['leaving idle']]);
  leave();
  expect([machine.current, steps]).toEqual([machine.getState(Move), ['leaving idle', 'moving']]);
});
