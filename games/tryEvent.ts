import { throwAsync } from '../framework/core/errors/throwAsync';
import { getRequestParameters } from '../framework/core/platform/getRequestParameters';
import { ONE_DAY } from '../framework/core/time/durations';
import { whenAllInitialized } from '../framework/core/whenAllInitialized';
import { EventManager } from '../framework/flow/EventManager';
import type { GameModule } from '../framework/flow/GameModule';
import { describeMissions } from '../framework/levels/missions/levelMissions';
import { Missions } from '../framework/missions/Missions';
import { quarvel } from '../framework/quarvel';
import { SKINS } from '../framework/ui/skins/SKINS';

/**
 * Lets developers try an event: `/stones.html?event=slotmachine` runs it for a day, open to all players. A season's
 * variant and the seconds until the start can follow: `?event=bonusworld:summer:60`. Missions without a schedule have
 * their own names, such as `?event=lantern`. `?event=halloween`, `xmas`, `valentines` and `easter` decorate the map.
 */
export function tryEvent(game: GameModule): GameModule {
  const [name, bonusWorldType, seconds = 0] = (getRequestParameters().event ?? '').split(':');
  if (!name) return game;
  return {
    ...game,
    addMissions() {
      game.addMissions?.();
      openToAll(name);
    },
    createServices() {
      game.createServices?.();
      const begin = Date.now() + 1000 * Number(seconds);
      const [start, finish] = [begin, begin + ONE_DAY].map((time) => new Date(time).toISOString());
      quarvel.eventManager = new EventManager([{ features: [name], options: { bonusWorldType }, start, finish }]);
    },
  };
}

/** Also adds missions that the game itself doesn't offer. Reports a name that no event has. */
function openToAll(name: string): void {
  const known = new Set(Object.keys(SKINS).filter((season) => season !== 'default'));
  for (const [key, mission] of Object.entries(describeMissions())) {
    const type = Number(key);
    const event = mission.feature ?? mission.name.toLowerCase();
    known.add(event);
    if (event !== name) continue;
    Missions.add(type, { ...mission, ...Missions.entries.get(type), available: {}, priority: 9 });
    suspendRivals(type);
  }
  const list = () => [...known].sort().join(', ');
  if (!known.has(name)) whenAllInitialized(() => throwAsync(`There is no event "${name}", only ${list()}`));
}

/** Suspends missions that can't run beside the event, such as a stored battle pass. They return without `?event`. */
function suspendRivals(type: number): void {
  const { semaphore } = Missions.entries.get(type)!;
  for (const [other, entry] of Missions.entries)
    if (other !== type && (entry.semaphore & semaphore) !== 0)
      Missions.add(other, { ...entry, available: { disabled: true } });
}
