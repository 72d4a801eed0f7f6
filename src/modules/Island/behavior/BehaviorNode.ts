import type { Blackboard } from './Blackboard';

export enum Status {
  SUCCESS = 1,
  FAILURE = 2,
  RUNNING = 3,
}

/** What a node gets at each tick: the object that the tree controls, and the tree's memory. */
export interface Tick<T> {
  readonly target: T;
  readonly blackboard: Blackboard;
}

/** A node of a behaviour tree. Its run lasts as long as `tick` returns RUNNING. */
export abstract class BehaviorNode<T> {
  /** Child nodes in the order in which they are ticked. */
  readonly children: BehaviorNode<T>[] = [];

  /** `properties` come from the tree's document. */
  constructor(readonly properties: Readonly<Record<string, unknown>>) {}

  /** Called before the first tick of a run. */
  protected open(_tick: Tick<T>): void {}
  protected abstract tick(tick: Tick<T>): Status;
  /** Called after the last tick of a run. */
  protected close(_tick: Tick<T>): void {}

  execute(tick: Tick<T>): Status {
    const memory = tick.blackboard.memoryOf(this);
    if (!memory.isOpen) {
      memory.isOpen = true;
      this.open(tick);
    }
    const status = this.tick(tick);
    if (status !== Status.RUNNING) {
      memory.isOpen = false;
      this.close(tick);
    }
    return status;
  }
}
