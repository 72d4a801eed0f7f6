import { mkdtemp } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import path from 'node:path';
import type { Player } from '../core/Player';
import { type Server, startServer } from '../server';
import { Client, join } from './Client';
import { removeRecords } from './removeRecords';

/** A server in test mode on a free port, with records of its own. */
export class TestServer {
  private constructor(
    private readonly data: string,
    private server: Server,
  ) {}

  /** `page` is the folder of a built page, for browsers. */
  static async start(page?: string): Promise<TestServer> {
    const data = await mkdtemp(path.join(tmpdir(), 'server-'));
    return new TestServer(data, await startServer({ port: 0, data, testMode: true, page }));
  }

  get port(): number {
    return this.server.port;
  }

  join(openId: string): Promise<Client> {
    return join(this.port, openId);
  }

  /** A player who has won the stage `StageId`. The next login leads to the main screen, not into the first battle. */
  async veteran(openId: string, StageId = 1): Promise<Client> {
    const player = await this.join(openId);
    await player.ask('battle.level.start', { StageId });
    await player.ask('battle.level.result', { StageId, Result: 1, Progress: 100, MaxProgress: 100, Blood: 10000, MonsterKill: 40 });
    return player;
  }

  gate(origin?: string): Promise<Client> {
    return Client.connect(`ws://localhost:${this.port}/`, origin);
  }

  async command(commands: object): Promise<unknown> {
    const request = { method: 'POST', headers: { 'Content-Type': 'application/json' }, body: JSON.stringify(commands) };
    const response = await fetch(`http://localhost:${this.port}/test`, request);
    return response.json();
  }

  state(openId: string): Promise<Player> {
    return this.command({ state: { openId } }) as Promise<Player>;
  }

  /** `meanwhile` runs while the server is stopped and may change the records in the folder. */
  async restart(meanwhile?: (data: string) => Promise<void>): Promise<void> {
    await this.server.close();
    await meanwhile?.(this.data);
    this.server = await startServer({ port: 0, data: this.data, testMode: true });
  }

  async stop(): Promise<void> {
    await this.server.close();
    removeRecords(this.data);
  }
}
