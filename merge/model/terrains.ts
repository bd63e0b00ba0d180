import { bundles } from '../../framework/resources/bundles';

/** The lands of the island: the letter that a level writes and the name that pictures bear. */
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

/** The frames of a land by plain names; a land without pictures of its own, and none at all, are green. */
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

/** A frame named after its land, `green_ground_1_ice`, answers to `green_ground_1` too. */
function addPlainNames(frames: Frames, ending: string): Frames {
  const plain = Object.entries(frames).map(([name, frame]) => [name.replace(ending, ''), frame]);
  return { ...Object.fromEntries(plain), ...frames };
}
