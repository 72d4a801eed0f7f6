/** Base class of the adapters for different sockets. The owner replaces the hooks. */
export abstract class SocketHooks {
  onopen = (_event: unknown): void => {};
  onmessage = (_event: { data: ArrayBuffer }): void => {};
  onerror = (): void => {};
  onclose = (_event: unknown): void => {};

  abstract send(data: Uint8Array<ArrayBuffer>): void;
  abstract close(): void;
}
