/** Reads a file by its address. One that answers at once has its result handed out in the next frame. */
export type FileReader = (url: string) => Uint8Array | Promise<Uint8Array>;

const fromServer: FileReader = async (url) => {
  const response = await fetch(url);
  if (!response.ok) throw new Error(`${url} answered ${response.status}`);
  // Some hosts send their front page for whatever they do not have.
  if (response.headers.get('content-type')?.startsWith('text/html')) throw new Error(`${url} is not there`);
  return new Uint8Array(await response.arrayBuffer());
};

let reader = fromServer;

export const readFile: FileReader = (url) => reader(url);

/** Headless runs read from a folder instead of a server. Without an argument the server comes back. */
export function setFileReader(next: FileReader = fromServer): void {
  reader = next;
}
