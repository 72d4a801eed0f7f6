/** Reads a file by its address. One that answers at once has its result handed out in the next frame. */
export type FileReader = (url: string) => Uint8Array | Promise<Uint8Array>;

/** Limits of a download, in milliseconds. */
export const patience = {
  /** A line on which nothing at all arrives for so long is dead. */
  silence: 5000,
  /** Before each further attempt. */
  pauses: [500, 1500],
};

/** The server has answered: asking again changes nothing. */
class NotThere extends Error {}

/** Milliseconds between two looks at a line. */
const LOOK = 250;
/** Pieces that have come, of any file: files wait for each other, and a slow line is no dead one. */
let heard = 0;

async function download(url: string): Promise<Uint8Array> {
  const line = new AbortController();
  // Only looks count: while the device itself hangs nothing can be heard.
  let silence = 0;
  let before = heard;
  const watch = setInterval(() => {
    silence = heard === before ? silence + LOOK : 0;
    before = heard;
    if (silence > patience.silence) line.abort(new Error(`${url} does not arrive`));
  }, LOOK);
  try {
    const response = await fetch(url, { signal: line.signal });
    if (!response.ok) throw new (response.status < 500 ? NotThere : Error)(`${url} answered ${response.status}`);
    // Some hosts send their front page for whatever they do not have.
    if (response.headers.get('content-type')?.startsWith('text/html')) throw new NotThere(`${url} is not there`);
    const pieces: Uint8Array<ArrayBuffer>[] = [];
    const reader = response.body?.getReader();
    for (let piece = await reader?.read(); piece && !piece.done; piece = await reader?.read()) {
      heard += 1;
      pieces.push(piece.value);
    }
    return new Uint8Array(await new Blob(pieces).arrayBuffer());
  } finally {
    clearInterval(watch);
  }
}

/** Short outages pass unnoticed. */
const fromServer: FileReader = async (url) => {
  for (const pause of patience.pauses) {
    try {
      return await download(url);
    } catch (error) {
      if (error instanceof NotThere) throw error;
      console.warn('a download is tried again:', error);
    }
    await new Promise((resolve) => setTimeout(resolve, pause));
  }
  return download(url);
};

let reader = fromServer;

export const readFile: FileReader = (url) => reader(url);

/** Headless runs read from a folder instead of a server. Without an argument the server comes back. */
export function setFileReader(next: FileReader = fromServer): void {
  reader = next;
}
