import { binders } from './auto/binders';
import { uiMgr } from './framework';

uiMgr.addBinders(binders);

/** Registers the controllers and views of all features: loading their files is enough. */
import.meta.glob(['./modules/**/*.ts', './debug/*.ts', './debug/view/*.ts', '!./**/*.test.ts'], { eager: true });
