import type { FSM_Machine } from './FSM_Machine';

/** A state of an `FSM_Machine`. Entering and leaving may take time: each ends when its callback is called. */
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
