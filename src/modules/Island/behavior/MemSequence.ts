import { BehaviorNode, Status, type Tick } from './BehaviorNode';

/** Runs its children in order. A running child continues at the next tick. */
export class MemSequence<T> extends BehaviorNode<T> {
  protected override open({ blackboard }: Tick<T>): void {
    blackboard.memoryOf(this).child = 0;
  }

  protected override tick(tick: Tick<T>): Status {
    const memory = tick.blackboard.memoryOf(this);
    for (; memory.child < this.children.length; memory.child++) {
      const status = (this.children[memory.child] as BehaviorNode<T>).execute(tick);
      if (status !== Status.SUCCESS) return status;
    }
    return Status.SUCCESS;
  }
}
