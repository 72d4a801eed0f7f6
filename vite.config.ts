import { execFile } from 'node:child_process';
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { normalizePath, type Plugin } from 'vite';
import { defineConfig } from 'vitest/config';

const contentSources = ['content', 'tools'].map((folder) => normalizePath(join(import.meta.dirname, folder)));
const isContentSource = (file: string): boolean => contentSources.some((folder) => normalizePath(file).startsWith(folder));

/** The development server builds the content again when a source has changed, then loads the page anew. */
const followContent: Plugin = {
  name: 'follow-content',
  apply: 'serve',
  configureServer(server) {
    if (process.env.VITEST) return;
    let running = false;
    let due = false;
    const build = (): void => {
      due = running;
      if (running) return;
      running = true;
      execFile(process.execPath, ['--import', 'tsx', 'tools/content.ts'], { cwd: server.config.root }, (error, output, mistakes) => {
        server.config.logger.info(`${output}${mistakes}`.trim());
        running = false;
        if (due) build();
        // Shown on the page, because developers may not look at the terminal.
        else if (error) server.ws.send({ type: 'error', err: { message: mistakes.trim(), stack: '' } });
        else server.ws.send({ type: 'full-reload' });
      });
    };
    server.watcher.add(contentSources);
    server.watcher.on('all', (_event, file) => {
      if (isContentSource(file)) build();
    });
  },
  // Vite itself would load the page anew at once, with the old content.
  hotUpdate: ({ file }) => (isContentSource(file) ? [] : undefined),
};

/** Tells the development server's page where the game server is. The built page comes from the game server itself. */
const gamePort: Plugin = {
  name: 'game-port',
  apply: 'serve',
  config: () => ({ define: { 'import.meta.env.GAME_PORT': JSON.stringify(process.env.PORT || '9105') } }),
};

/** The built page asks for all parts of the game at once, and not for the later ones when the first have come. */
const earlyParts: Plugin = {
  name: 'early-parts',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler: (html, { bundle = {}, chunk }) => {
      const parts = new Set<string>();
      const add = (file: string): void => {
        const part = bundle[file];
        if (part?.type !== 'chunk' || parts.has(file) || html.includes(file)) return;
        // The game does not use the parts that the drawing library would load by itself.
        if (part.facadeModuleId?.includes('node_modules')) return;
        parts.add(file);
        part.imports.forEach(add);
      };
      chunk?.dynamicImports.forEach(add);
      return [...parts].map((file) => ({
        tag: 'link',
        attrs: { rel: 'modulepreload', crossorigin: true, href: `/${file}` },
        injectTo: 'head',
      }));
    },
  },
};

/** A time zone in which the forenoon has just begun: no day, week or month ends while tests run. */
function forenoon(): string {
  const ahead = ((45 - new Date().getUTCHours()) % 24) - 12;
  // By these names' custom, zones east of Greenwich have a minus.
  return `Etc/GMT${ahead > 0 ? '-' : '+'}${Math.abs(ahead)}`;
}
if (process.env.VITEST) process.env.TZ = forenoon();

/** The built page preloads remote files from the addresses that the game will use. */
const versionedFiles: Plugin = {
  name: 'versioned-files',
  apply: 'build',
  transformIndexHtml(html) {
    const manifest = JSON.parse(readFileSync('build/public/manifest_3.json', 'utf8'));
    return html.replace(/(?<=href=")\/zh_cn\/ui\/([^"]+)/g, (path, name) => `/remote/${manifest.zh_cn.ui[name]}${path}`);
  },
};

/**
 * Names the build in the page, so that a page that stays open can find out that the server has a newer one. The name changes
 * with the files that the page loads: players need not notice an update of the server's code alone.
 */
const namedBuild: Plugin = {
  name: 'named-build',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler(html) {
      const hash = createHash('sha1').update(html);
      const entries = readdirSync('build/public', { recursive: true, withFileTypes: true }).filter((entry) => entry.isFile());
      for (const file of entries.map(({ parentPath, name }) => join(parentPath, name)).sort()) hash.update(file).update(readFileSync(file));
      return [{ tag: 'meta', attrs: { name: 'build', content: hash.digest('hex') }, injectTo: 'head' }];
    },
  },
};

export default defineConfig({
  plugins: [followContent, gamePort, earlyParts, versionedFiles, namedBuild],
  // Content is served as it was built; it does not belong into the bundle.
  publicDir: 'build/public',
  build: {
    outDir: 'dist',
    copyPublicDir: false,
    target: 'es2022',
    // The browsers inside messengers were still this old in 2022.
    cssTarget: ['chrome86', 'firefox96', 'safari15'],
    chunkSizeWarningLimit: 2000,
    license: { fileName: 'licences.md' },
  },
  server: { port: 5173, strictPort: true },
  test: {
    // Only for what hangs: on a busy computer everything takes ten times as long.
    testTimeout: 900_000,
    hookTimeout: 900_000,
    // A browser run keeps several processes busy. A number here would win over that of the command line.
    maxWorkers: process.argv.some((part) => part.startsWith('--maxWorkers')) ? undefined : '75%',
    expect: { poll: { timeout: 300_000 } },
    projects: [
      {
        extends: true,
        test: {
          name: 'game',
          pool: 'threads',
          include: ['src/**/*.test.ts', 'server/**/*.test.ts', 'tools/**/*.test.ts'],
          setupFiles: 'tests/chance.ts',
        },
      },
      {
        extends: true,
        test: {
          name: 'browser',
          include: ['tests/*.test.ts'],
          globalSetup: 'tests/pageOnce.ts',
          // They share what takes long to load, the browser above all.
          isolate: false,
        },
      },
    ],
  },
});
