import { bundles } from '../../framework/resources/bundles';

/** Terrains: the letter in the level's design and the name in image names. */
export const TERRAINS: Readonly<Record<string, string>> = {
  g: 'green',
  i: 'ice',
  p: 'purple',
  s: 'sand',
  b: 'blue',
};
export const TERRAIN_EMPTY = '.';
export const TERRAIN_GREEN = 'g';

type Frames = Record<string, string>;

const framesByLand = new WeakMap<object, Frames>();

/** Returns the images of a terrain by their plain names. Terrains without images use the green ones. */
export function getTerrainFrames(letter: string): Frames {
  const land = bundles[`tiles_${TERRAINS[letter]}`] ? TERRAINS[letter] : TERRAINS[TERRAIN_GREEN];
  const bundle = bundles[`tiles_${land}`];
  if (!bundle) return {};
  let frames = framesByLand.get(bundle);
  if (!frames) {
    frames = addPlainNames(bundle.frames, `_${land}`);
    framesByLand.set(bundle, frames);
  }
  return frames;
}

/** Makes `green_ground_1_ice` available as `green_ground_1` too. */
function addPlainNames(frames: Frames, ending: string): Frames {
  const plain = Object.entries(frames).map(([name, frame]) => [name.replace(ending, ''), frame]);
  return { ...Object.fromEntries(plain), ...frames };
}
