type Callback<T> = (err: unknown, data: T | null) => void;

/** Fetches documents and files. */
export class HttpClient {
  /** Milliseconds that a document may take. For files of any size, milliseconds without new data. */
  timeOut = 5000;

  /** The address is `url` and `path`, with `params` behind a question mark. */
  get(url: string, path: string, params: string, callback: Callback<string>): void {
    void this.#fetch(url, path, params, {}, asText).then(([err, text]) => tell(callback, err, text));
  }

  post(url: string, path: string, params: string, body: string, callback: Callback<string>): void {
    const headers = { 'Content-Type': 'application/x-www-form-urlencoded' };
    const init = { method: 'POST', ...(body && { body, headers }) };
    void this.#fetch(url, path, params, init, asText).then(([err, text]) => tell(callback, err, text));
  }

  download(url: string, path: string, params: string, callback: Callback<Uint8Array>): void {
    void this.#fetch(url, path, params, {}, asBytes).then(([err, bytes]) => callback(err, bytes));
  }

  async #fetch<T>(
    url: string,
    path: string,
    params: string,
    init: RequestInit,
    read: (response: Response, goOn: () => void) => Promise<T>,
  ): Promise<[err: string | null, data: T | null]> {
    const line = new AbortController();
    let timer: ReturnType<typeof setTimeout> | undefined;
    const goOn = (): void => {
      clearTimeout(timer);
      timer = setTimeout(() => line.abort(), this.timeOut);
    };
    goOn();
    try {
      const response = await fetch(url + path + (params && `?${params}`), { ...init, signal: line.signal });
      return response.ok ? [null, await read(response, goOn)] : [`4:${response.status}`, null];
    } catch {
      return [line.signal.aborted ? 'connet timeout!' : '4:0', null];
    } finally {
      clearTimeout(timer);
    }
  }
}

const asText = (response: Response): Promise<string> => response.text();

/** `goOn` runs with each piece that arrives. */
async function asBytes(response: Response, goOn: () => void): Promise<Uint8Array> {
  const pieces: Uint8Array<ArrayBuffer>[] = [];
  const reader = response.body?.getReader();
  for (let piece = await reader?.read(); piece && !piece.done; piece = await reader?.read()) {
    goOn();
    pieces.push(piece.value);
  }
  return new Uint8Array(await new Blob(pieces).arrayBuffer());
}

/** If the callback throws on the answer, for instance because it is no JSON, it is called again with that error. */
function tell(callback: Callback<string>, err: unknown, text: string | null): void {
  try {
    callback(err, text);
  } catch (fault) {
    if (err !== null) throw fault;
    callback(fault, null);
  }
}

export const Http = new HttpClient();
