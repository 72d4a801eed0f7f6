import { createHash } from 'node:crypto';
import { readFile, stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, posix } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.txt': 'text/plain; charset=utf-8',
  '.md': 'text/plain; charset=utf-8',
  '.proto': 'text/plain; charset=utf-8',
  '.atlas': 'text/plain; charset=utf-8',
  '.skel': 'text/plain; charset=utf-8',
  '.plist': 'application/xml; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.webp': 'image/webp',
  '.jpg': 'image/jpeg',
  '.ico': 'image/x-icon',
  '.mp3': 'audio/mpeg',
  '.wav': 'audio/wav',
  '.woff2': 'font/woff2',
};
/** File types that are compressed already. */
const packed = /\.(png|webp|jpg|mp3|woff2)$/;
/** Vite writes a hash of the content into these names. */
const hashed = /^\/assets\//;
/** Addresses of remote files begin with the version that the client's manifest names. */
const versioned = /^\/remote\/(\w+)(?=\/)/;

interface Served {
  etag: string;
  version: string;
  type: string;
  plain: Buffer;
  br?: Buffer;
  gzip?: Buffer;
}

/** Serves files from several folders; an earlier folder wins. Each file is read and compressed once, until it changes. */
export function fileServer(folders: string[]): (request: IncomingMessage, response: ServerResponse) => Promise<void> {
  const served = new Map<string, Promise<Served>>();

  async function find(path: string): Promise<Served | undefined> {
    for (const folder of folders) {
      const file = join(folder, path);
      const info = await stat(file).catch(() => undefined);
      if (!info?.isFile()) continue;
      const key = `${file} ${info.mtimeMs} ${info.size}`;
      let entry = served.get(key);
      if (!entry) {
        for (const old of served.keys()) if (old.startsWith(`${file} `)) served.delete(old);
        entry = load(file, `"${info.mtimeMs.toString(36)}-${info.size.toString(36)}"`);
        served.set(key, entry);
        entry.catch(() => served.delete(key));
      }
      return entry;
    }
    return undefined;
  }

  return async (request, response) => {
    const path = safePath(request.url ?? '/');
    const file = path && (await find(path.replace(versioned, '')));
    if (!file) {
      response.writeHead(404, { 'Content-Type': 'text/plain' }).end('Not found');
      return;
    }
    const accepted = String(request.headers['accept-encoding'] ?? '');
    const encoding = file.br && accepted.includes('br') ? 'br' : file.gzip && accepted.includes('gzip') ? 'gzip' : undefined;
    const headers: Record<string, string> = {
      'Content-Type': file.type,
      'Cache-Control': hashed.test(path) || versioned.exec(path)?.[1] === file.version ? 'public, max-age=31536000, immutable' : 'no-cache',
      ETag: file.etag,
      Vary: 'Accept-Encoding',
      // The page may come from the development server.
      'Access-Control-Allow-Origin': '*',
      'X-Content-Type-Options': 'nosniff',
    };
    if (request.headers['if-none-match'] === file.etag) {
      response.writeHead(304, headers).end();
      return;
    }
    const body = (encoding && file[encoding]) || file.plain;
    if (encoding) headers['Content-Encoding'] = encoding;
    headers['Content-Length'] = String(body.length);
    response.writeHead(200, headers).end(request.method === 'HEAD' ? undefined : body);
  };
}

/** The requested path below a folder; undefined if it leads outside or to a hidden file. */
function safePath(url: string): string | undefined {
  try {
    const path = posix.normalize(decodeURIComponent(new URL(url, 'http://host').pathname));
    if (path.includes('\0') || path.includes('\\') || path.split('/').some((part) => part.startsWith('.'))) return undefined;
    return path.endsWith('/') ? `${path}index.html` : path;
  } catch {
    return undefined;
  }
}

async function load(file: string, etag: string): Promise<Served> {
  const plain = await readFile(file);
  const type = types[extname(file)] ?? 'application/octet-stream';
  const version = createHash('sha1').update(plain).digest('hex').slice(0, 8);
  if (packed.test(file) || plain.length < 1024) return { etag, version, type, plain };
  const [br, zipped] = await Promise.all([
    promisify(brotliCompress)(plain, { params: { [constants.BROTLI_PARAM_QUALITY]: 7 } }),
    promisify(gzip)(plain),
  ]);
  return { etag, version, type, plain, br, gzip: zipped };
}
