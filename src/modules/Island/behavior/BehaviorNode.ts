import type { Blackboard } from './Blackboard';

export enum Status {
  SUCCESS = 1,
  FAILURE = 2,
  RUNNING = 3,
}

/** Whom a tree drives, and what it remembers. */
export interface Tick<T> {
  readonly target: T;
  readonly blackboard: Blackboard;
}

/** A node of a behaviour tree. It runs over as many ticks as it answers with RUNNING. */
export abstract class BehaviorNode<T> {
  /** In the order in which they are ticked. */
  readonly children: BehaviorNode<T>[] = [];

  /** `properties` are those of the tree's document. */
  constructor(readonly properties: Readonly<Record<string, unknown>>) {}

  /** At the first tick of a run. */
  protected open(_tick: Tick<T>): void {}
  protected abstract tick(tick: Tick<T>): Status;
  /** After the tick that ended a run. */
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
