import { execFileSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { delimiter, join, relative, resolve } from 'node:path';

// JavaScript and Node's own modules only: this runs before any package is installed.

export const root = resolve(import.meta.dirname, '..');

const PATH = [join(root, 'node_modules/.bin'), process.env.PATH].join(delimiter);

/**
 * Runs a program of the system or of an installed package in the repository, and shows its output. A failure ends this
 * process with the program's exit code.
 */
export function run(program, ...args) {
  try {
    execFileSync(program, args, { cwd: root, stdio: 'inherit', env: { ...process.env, PATH } });
  } catch (error) {
    process.exit(error.status || 1);
  }
}

/**
 * Runs a step only when its input files or folders have changed since its last success. With `draft`, the result of an
 * earlier draft counts too.
 */
export function runWhenChanged(name, inputs, result, step, { draft = false } = {}) {
  const stamp = join(root, '.cache', 'steps', name);
  const whole = hashOf(inputs, result);
  const drafted = `draft of ${whole}`;
  const made = existsSync(join(root, result)) && existsSync(stamp) ? readFileSync(stamp, 'utf8') : '';
  if (made === whole || (draft && made === drafted)) return;
  step();
  mkdirSync(join(root, '.cache', 'steps'), { recursive: true });
  writeFileSync(stamp, draft ? drafted : whole);
}

/**
 * Returns a hash of all input files but those of the result, which can be in an input folder. Hashes relative paths, so
 * that the result stays valid in a copied or moved checkout.
 */
function hashOf(inputs, result) {
  const hash = createHash('sha1');
  const add = (path) => {
    if (!existsSync(path) || path === join(root, result)) return;
    if (statSync(path).isDirectory()) {
      for (const entry of readdirSync(path).sort()) add(join(path, entry));
    } else hash.update(relative(root, path)).update(readFileSync(path));
  };
  for (const input of inputs) add(join(root, input));
  return hash.digest('hex');
}

/**
 * Installs packages and builds the resource bundles when they are out of date. With `draft`, placeholders replace
 * missing or faulty artwork.
 */
export function prepare({ draft = false } = {}) {
  runWhenChanged('packages', ['package.json', 'package-lock.json'], 'node_modules/.package-lock.json', () =>
    // The lock file pins the packages' contents, so cached ones needn't be checked with the registry.
    run('npm', 'ci', '--prefer-offline', '--no-audit', '--no-fund'),
  );
  const pack = () => {
    console.log('Building the resource bundles. The first build takes a while.');
    run('tsx', 'content/pack/pack.ts', ...(draft ? ['--draft'] : []));
  };
  runWhenChanged('bundles', ['content', 'merge', 'package-lock.json'], 'res/packed', pack, { draft });
}
