import type { SkeletonSource } from '../../tools/steps/skeletons/skeleton';
import { heroes } from './heroes';

/** By key. */
export const skeletons: Record<string, SkeletonSource> = { ...heroes };
