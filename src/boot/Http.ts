type Callback<T> = (err: unknown, data: T | null) => void;

/** Fetches small documents and files. A request may take 5 seconds in all. */
export class HttpClient {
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
    read: (response: Response) => Promise<T>,
  ): Promise<[err: string | null, data: T | null]> {
    const signal = AbortSignal.timeout(this.timeOut);
    try {
      const response = await fetch(url + path + (params && `?${params}`), { ...init, signal });
      return response.ok ? [null, await read(response)] : [`4:${response.status}`, null];
    } catch {
      return [signal.aborted ? 'connet timeout!' : '4:0', null];
    }
  }
}

const asText = (response: Response): Promise<string> => response.text();
const asBytes = async (response: Response): Promise<Uint8Array> => new Uint8Array(await response.arrayBuffer());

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
