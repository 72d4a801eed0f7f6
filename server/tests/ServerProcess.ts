import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { fileURLToPath } from 'node:url';

const main = fileURLToPath(new URL('../main.ts', import.meta.url));

/** The game server as a process of its own, which can be killed. */
export class ServerProcess {
  private constructor(
    private readonly child: ChildProcess,
    readonly port: number,
  ) {}

  static async start(data: string): Promise<ServerProcess> {
    const child = spawn(process.execPath, ['--import', 'tsx', main, '--test'], {
      // Some shells and tools set HOST for other purposes.
      env: { ...process.env, HOST: '', PORT: '0', DATA: data },
      stdio: ['ignore', 'pipe', 'inherit'],
    });
    const port = await new Promise<number>((resolve, reject) => {
      child.stdout.on('data', (text: Buffer) => resolve(Number(/localhost:(\d+)/.exec(String(text))?.[1])));
      child.once('exit', () => reject(new Error('the server did not start')));
    });
    return new ServerProcess(child, port);
  }

  async kill(...signals: NodeJS.Signals[]): Promise<void> {
    const ended = once(this.child, 'exit');
    for (const signal of signals.length ? signals : ['SIGKILL' as const]) this.child.kill(signal);
    await ended;
  }
}
