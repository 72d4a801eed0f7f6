import type { SkeletonSource } from '../../tools/steps/skeletons/skeleton';
import { companions } from './companions';
import { dragons } from './dragons';
import { effects } from './effects';
import { hazards } from './hazards';
import { heroes } from './heroes';
import { monsters } from './monsters';

/** All skeletons by key. */
export const skeletons: Record<string, SkeletonSource> = { ...heroes, ...companions, ...monsters, ...dragons, ...effects, ...hazards };
