// The commands of package.json. Uses no packages, because on a fresh clone it has to install them first.
import { spawn, spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { closeSync, existsSync, mkdirSync, openSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import './browser.mjs';

const project = fileURLToPath(new URL('..', import.meta.url));
const inherit = { cwd: project, stdio: 'inherit' };
const parent = process.ppid;
// Each program below sets its own. With `production` npm would install no tools, and tests would fail.
delete process.env.NODE_ENV;

/** Linux kills without a message what needs more memory than there is. */
function explain(status, signal) {
  if (signal === 'SIGKILL' || status === 137) console.error('The system has killed this program, probably because the memory was full.');
}

/** Runs a command. If the command fails, this process exits, too. */
function run(command, args, options) {
  const { status, signal, error } = spawnSync(command, args, { ...inherit, ...options });
  if (error) console.error(`${command}: ${error.message}`);
  explain(status, signal);
  if (status !== 0) process.exit(status ?? 1);
}

/** Programs of the packages. Node runs them itself, because Windows starts the scripts in `.bin` only from a shell. */
const programs = {
  tsx: 'tsx/dist/cli.mjs',
  vite: 'vite/bin/vite.js',
  tsc: 'typescript/bin/tsc',
  biome: '@biomejs/biome/bin/biome',
  vitest: 'vitest/vitest.mjs',
};
const pathOf = (name) => join(project, 'node_modules', programs[name]);
const tool = (name, ...args) => run(process.execPath, [pathOf(name), ...args]);

const packages = join(project, 'node_modules');
/** The packages until the new ones are complete. */
const replaced = join(project, 'build/packages');

function installPackages() {
  const lock = createHash('sha1')
    .update(readFileSync(join(project, 'package-lock.json')))
    // Some packages are programs, which do not run on another kind of machine that the folder was copied to.
    .update(`${process.platform} ${process.arch}`)
    .digest('hex');
  const note = join(packages, '.installed');
  if (existsSync(note) && readFileSync(note, 'utf8') === lock) return;
  checkUse();
  try {
    mkdirSync(process.env.npm_config_cache ?? project, { recursive: true });
  } catch {
    // npm keeps its downloads in the home folder, which users made for a server often lack.
    process.env.npm_config_cache = join(project, 'build/npm');
  }
  if (existsSync(note)) move(packages, replaced);
  process.on('exit', restorePackages);
  run('npm ci --no-audit --no-fund', [], { shell: true });
  process.off('exit', restorePackages);
  writeFileSync(note, lock);
  rmSync(replaced, { recursive: true, force: true });
}

/** Windows does not replace the database while a server uses it. npm would only notice after deleting other packages. */
function checkUse() {
  try {
    closeSync(openSync(join(packages, '@libsql/win32-x64-msvc/index.node'), 'r+'));
  } catch ({ code }) {
    if (code === 'ENOENT') return;
    console.error('This version needs other packages, and Windows cannot replace those of a running game server. End it first.');
    process.exit(1);
  }
}

/** Moves a folder to the place of another one. */
function move(from, to) {
  try {
    mkdirSync(dirname(to), { recursive: true });
    rmSync(to, { recursive: true, force: true });
    renameSync(from, to);
  } catch {
    // In some containers folders cannot be moved.
  }
}

/** npm first deletes all packages. If it then fails, for instance without a network, the earlier version could not start either. */
function restorePackages() {
  if (existsSync(replaced)) move(replaced, packages);
}

/** As root on Debian, installs Chromium if there is no browser for the browser runs. */
function needBrowser() {
  if (process.env.CHROMIUM) return;
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) {
    console.error('The tests need Chromium, Chrome or Edge: install one, or set CHROMIUM to its path.');
    process.exit(1);
  }
  run('apt-get', ['update', '-qq']);
  run('apt-get', ['install', '-y', '-qq', 'chromium']);
  process.env.CHROMIUM = '/usr/bin/chromium';
}

const commands = {
  build() {
    tool('tsx', 'tools/content.ts');
    tool('vite', 'build', '--logLevel', 'warn');
  },
  start() {
    commands.build();
    // Without tsx between them: it kills a server that does not answer a signal within 30 ms.
    keep('--import', 'tsx', 'server/main.ts', ...rest);
  },
  dev() {
    tool('tsx', 'tools/content.ts');
    // The server also restarts when the content build writes these files.
    const written = ['build/public/bundle/protos/*', 'build/tables.json'].map((files) => `--include=${files}`);
    keep(pathOf('tsx'), 'watch', '--clear-screen=false', ...written, 'server/main.ts', '--test');
    keep(pathOf('vite'), ...rest);
  },
  test() {
    needBrowser();
    tool('tsx', 'tools/content.ts');
    tool('tsc', '--noEmit');
    tool('biome', 'check');
    tool('vite', 'build', '--logLevel', 'warn');
    const results = join(project, 'build/tests.json');
    tool('vitest', 'run', '--reporter=default', '--reporter=json', `--outputFile=${results}`, ...rest);
    const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(results, 'utf8'));
    console.log(`${numPassedTests} passed, ${numFailedTests} failed`);
  },
  bench() {
    needBrowser();
    tool('tsx', 'tools/content.ts');
    tool('tsx', 'bench/main.ts', ...rest);
  },
};

/** Starts Node with a program that keeps running. When one of several programs ends, all of them end. */
function keep(...args) {
  const child = spawn(process.execPath, args, inherit);
  const wanted = ['SIGINT', 'SIGTERM'];
  // Windows has told the program itself of a Ctrl+C, and `kill` would end it there before it has closed.
  for (const signal of wanted) process.on(signal, () => process.platform !== 'win32' && child.kill(signal));
  // npm passes a signal only to the shell that has started this process.
  if (process.env.npm_lifecycle_event) setInterval(() => process.ppid !== parent && child.kill(), 500).unref();
  process.on('exit', () => child.kill());
  child.on('exit', (code, signal) => {
    explain(code, signal);
    process.exit(code ?? (wanted.includes(signal) ? 0 : 1));
  });
}

const [name, ...rest] = process.argv.slice(2);
const command = commands[name];
if (!command) {
  console.error(`usage: node tools/run.mjs ${Object.keys(commands).join('|')}`);
  process.exit(1);
}
// Exactly the versions in package.json can do this. With others npm would leave out packages, and the build would blame npm.
if (!process.features.require_module) {
  console.error(`This needs Node 20.19, 22.12 or newer, but it runs on ${process.version}.`);
  process.exit(1);
}
// The database does not exist for Windows on ARM, which runs x64 programs, too.
if (process.platform === 'win32' && process.arch === 'arm64') {
  console.error('On Windows this needs the x64 edition of Node, on ARM processors, too.');
  process.exit(1);
}
installPackages();
command();
