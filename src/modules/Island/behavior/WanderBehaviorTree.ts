import type { Wanderer } from '../Wanderer';
import { BehaviorTree } from './BehaviorTree';
import { Blackboard } from './Blackboard';
import { IslandB3FindNearPos } from './IslandB3FindNearPos';
import { IslandB3FindRandomPos } from './IslandB3FindRandomPos';
import { IslandB3WalkToPos } from './IslandB3WalkToPos';
import { IslandB3isLoaded } from './UIIslandB3isLoaded';
import { WanderTreeJson } from './WanderTreeJson';

/** The behaviour tree of a single wanderer. */
export class WandoerBehaviorTree {
  readonly blackboard = new Blackboard();
  readonly tree = new BehaviorTree<Wanderer>(WanderTreeJson, {
    isLoaded: IslandB3isLoaded,
    FindNearPos: IslandB3FindNearPos,
    WalkToPos: IslandB3WalkToPos,
    FindRandomPos: IslandB3FindRandomPos,
  });

  constructor(readonly target: Wanderer) {}

  /** `dt` in seconds. */
  tick(dt: number): void {
    this.blackboard.set('dt', dt);
    this.tree.tick(this);
  }
}
