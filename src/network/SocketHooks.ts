/** What the adapters of the different sockets have in common. The hooks are there to be replaced by the owner. */
export abstract class SocketHooks {
  onopen = (_event: unknown): void => {};
  onmessage = (_event: { data: ArrayBuffer }): void => {};
  onerror = (): void => {};
  onclose = (_event: unknown): void => {};

  abstract send(data: Uint8Array<ArrayBuffer>): void;
  abstract close(): void;
}
