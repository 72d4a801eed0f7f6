import { binders } from './auto/binders';
import { uiMgr } from './framework';

uiMgr.addBinders(binders);

/** Loads all files of the features, which register their controllers and views. */
import.meta.glob(['./modules/**/*.ts', './debug/*.ts', './debug/view/*.ts', '!./**/*.{test,fixture}.ts'], { eager: true });
