/** Reads a file by its address. If a reader returns bytes directly, the result is handed out in the next frame. */
export type FileReader = (url: string) => Uint8Array | Promise<Uint8Array>;

/** Limits of a download, in milliseconds. */
export const patience = {
  /** A download is aborted when no data arrive for this long. */
  silence: 5000,
  /** Pause before each further attempt. */
  pauses: [500, 1500],
};

/** The server has answered that the file is missing: further attempts are useless. */
class NotThere extends Error {}

/** Addresses whose last file was broken or missing. */
const distrusted = new Set<string>();

/** Notes that a file was of no use. The browser may keep it for a year, so the next one must come from the server. */
export const distrust = (url: string): void => void distrusted.add(url);

/** Milliseconds between two checks of a download. */
const LOOK = 250;
/** Number of chunks received for all files together: a file may wait for others without being stuck. */
let heard = 0;

async function download(url: string): Promise<Uint8Array> {
  const line = new AbortController();
  // Counts checks instead of real time: while the device itself hangs, no data can arrive.
  let silence = 0;
  let before = heard;
  const watch = setInterval(() => {
    silence = heard === before ? silence + LOOK : 0;
    before = heard;
    if (silence > patience.silence) line.abort(new Error(`${url} does not arrive`));
  }, LOOK);
  try {
    const response = await fetch(url, { signal: line.signal, cache: distrusted.has(url) ? 'reload' : 'default' });
    if (!response.ok) throw new (response.status < 500 ? NotThere : Error)(`${url} answered ${response.status}`);
    // Some hosts send their front page for missing files.
    if (response.headers.get('content-type')?.startsWith('text/html')) throw new NotThere(`${url} is not there`);
    const pieces: Uint8Array<ArrayBuffer>[] = [];
    const reader = response.body?.getReader();
    for (let piece = await reader?.read(); piece && !piece.done; piece = await reader?.read()) {
      heard += 1;
      pieces.push(piece.value);
    }
    const file = new Blob(pieces);
    // No file of the game is empty.
    if (!file.size) throw new Error(`${url} has arrived empty`);
    distrusted.delete(url);
    return new Uint8Array(await file.arrayBuffer());
  } finally {
    clearInterval(watch);
  }
}

/** Repeats failed downloads, to get over short outages. */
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

/** Headless runs read from a folder instead of a server. Without an argument the server is used again. */
export function setFileReader(next: FileReader = fromServer): void {
  reader = next;
}
