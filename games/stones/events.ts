import { getRequestParameters } from '../../framework/core/platform/getRequestParameters';
import { ONE_DAY } from '../../framework/core/time/durations';
import { missionTypes } from '../../framework/data/missionTypes';
import { EventManager } from '../../framework/flow/EventManager';
import { addLevelMissions } from '../../framework/levels/missions/levelMissions';
import { dailyTaskTypes as types } from '../../framework/missions/dailyTaskTypes';
import { Missions } from '../../framework/missions/Missions';
import { quarvel } from '../../framework/quarvel';

/**
 * An event to try: `/stones.html?event=slotmachine` runs it for a day, open to all players. A season's variant and the
 * seconds until the start can follow: `?event=bonusworld:summer:60`. Missions without a schedule have their own names,
 * such as `?event=lantern`. `?event=halloween`, `xmas`, `valentines` and `easter` decorate the map.
 */
const [feature, bonusWorldType, seconds = 0] = (getRequestParameters().event ?? '').split(':');

/** Stones has no such cells, and no tournaments. */
const missingTasks = {
  [types.USE_MULTI_COLOR_CELL]: undefined,
  [types.COLLECT_COLOR_CELLS]: undefined,
  [types.COLLECT_SPECIAL_CELLS]: undefined,
  [types.COLLECT_HERO_CELLS]: undefined,
  [types.TOURNAMENT_WIN]: undefined,
};

export function addStonesMissions(): void {
  const { TYPE_COINS_SALE, TYPE_SLOT_MACHINE, TYPE_STICKERS_COLLECTION, TYPE_WARDROBE } = missionTypes;
  addLevelMissions(
    { [TYPE_COINS_SALE]: {}, [TYPE_SLOT_MACHINE]: {}, [TYPE_STICKERS_COLLECTION]: {}, [TYPE_WARDROBE]: {} },
    missingTasks,
  );
  // Match-3 games have no prize of their own for a full sticker book.
  Missions.entries.get(TYPE_STICKERS_COLLECTION)!.prize = { gold: 100, boosters: { 5: 1, 6: 1, 7: 1 } };
  for (const entry of Missions.entries.values()) {
    // The example ends before the level at which most missions would start.
    if (!entry.feature) entry.available = { episode: 0, level: 3 };
    if (feature && [entry.feature, entry.name.toLowerCase()].includes(feature))
      Object.assign(entry, { available: {}, priority: 9 });
  }
}

export function scheduleEvent(): void {
  if (!feature) return;
  const begin = Date.now() + 1000 * Number(seconds);
  const [start, finish] = [begin, begin + ONE_DAY].map((time) => new Date(time).toISOString());
  quarvel.eventManager = new EventManager([{ features: [feature], options: { bonusWorldType }, start, finish }]);
}
