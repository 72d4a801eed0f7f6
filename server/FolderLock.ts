import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** Locks the folder of records: two servers on the same records would overwrite each other's changes. */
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
      const [holder = 0, begun = 0] = readFileSync(this.file, 'utf8').split(' ').map(Number);
      if (holder !== process.pid && isAlive(holder) && beginOf(holder) === begun)
        throw new Error(`process ${holder} uses the records in ${folder}. If that is no game server, delete ${this.file}.`);
      this.release();
      this.take();
    }
  }

  release(): void {
    rmSync(this.file, { force: true });
  }

  private take(): void {
    writeFileSync(this.file, `${process.pid} ${beginOf(process.pid)}`, { flag: 'wx' });
  }
}

/** Start time of a process, 0 without `/proc`. It tells a reused process id from the original process. */
function beginOf(id: number): number {
  try {
    return Number(readFileSync(`/proc/${id}/stat`, 'utf8').split(') ').at(-1)?.split(' ')[19]);
  } catch {
    return 0;
  }
}

function isAlive(id: number): boolean {
  try {
    return id > 0 && process.kill(id, 0);
  } catch (error) {
    // The process runs under another system user.
    return (error as NodeJS.ErrnoException).code === 'EPERM';
  }
}
