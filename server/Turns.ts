import { performance } from 'node:perf_hooks';

/** Milliseconds of computing that a client can save up. */
const mostSaved = 50;
/** Part of the time in which a client may keep the server busy. Players who tap without pause need a third of it. */
const share = 0.01;
/** All accounts of one address have so many times the time of one. Otherwise a machine with many accounts delays all others. */
const accountsAtOnce = 10;
/** Longest message, in bytes, that is handled at once. Players' messages are shorter. */
const longestAtOnce = 4096;
/** The queue pauses after each message, this many times as long as the message took. */
const pauseFactor = 4;
/** Milliseconds after which the queue no longer pauses, if nobody else has sent anything. */
const quiet = 1000;

export interface Client {
  /** The account, or before the login the address. Several connections share its time. */
  readonly payer: string;
  /** The address, for the time that all its accounts share. */
  readonly shared?: string;
  /** Messages that are not handled yet. */
  readonly messages: { length: number }[];
  /** Handles the first message. */
  handle(): void;
  pause(): void;
  resume(): void;
}

/**
 * Shares the server between clients. Messages are handled at once, except long ones and those of a client that has used
 * up its time. These wait in a queue that gets a fifth of the time while others are served, so that a client that sends too
 * much does not delay them.
 */
export class Turns {
  private readonly accounts = new Map<string, { left: number; at: number }>();
  private readonly queue: Client[] = [];
  private isServing = false;
  /** When a message was last handled without the queue. */
  private servedAt = 0;
  /** Processor time and busy time of this process until the last sweep. */
  private before = { cpu: process.cpuUsage(), loop: performance.eventLoopUtilization() };
  /**
   * The part of its busy time in which this process really had a processor, 0 to 1. On a busy machine everything takes
   * longer, which is no client's fault.
   */
  private speed = 1;

  /** Called for each new message of the client. */
  came(client: Client): void {
    const [message] = client.messages;
    // With more than one the client waits already.
    if (!message || client.messages.length > 1) client.pause();
    else if (message.length <= longestAtOnce && [client.payer, client.shared].every((payer) => !payer || this.leftFor(payer) > 0)) {
      this.handle(client);
      this.servedAt = performance.now();
    } else {
      this.queue.push(client);
      if (!this.isServing) this.serve();
    }
  }

  /** Forgets accounts that have saved up all they can, and measures `speed`: reading it for each message would be slow. */
  sweep(): void {
    const { user, system } = process.cpuUsage(this.before.cpu);
    const { active } = performance.eventLoopUtilization(this.before.loop);
    this.before = { cpu: process.cpuUsage(), loop: performance.eventLoopUtilization() };
    this.speed = active ? Math.min(1, (user + system) / 1000 / active) : 1;
    for (const payer of this.accounts.keys()) if (this.leftFor(payer) >= mostSaved) this.accounts.delete(payer);
  }

  private leftFor(payer: string, now = performance.now()): number {
    const { left, at } = this.accounts.get(payer) ?? { left: mostSaved, at: 0 };
    return Math.min(mostSaved, left + (now - at) * share);
  }

  private handle(client: Client): void {
    const { payer, shared } = client;
    const began = performance.now();
    client.handle();
    const at = performance.now();
    const used = (at - began) * this.speed;
    this.accounts.set(payer, { left: this.leftFor(payer, at) - used, at });
    if (shared) this.accounts.set(shared, { left: this.leftFor(shared, at) - used / accountsAtOnce, at });
  }

  private serve(): void {
    const client = this.queue.shift();
    this.isServing = client !== undefined;
    if (!client) return;
    const began = performance.now();
    if (client.messages.length) this.handle(client);
    if (client.messages.length) this.queue.push(client);
    else client.resume();
    const now = performance.now();
    if (now - this.servedAt < quiet) setTimeout(() => this.serve(), pauseFactor * (now - began));
    else setImmediate(() => this.serve());
  }
}
