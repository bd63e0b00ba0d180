import type { Config } from '../../core/config/Config';
import { missionTypes as types } from '../../data/missionTypes';

const TOURNAMENTS = [types.TYPE_COMBO, types.TYPE_COLLECT_MARK, types.TYPE_BURN_NEARBY];

/** Mission types that only some projects have. */
const byProject: readonly [type: number, projects: string][] = [
  [types.TYPE_TREASURE_SEARCH, 'gumdrift candlewick laurelrun cardmarrow spotwhistle whiskertumble lettervane'],
  [types.TYPE_STICKERS_COLLECTION, 'brothline reedjaw spellbrook'],
  [types.TYPE_BONUS_WORLD, 'whiskertumble lettervane gumdrift candlewick'],
  [types.TYPE_SLOT_MACHINE, 'whiskertumble lettervane'],
  [types.TYPE_BATTLEPASS, 'gumdrift candlewick'],
];
const WARDROBE_PROJECTS = ['brothline', 'reedjaw', 'whiskertumble'];

type Game = Pick<Config, 'name' | 'type' | 'lives' | 'editorMode' | 'debugMode'>;

/** Returns the mission types of a level game, in the order in which they are offered. */
export function listMissionTypes({ name, type, lives, editorMode, debugMode }: Game): number[] {
  if (name === 'trumpetal') return [];
  return [
    types.TYPE_FAVORITE_SALE,
    types.TYPE_BOOSTERS_SALE,
    ...listByType(),
    ...(lives ? [types.TYPE_LIVES_SALE] : []),
    ...byProject.flatMap(([mission, projects]) => (projects.split(' ').includes(name) ? mission : [])),
  ];

  function listByType(): number[] {
    const wardrobe = WARDROBE_PROJECTS.includes(name) ? [types.TYPE_WARDROBE] : [];
    if (type === 'board') return [types.TYPE_LETTER, types.TYPE_COINS_SALE, ...wardrobe];
    if (type === 'solitaire') return [types.TYPE_LETTER, ...(debugMode ? [types.TYPE_COINS_SALE] : [])];
    if (type === 'differences') return [types.TYPE_LETTER];
    return [...TOURNAMENTS, ...(editorMode ? [] : [types.TYPE_LANTERN])];
  }
}
