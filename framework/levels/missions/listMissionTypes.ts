import type { Config } from '../../core/config/Config';
import { type Feature, gameHas } from '../../core/config/features';
import { missionTypes as types } from '../../data/missionTypes';

const TOURNAMENTS = [types.TYPE_COMBO, types.TYPE_COLLECT_MARK, types.TYPE_BURN_NEARBY];

/** Mission types that only some games have. */
const byFeature: readonly [type: number, feature: Feature][] = [
  [types.TYPE_TREASURE_SEARCH, 'treasureSearch'],
  [types.TYPE_STICKERS_COLLECTION, 'stickersCollection'],
  [types.TYPE_BONUS_WORLD, 'bonusWorld'],
  [types.TYPE_SLOT_MACHINE, 'slotMachine'],
  [types.TYPE_BATTLEPASS, 'battlePass'],
];

type Game = Pick<Config, 'name' | 'features' | 'type' | 'subtype' | 'lives' | 'editorMode' | 'debugMode'>;

/** Returns the mission types of a level game, in the order in which they are offered. */
export function listMissionTypes(game: Game): number[] {
  const { type, subtype, lives, editorMode, debugMode } = game;
  if (gameHas('noMissions', game)) return [];
  return [
    types.TYPE_FAVORITE_SALE,
    types.TYPE_BOOSTERS_SALE,
    ...listByType(),
    ...(lives ? [types.TYPE_LIVES_SALE] : []),
    ...byFeature.flatMap(([mission, feature]) => (gameHas(feature, game) ? mission : [])),
  ];

  function listByType(): number[] {
    const wardrobe = gameHas('wardrobe', game) ? [types.TYPE_WARDROBE] : [];
    if (type === 'board') return [types.TYPE_LETTER, types.TYPE_COINS_SALE, ...wardrobe];
    if (type === 'solitaire') return [types.TYPE_LETTER, ...(debugMode ? [types.TYPE_COINS_SALE] : [])];
    if (type === 'differences') return [types.TYPE_LETTER];
    // The lantern gives boosters.
    return [...TOURNAMENTS, ...(editorMode || subtype === 'other' ? [] : [types.TYPE_LANTERN])];
  }
}
