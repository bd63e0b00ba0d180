/** The lands of the island: the letter that a level writes and the name that pictures bear. */
export const TERRAINS: Record<string, string> = { g: 'green', i: 'ice', p: 'purple', s: 'sand', b: 'blue' };
export const TERRAIN_EMPTY = '.';
export const TERRAIN_GREEN = 'g';

/** Where the pictures of each land lie. */
export const TERRAIN_BUNDLES: Record<string, string> = {};

type Frames = Record<string, string>;
type Manifest = Record<string, { frames?: Frames } | undefined>;

/**
 * Matches the lands with the bundles that this build has; a land without pictures of its own is green. Frames
 * named after their land (`green_ground_1_ice`) answer to the plain name too, by which the map asks for them.
 */
export function prepareTerrains(bundles: Manifest): void {
  for (const [letter, name] of Object.entries(TERRAINS)) {
    const own = bundles[`tiles_${name}`];
    const bundle = own ? `tiles_${name}` : 'tiles_green';
    if (!bundles[bundle]) {
      delete TERRAINS[letter];
      continue;
    }
    TERRAIN_BUNDLES[letter] = bundle;
    if (own?.frames) addPlainNames(own.frames, `_${name}`);
  }
}

function addPlainNames(frames: Frames, ending: string): void {
  for (const [key, frame] of Object.entries(frames)) {
    const plain = key.replace(ending, '');
    if (plain !== key && !(plain in frames)) frames[plain] = frame;
  }
}

/** The frames of a land; empty cells show green ones. */
export const getFrames = (bundles: Manifest, letter: string): Frames =>
  bundles[TERRAIN_BUNDLES[letter] ?? TERRAIN_BUNDLES[TERRAIN_GREEN]]?.frames ?? {};
