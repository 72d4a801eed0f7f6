import type { FSM_Machine } from './FSM_Machine';

/** A state of a machine. Entering and leaving may take time: each ends with its callback. */
export class FSM_State<Context = unknown> {
  static readonly STATE_NAME: string | number = 'State';

  constructor(readonly machine: FSM_Machine<Context>) {}

  onEnter(done: () => void): void {
    done();
  }

  onExit(done: () => void): void {
    done();
  }
}
