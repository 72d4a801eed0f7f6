import './modules/Login/registerMainScene';

/** Loads all files of the battles, which register their scenes and prefabs. */
import.meta.glob(['./battle/**/*.ts', '!./battle/**/*.{test,fixture}.ts'], { eager: true });
