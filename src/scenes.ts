import './modules/Login/registerMainScene';

/** Registers the battles with their scenes and prefabs: loading their files is enough. */
import.meta.glob(['./battle/**/*.ts', './game2/**/*.ts', '!./**/*.{test,fixture}.ts'], { eager: true });
