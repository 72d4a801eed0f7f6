import './modules/Login/registerMainScene';

/** Registers the battles with their scenes and prefabs: loading their files is enough. */
import.meta.glob(['./battle/**/*.ts', '!./battle/**/*.{test,fixture}.ts'], { eager: true });
