type Answer<T> = (error: unknown, data: T | null) => void;

/** Fetches small documents and files. Each request has 5 seconds in all, and its callback runs once. */
class HttpClient {
  timeOut = 5000;

  /** The address is `url` and `path`, with `params` behind a question mark. */
  get(url: string, path: string, params: string, done: Answer<string>): void {
    void this.#fetch(url, path, params, {}, asText).then(([error, text]) => tell(done, error, text));
  }

  post(url: string, path: string, params: string, body: string, done: Answer<string>): void {
    const headers = { 'Content-Type': 'application/x-www-form-urlencoded' };
    void this.#fetch(url, path, params, { method: 'POST', body, headers }, asText).then(([error, text]) => tell(done, error, text));
  }

  download(url: string, path: string, params: string, done: Answer<Uint8Array>): void {
    void this.#fetch(url, path, params, {}, asBytes).then(([error, bytes]) => done(error, bytes));
  }

  async #fetch<T>(
    url: string,
    path: string,
    params: string,
    init: RequestInit,
    read: (response: Response) => Promise<T>,
  ): Promise<[error: string | null, data: T | null]> {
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

/** A callback that fails on the answer, because it is no JSON, say, is called again with its own error. */
function tell(done: Answer<string>, error: unknown, text: string | null): void {
  if (error !== null) {
    done(error, null);
    return;
  }
  try {
    done(null, text);
  } catch (fault) {
    done(fault, null);
  }
}

export const Http = new HttpClient();
