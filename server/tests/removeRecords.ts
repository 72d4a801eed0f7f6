import { rmSync } from 'node:fs';

/** Removes the records of a closed server. On Windows they may stay: SQLite holds them until the memory of its statements is freed. */
export function removeRecords(folder: string): void {
  try {
    rmSync(folder, { recursive: true });
  } catch (error) {
    if (process.platform !== 'win32') throw error;
  }
}
