import { relative } from 'node:path';

/** Tools of the developers. Only the development server may load them, behind `import.meta.env.DEV`. */
const toolFolders = /^(engine\/debug|framework\/(ui\/debug|levels\/editor))\//;

/**
 * Fails the build when any file of it contains code of the developers' tools.
 *
 * @returns {import('vite').Plugin}
 */
export function keepToolsOut() {
  let root = '';
  return {
    name: 'keep-tools-out',
    apply: 'build',
    configResolved(config) {
      root = config.root;
    },
    generateBundle(_options, bundle) {
      const modules = Object.values(bundle).flatMap((chunk) => chunk.moduleIds ?? []);
      const tools = modules.map((id) => relative(root, id)).filter((file) => toolFolders.test(file));
      if (tools.length > 0) this.error(`The build contains tools of the developers: ${tools.join(', ')}`);
    },
  };
}
