import { quarvel } from '../../quarvel';
import { bundles } from '../../resources/bundles';

const LAYERS = ['metha_top_layer_', 'metha_bottom_layer_'];

/** Returns the bundles of the map of buildings. */
export const listMapBundles = (): readonly string[] => [
  'world_map',
  'city',
  'dialogues',
  'homefix',
  `${quarvel.config.metha}_windows`,
  ...(bundles.world_map_nodither ? ['world_map_nodither'] : []),
  ...LAYERS.flatMap(listLayers),
];

/** Large maps are spread over several bundles, numbered from 0. */
function listLayers(prefix: string): string[] {
  const names: string[] = [];
  while (bundles[`${prefix}${names.length}`]) names.push(`${prefix}${names.length}`);
  return names;
}
