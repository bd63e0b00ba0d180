/*
 * Builds the world that a simulated game runs in, and fills the shared `bundles`,
 * `VirtualProducts` and `quarvel` objects that game code reads. Quest data, missions and products
 * are registered before the world is constructed. Services that listen to events are made anew on
 * each page load, through the callback set on the world. Since the shared objects are changed in
 * place, a second call replaces what the first one set on them.
 */
import { composeLevel } from '../../content/island/composeLevel';
import { bundles as questSources } from '../../content/quests';
import { EventEmitter } from '../../framework/core/EventEmitter';
import { noop } from '../../framework/core/noop';
import { EventManager } from '../../framework/flow/EventManager';
import { SideBar } from '../../framework/hud/SideBar';
import { DailyTasks } from '../../framework/missions/DailyTasks';
import { MissionManager } from '../../framework/missions/MissionManager';
import { quarvel } from '../../framework/quarvel';
import { bundles } from '../../framework/resources/bundles';
import { installDocument } from '../../framework/resources/documents';
import { VirtualProducts } from '../../framework/store/VirtualProducts';
import { countGameEvents } from '../../merge/economy/missions/countGameEvents';
import { addMergeMissions } from '../../merge/economy/missions/mergeMissions';
import { islandProducts } from '../../merge/economy/shop/islandProducts';
import { TestWorld } from '../../merge/model/testing/TestWorld';

/**
 * Creates the real island for a new player, with quests, missions and daily tasks. Feasts never start, since they need
 * opponents.
 */
export function createIsland(id: string): TestWorld {
  // One string links both steps below: the bundle's JSON entry names the document under which the
  // quest data is then installed.
  const quests = 'quests';
  bundles.main = { urls: {}, jsons: { quests_data_json: quests }, frames: {} };
  installDocument(quests, questSources[0]!.inline!.quests_data_json!.data());
  addMergeMissions();
  Object.assign(VirtualProducts, islandProducts);
  const world = new TestWorld({ level: composeLevel(), isNew: true, player: { id } });
  // Sounds, friends and session counters do nothing here, and the amount of competition players is
  // always 0.
  Object.assign(quarvel, {
    audio: { playSound: noop, fadeOut: noop },
    competitionPlayers: { getAmount: () => 0 },
    eventManager: new EventManager([]),
    friends: { listIds: () => [], getPlayer: () => ({}) },
    playSession: { inc: noop, set: noop, endSession: noop },
    skins: { getSlot: noop },
  });
  world.onLoadPage = () => {
    // Drops the listeners of the previous page.
    quarvel.eventBus = new EventEmitter();
    // These are created after the bus is replaced, so a listener they add to `quarvel.eventBus`
    // lands on the new one.
    quarvel.sideBar = new SideBar([]);
    quarvel.missionManager = new MissionManager();
    quarvel.dailyTasks = new DailyTasks();
    countGameEvents();
  };
  return world;
}
