import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { fileURLToPath } from 'node:url';

const main = fileURLToPath(new URL('../main.ts', import.meta.url));

/** The game server as a process of its own, which can be killed. */
export class ServerProcess {
  private constructor(
    private readonly child: ChildProcess,
    readonly port: number,
    /** What the operator has read so far. */
    readonly told: readonly string[],
  ) {}

  /** `onWait` is called if another server has the port. `settings` are further environment variables. */
  static async start(data: string, port = 0, onWait?: () => void, settings = {}): Promise<ServerProcess> {
    const child = spawn(process.execPath, ['--import', 'tsx', main, '--test'], {
      // Some shells and tools set HOST for other purposes.
      env: { ...process.env, HOST: '', PORT: String(port), DATA: data, ...settings },
      stdio: ['ignore', 'pipe', 'pipe'],
    });
    const told: string[] = [];
    for (const output of [child.stdout, child.stderr]) output.on('data', (text: Buffer) => told.push(String(text)));
    const taken = await new Promise<number>((resolve, reject) => {
      child.stdout.on('data', (text: Buffer) => {
        const address = /localhost:(\d+)/.exec(String(text));
        if (address) resolve(Number(address[1]));
        else onWait?.();
      });
      child.once('close', (code) => reject(new Error(`the server ended with ${code}: ${told.join('')}`)));
    });
    return new ServerProcess(child, taken, told);
  }

  async kill(...signals: NodeJS.Signals[]): Promise<void> {
    const ended = once(this.child, 'exit');
    for (const signal of signals.length ? signals : ['SIGKILL' as const]) this.child.kill(signal);
    await ended;
  }
}
