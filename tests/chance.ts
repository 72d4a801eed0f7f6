import { beforeEach } from 'vitest';
import { seeded } from '../src/engine/core/clock';

// Chance falls the same way each time, so that no test passes or fails by luck.
beforeEach(() => {
  Math.random = seeded(1);
});
