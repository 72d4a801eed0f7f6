import type { Wanderer } from '../Wanderer';
import { BehaviorNode, Status, type Tick } from './BehaviorNode';

export class IslandB3WalkToPos extends BehaviorNode<Wanderer> {
  protected override open({ target }: Tick<Wanderer>): void {
    target.setOut();
  }

  protected override tick({ target, blackboard }: Tick<Wanderer>): Status {
    return target.step(blackboard.get<number>('dt') ?? 0) ? Status.SUCCESS : Status.RUNNING;
  }

  protected override close({ target }: Tick<Wanderer>): void {
    target.rest();
  }
}
