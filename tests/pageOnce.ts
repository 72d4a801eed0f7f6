import { rm } from 'node:fs/promises';
import { buildPage } from './browser';

/** Builds the page once before all browser runs of a test run. */
export async function setup(): Promise<void> {
  process.env.PAGE = await buildPage();
}

export async function teardown(): Promise<void> {
  if (process.env.PAGE) await rm(process.env.PAGE, { recursive: true });
}
