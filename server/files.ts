import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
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
  version: string;
  type: string;
  plain: Buffer;
  br?: Buffer;
  gzip?: Buffer;
}

/**
 * Serves files from several folders; an earlier folder wins. Each file is read and compressed once, until it changes. With
 * `keep` all are read now and changes do not count, so that the next version can be built while this one is played.
 */
export function fileServer(folders: string[], keep = false): (request: IncomingMessage, response: ServerResponse) => Promise<void> {
  const kept = keep ? readAll(folders) : undefined;
  const served = new Map<string, { state: string; content: Promise<Served> }>();

  async function find(path: string): Promise<Served | undefined> {
    for (const folder of folders) {
      const file = join(folder, path);
      const plain = kept?.get(file);
      const state = kept ? plain && 'kept' : await stateOf(file);
      if (!state) continue;
      let entry = served.get(file);
      if (entry?.state !== state) {
        entry = { state, content: load(file, plain) };
        served.set(file, entry);
        entry.content.catch(() => served.delete(file));
      }
      return entry.content;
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
    const etag = `"${file.version}"`;
    const headers: Record<string, string> = {
      'Content-Type': file.type,
      'Cache-Control': hashed.test(path) || versioned.exec(path)?.[1] === file.version ? 'public, max-age=31536000, immutable' : 'no-cache',
      ETag: etag,
      Vary: 'Accept-Encoding',
      // The page may come from the development server.
      'Access-Control-Allow-Origin': '*',
      'X-Content-Type-Options': 'nosniff',
    };
    if (request.headers['if-none-match'] === etag) {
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

function readAll(folders: string[]): Map<string, Buffer> {
  const entries = folders.filter(existsSync).flatMap((folder) => readdirSync(folder, { recursive: true, withFileTypes: true }));
  const files = entries.filter((entry) => entry.isFile()).map(({ parentPath, name }) => join(parentPath, name));
  return new Map(files.map((file) => [file, readFileSync(file)]));
}

/** Differs after each change of the file. Undefined if there is none. */
async function stateOf(file: string): Promise<string | undefined> {
  const info = await stat(file).catch(() => undefined);
  return info?.isFile() ? `${info.mtimeMs} ${info.size}` : undefined;
}

async function load(file: string, kept?: Buffer): Promise<Served> {
  const plain = kept ?? (await readFile(file));
  const type = types[extname(file)] ?? 'application/octet-stream';
  const version = createHash('sha1').update(plain).digest('hex').slice(0, 8);
  if (packed.test(file) || plain.length < 1024) return { version, type, plain };
  const [br, zipped] = await Promise.all([
    promisify(brotliCompress)(plain, { params: { [constants.BROTLI_PARAM_QUALITY]: 7 } }),
    promisify(gzip)(plain),
  ]);
  return { version, type, plain, br, gzip: zipped };
}
