import type { Wanderer } from '../Wanderer';
import { BehaviorNode, Status, type Tick } from './BehaviorNode';

export class IslandB3FindNearPos extends BehaviorNode<Wanderer> {
  protected override tick({ target }: Tick<Wanderer>): Status {
    target.findNextPos();
    return Status.SUCCESS;
  }
}
