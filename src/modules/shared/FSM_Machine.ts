import type { FSM_State } from './FSM_State';

export interface StateClass<Context> {
  new (machine: FSM_Machine<Context>): FSM_State<Context>;
  readonly STATE_NAME: string | number;
}

type StateKey<Context> = string | number | StateClass<Context>;

/** A finite state machine. */
export class FSM_Machine<Context = unknown> {
  readonly #states = new Map<string | number, FSM_State<Context>>();
  #current: FSM_State<Context> | null = null;

  constructor(readonly context: Context) {}

  get current(): FSM_State<Context> | null {
    return this.#current;
  }

  mapStates(stateClass: StateClass<Context>): void {
    this.#states.set(stateClass.STATE_NAME, new stateClass(this));
  }

  getState(key: StateKey<Context>): FSM_State<Context> | undefined {
    return this.#states.get(typeof key === 'function' ? key.STATE_NAME : key);
  }

  setState(key: StateKey<Context>): void {
    const state = this.getState(key);
    if (state) this.change(state);
    else console.error('no such state:', key);
  }

  /** Leaves the current state, then enters the new one. `current` changes when the old state has been left. */
  change(state: FSM_State<Context>, done?: (state: FSM_State<Context>) => void): void {
    if (state === this.#current) return;
    const enter = (): void => {
      this.#current = state;
      state.onEnter(() => done?.(state));
    };
    if (this.#current) this.#current.onExit(enter);
    else enter();
  }
}
