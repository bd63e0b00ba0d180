import { missionTypes } from '../../framework/data/missionTypes';
import { addLevelMissions } from '../../framework/levels/missions/levelMissions';
import { dailyTaskTypes as types } from '../../framework/missions/dailyTaskTypes';
import { Missions } from '../../framework/missions/Missions';

/** Stones has no such cells, and its tournaments last as long as the daily goals. */
const missingTasks = {
  [types.USE_MULTI_COLOR_CELL]: undefined,
  [types.COLLECT_COLOR_CELLS]: undefined,
  [types.COLLECT_SPECIAL_CELLS]: undefined,
  [types.COLLECT_HERO_CELLS]: undefined,
  [types.TOURNAMENT_WIN]: undefined,
};

export function addStonesMissions(): void {
  const { TYPE_COINS_SALE, TYPE_LANTERN, TYPE_SLOT_MACHINE, TYPE_STICKERS_COLLECTION, TYPE_WARDROBE } = missionTypes;
  addLevelMissions(
    { [TYPE_COINS_SALE]: {}, [TYPE_SLOT_MACHINE]: {}, [TYPE_STICKERS_COLLECTION]: {}, [TYPE_WARDROBE]: {} },
    missingTasks,
  );
  // Match-3 games have no prize of their own for a full sticker book.
  Missions.entries.get(TYPE_STICKERS_COLLECTION)!.prize = { gold: 100, boosters: { 5: 1, 6: 1, 7: 1 } };
  // The example ends before the level at which most missions would start.
  for (const entry of Missions.entries.values()) if (!entry.feature) entry.available = { episode: 0, level: 3 };
  // The lantern gives boosters, and the last one opens with this level.
  Missions.entries.get(TYPE_LANTERN)!.available = { episode: 0, level: 8 };
}
