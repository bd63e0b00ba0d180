/*
 * Reads the sources below the top folders, finds their relative imports with regular expressions
 * and resolves each to a file. Those imports are tested against the order of layers, but only
 * static run-time imports enter the graph that is then searched for a cycle. Faults are gathered
 * and printed together, and the exit code is 1 if there are any.
 */
import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { dirname, join, relative, resolve } from 'node:path';

/**
 * Checks the directions of imports. A layer may import only itself and layers above it in this list, and a model may
 * not import views. Type imports are free within a top folder, such as `framework`: they don't exist at run time.
 */
const layers = [
  'engine',
  ...['core', 'data', 'resources', 'ui', 'flow', 'windows', 'hud', 'store'].map((name) => `framework/${name}`),
  ...['missions', 'minigames', 'social', 'ads', 'levels', 'platforms'].map((name) => `framework/${name}`),
  'merge',
  'content',
  'start',
  'games',
  'tests',
  'tools',
];
/** Files that every layer may import: the objects that hold the services, and the search for Chromium. */
const freeForAll = ['framework/quarvel.ts', 'framework/levelsNamespace.ts', 'tools/chromium.mjs'];
const picturesFolder = /(^|\/)(views|windows)\//;

const root = resolve(import.meta.dirname, '..');
const lateImport = /\bimport\(['"](\.[^'"]+)['"]\)/g;
const typeImport = /^\s*(?:import|export)\s+type\b[^'"]*['"](\.[^'"]+)['"]/gm;
/**
 * The optional group lets a bare `import './x'` match too. An import with `type` only inside its
 * braces counts as running.
 */
const runningImport = /^\s*(?:import|export)\s+(?!type\b)(?:[\w*{}\s,$]+?\s+from\s+)?['"](\.[^'"]+)['"]/gm;

function sourcesBelow(folder: string): string[] {
  if (!existsSync(folder)) return [];
  return readdirSync(folder, { withFileTypes: true }).flatMap((entry) => {
    const path = join(folder, entry.name);
    if (entry.isDirectory()) return entry.name === 'node_modules' ? [] : sourcesBelow(path);
    return /\.tsx?$/.test(entry.name) ? [path] : [];
  });
}

function resolveImport(from: string, to: string): string {
  const base = resolve(dirname(from), to);
  // `base` comes last, for imports that name their extension; `isFile` keeps a folder of that name
  // from matching.
  const candidates = [`${base}.ts`, join(base, 'index.ts'), base];
  return candidates.find((path) => existsSync(path) && statSync(path).isFile()) ?? base;
}

/**
 * A file outside all layers gets -1: as a target it passes the order check, but as an importer it
 * is below every layer.
 */
const layerOf = (file: string) => layers.findIndex((layer) => file.startsWith(`${layer}/`));
/**
 * Type imports use this wider limit: a file in `framework/core` may import types up to
 * `framework/platforms`, the last entry with the same top folder.
 */
const lastLayerAround = (file: string) => layers.findLastIndex((layer) => file.split('/')[0] === layer.split('/')[0]);
const isTest = (file: string) => /\.test\.ts$|(^|\/)testing\//.test(file);

function faultOf(from: string, to: string, { isType = false } = {}): string | undefined {
  if (freeForAll.includes(to) || isTest(from)) return undefined;
  if (layerOf(to) > (isType ? lastLayerAround(from) : layerOf(from))) return 'belongs to a later layer';
  const isFree =
    isType || ['start', 'games', 'tests', 'tools', 'content'].some((folder) => from.startsWith(`${folder}/`));
  if (!isFree && picturesFolder.test(to) && !picturesFolder.test(from) && !from.endsWith('/index.ts'))
    return 'is a view: models may not import views';
  return undefined;
}

/** Returns the first import cycle as a list of files, found by a depth-first search. */
function findCircle(graph: Map<string, string[]>): string[] | undefined {
  // `done` holds files whose imports were searched without finding a cycle, so shared files aren't
  // searched again. `path` is the current chain of imports.
  const done = new Set<string>();
  const path: string[] = [];
  const visit = (file: string): string[] | undefined => {
    const start = path.indexOf(file);
    // Meeting a file of the current chain closes a cycle. With the chain a, b, c, an import of b
    // by c returns b, c, b, without the a that merely led there.
    if (start >= 0) return [...path.slice(start), file];
    if (done.has(file)) return undefined;
    path.push(file);
    for (const next of graph.get(file) ?? []) {
      const circle = visit(next);
      if (circle) return circle;
    }
    path.pop();
    done.add(file);
    return undefined;
  };
  for (const file of graph.keys()) {
    const circle = visit(file);
    if (circle) return circle;
  }
  return undefined;
}

const faults: string[] = [];
const graph = new Map<string, string[]>();
for (const folder of ['engine', 'framework', 'merge', 'content', 'start', 'games', 'tests', 'tools']) {
  for (const path of sourcesBelow(join(root, folder))) {
    const from = relative(root, path);
    const source = readFileSync(path, 'utf8');
    const listTargets = (pattern: RegExp) =>
      [...source.matchAll(pattern)].map(([, target]) => relative(root, resolveImport(path, target!)));
    const targets = listTargets(runningImport);
    graph.set(from, targets);
    const check = (to: string, options?: { isType: boolean }) => {
      const fault = faultOf(from, to, options);
      if (fault) faults.push(`${from} imports ${to}, which ${fault}`);
    };
    // Late imports must respect the layers too, but they aren't in `targets`, so they can't form a
    // cycle in the graph.
    for (const to of [...targets, ...listTargets(lateImport)]) check(to);
    for (const to of listTargets(typeImport)) check(to, { isType: true });
  }
}
const circle = findCircle(graph);
if (circle) faults.push(`Import cycle: ${circle.join(' -> ')}`);
console.log(faults.length ? faults.join('\n') : `Imports checked in ${graph.size} files`);
process.exit(faults.length ? 1 : 0);
