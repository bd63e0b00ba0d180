import { execFileSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join, relative, resolve } from 'node:path';

// Plain JavaScript on purpose: it runs on a fresh machine, before anything is installed.

export const root = resolve(import.meta.dirname, '..');

/** Runs a command in the repository and lets it speak; a failure ends the whole run with its code. */
export function run(command, ...args) {
  try {
    execFileSync(command, args, { cwd: root, stdio: 'inherit' });
  } catch (error) {
    process.exit(error.status || 1);
  }
}

/**
 * Runs a step only when one of the files or folders that it reads has changed since it last ended well.
 * A draft is content with what another draft has made; the real step isn't.
 */
export function runWhenChanged(name, inputs, result, step, { draft = false } = {}) {
  const stamp = join(root, '.cache', 'steps', name);
  const whole = hashOf(inputs);
  const drafted = `draft of ${whole}`;
  const made = existsSync(join(root, result)) && existsSync(stamp) ? readFileSync(stamp, 'utf8') : '';
  if (made === whole || (draft && made === drafted)) return;
  step();
  mkdirSync(join(root, '.cache', 'steps'), { recursive: true });
  writeFileSync(stamp, draft ? drafted : whole);
}

/** Paths count from the repository on, so that a copied or moved checkout is still up to date. */
function hashOf(inputs) {
  const hash = createHash('sha1');
  const add = (path) => {
    if (!existsSync(path)) return;
    if (statSync(path).isDirectory()) {
      for (const entry of readdirSync(path).sort()) add(join(path, entry));
    } else hash.update(relative(root, path)).update(readFileSync(path));
  };
  for (const input of inputs) add(join(root, input));
  return hash.digest('hex');
}

/**
 * Brings the packages and the resource bundles up to date. While something is being drawn, a draft plays with stand-ins
 * for it; everything else needs bundles without a fault.
 */
export function prepare({ draft = false } = {}) {
  runWhenChanged('packages', ['package.json', 'package-lock.json'], 'node_modules/.package-lock.json', () =>
    run('npm', 'ci', '--no-audit', '--no-fund'),
  );
  const inputs = ['content', 'merge', 'package-lock.json'];
  const pack = () => {
    console.log('Making pictures, sounds and texts. The first time this takes some minutes.');
    run('npx', 'tsx', 'content/pack/pack.ts', ...(draft ? ['--draft'] : []));
  };
  runWhenChanged('bundles', inputs, 'res/packed', pack, { draft });
  runWhenChanged('example', ['content', 'tests/stones', 'package-lock.json'], 'tests/stones/packed', () =>
    run('npx', 'tsx', 'tests/stones/pack.ts'),
  );
}
