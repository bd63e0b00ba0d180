import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';

/** Names of the parts that the renderer registers in vain. */
const unusedParts = [
  // WebGPU
  'Gpu\\w+',
  // The parts of the canvas fallback: `engine/time/canvasRenderer.ts` registers them when it loads.
  'Canvas\\w+(?:Pipe|System)',
  // The greeting in the console
  'HelloSystem',
  // Reading pixels back, and rendering into textures
  'ExtractSystem',
  'GenerateTextureSystem',
  // Masks made of textures
  'AlphaMask(?:Pipe)?',
  'VideoSource',
];

/** Modules in which the renderer registers its parts. */
const registers = /\/(init|SharedSystems)\.mjs$/;
const unusedEntries = new RegExp(`(?<=[(,]\\s*)(${unusedParts.join('|')})(?=[,)])`, 'g');

/** Calls that create the WebGPU version of a shader. */
const webgpuShaders = /(?<== )(?=(compileHighShaderGpuProgram|GpuProgram\.from)\()/g;

/** Other unused modules, by the end of their path, with their replacements. */
const replacements = {
  // Colour names and codes, such as "tomato" and "#f00": the engine's colours are numbers.
  'colord/index': 'export const colord = () => ({ isValid: () => false }); export const extend = () => {};',
  'colord/plugins/names': 'export default undefined;',
  // The engine draws texts and reads texture atlases itself.
  'pixi.js/lib/scene/text-bitmap/DynamicBitmapFont': 'export const DynamicBitmapFont = undefined;',
  'pixi.js/lib/spritesheet/init': '',
  // Polygons have an outline only.
  'pixi.js/lib/scene/graphics/shared/utils/triangulateWithHoles':
    "export const triangulateWithHoles = () => { throw new Error('trimRenderer.mjs leaves out filled polygons'); };",
  // Shapes are filled with plain colours, and never read from SVG.
  'pixi.js/lib/scene/graphics/shared/fill/FillGradient': 'export class FillGradient {}',
  'pixi.js/lib/scene/graphics/shared/fill/FillPattern': 'export class FillPattern {}',
  'pixi.js/lib/scene/graphics/shared/svg/SVGParser': 'export const SVGParser = undefined;',
  'pixi.js/lib/scene/graphics/shared/svg/parseSVGPath': 'export const parseSVGPath = undefined;',
  'pixi.js/lib/scene/graphics/shared/buildCommands/buildArcToSvg': 'export const buildArcToSvg = undefined;',
};

const rules = createHash('sha256')
  .update(readFileSync(import.meta.filename))
  .digest('hex')
  .slice(0, 8);

/**
 * Leaves out the parts of the renderer that the engine doesn't use. The development server and the tests do without
 * them too, so that a new use of such a part fails there, and not only in a release. A newer renderer may need other
 * rules: an unknown name only leaves its part in the script, and a missing export fails the build.
 *
 * @returns {import('vite').Plugin}
 */
export function trimRenderer() {
  const trim = {
    // The development server and the tests keep a copy of the renderer until the name of a plugin changes.
    name: `trim-renderer-${rules}`,
    load: (id) => Object.entries(replacements).find(([part]) => id.endsWith(`/node_modules/${part}.mjs`))?.[1],
    transform(code, id) {
      if (!id.includes('/node_modules/pixi.js/lib/')) return;
      const registered = registers.test(id) ? code.replace(unusedEntries, '...[]') : code;
      // The minifier drops a call that can't be reached.
      return { code: registered.replace(webgpuShaders, 'undefined && '), map: null };
    },
  };
  return { ...trim, config: () => ({ optimizeDeps: { rolldownOptions: { plugins: [trim] } } }) };
}
