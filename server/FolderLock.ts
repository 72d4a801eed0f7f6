import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** Keeps a second server away from the same records: each would write over what the other has answered. */
export class FolderLock {
  private readonly file: string;

  /** Throws while the process that holds the folder is alive. */
  constructor(folder: string) {
    mkdirSync(folder, { recursive: true });
    this.file = join(folder, 'lock');
    try {
      this.take();
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code !== 'EEXIST') throw error;
      const holder = Number(readFileSync(this.file, 'utf8'));
      if (holder !== process.pid && isAlive(holder))
        throw new Error(`process ${holder} uses the records in ${folder}. If that is no game server, delete ${this.file}.`);
      this.release();
      this.take();
    }
  }

  release(): void {
    rmSync(this.file, { force: true });
  }

  private take(): void {
    writeFileSync(this.file, String(process.pid), { flag: 'wx' });
  }
}

function isAlive(process_: number): boolean {
  try {
    return process_ > 0 && process.kill(process_, 0);
  } catch (error) {
    // It belongs to somebody else.
    return (error as NodeJS.ErrnoException).code === 'EPERM';
  }
}
