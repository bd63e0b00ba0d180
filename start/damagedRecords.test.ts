import { expect, test, vi } from 'vitest';
import { listDamages } from '../framework/core/testing/listDamages';
import { BoostersCounter } from '../framework/data/BoostersCounter';
import { DataLoader } from '../framework/data/DataLoader';
import { DataLoaderTypes } from '../framework/data/DataLoaderTypes';
import { Gun } from '../framework/data/Gun';
import { Information } from '../framework/data/Information';
import { Lives } from '../framework/data/Lives';
import { LocalPushes } from '../framework/data/LocalPushes';
import { PlaySession } from '../framework/data/PlaySession';
import { ServerFlags } from '../framework/data/ServerFlags';
import { Settings } from '../framework/data/Settings';
import { TempGoods } from '../framework/data/TempGoods';
import { FakeStorage } from '../framework/data/testing/FakeStorage';
import { makeServices } from '../framework/data/testing/makeServices';
import { User } from '../framework/data/User';
import { Forces } from '../framework/flow/forces/Forces';
import { Metha } from '../framework/flow/Metha';
import { Placements } from '../framework/flow/placements/Placements';
import { PeriodicBonus } from '../framework/minigames/PeriodicBonus';
import { CompetitionPlayers } from '../framework/missions/competition/CompetitionPlayers';
import { DailyTasks } from '../framework/missions/DailyTasks';
import { quarvel } from '../framework/quarvel';
import { FriendsCache } from '../framework/social/FriendsCache';

/** Records in local storage, by their key without its prefix. */
const device = {
  '': { id: 'player', gold: 70, exp: 12, level: 3, registered: 1, visited: 2, progressCompare: 9 },
  _lives: { amount: 40, max: 81, ws: 5 },
  _settings: { sound: false, music: true, language: 'en', fpsMode: 1, manualResolution: 'high' },
  _info: { name: 'Ann', useragent: { browser: 'x', version: 1 } },
  _temp_goods: { 1: { buyTime: 5, actionTime: 1e13, fpShowed: 0 } },
  _boosters_counter: { 5: 7 },
  _server_flags: [3],
  _gun: { amount: 4 },
  _forces: [10, 36],
  _play_session: { merges: 5, played: true },
  _placements: { lastStarts: { offer: 5 } },
  _friends: { data: { a: { id: 'a', name: 'Bob' } }, player: { id: 'player', self: true }, when: 5 },
  _periodicBonus: { nextTime: 5 },
  _competition_players: [{ id: 'b', name: 'Cid', level: 3 }],
  _local_pushes: { 5: { when: 5 } },
  _daily_tasks: { whenStart: 5, tasks: [13, 28, 30, 36, 31, 41].map((type) => ({ type, goal: 5, data: { 1: 5 } })) },
};

/** Starts the services with `stored` in local storage and returns the records that they save. */
function start(texts: Record<string, string>): Record<string, string> {
  const storage = new FakeStorage(texts);
  makeServices(storage);
  quarvel.playSession = new PlaySession();
  quarvel.info = new Information();
  quarvel.user = new User();
  quarvel.settings = new Settings({ high: { id: 'high', scale: 1 } });
  quarvel.tempGoods = new TempGoods();
  quarvel.metha = new Metha();
  quarvel.localPushes = new LocalPushes();
  const others = [FriendsCache, ServerFlags, BoostersCounter, Gun, Lives, DailyTasks, Forces, PeriodicBonus];
  for (const Service of [...others, CompetitionPlayers]) new Service();
  new Placements([]);
  DataLoader.processSaveQueue();
  return storage.texts;
}

test('one damaged record stops no service and leaves the other records unchanged', () => {
  vi.spyOn(console, 'log').mockReturnValue();
  const texts = Object.entries(device).map(([key, record]) => [`hollowmere_nosocial${key}`, JSON.stringify(record)]);
  const stored = start(Object.fromEntries(texts));
  const { [DataLoaderTypes.CLIENT_SESSION]: _, ...whole } = start(stored);
  for (const key of Object.keys(whole))
    for (const { path, value, getText } of listDamages(stored[key]!)) {
      const name = `${key} ${path.join('.')} = ${JSON.stringify(value)}`;
      const found = start({ ...stored, [key]: getText() });
      // A string that replaces a string is valid: the services can't detect it.
      if (value !== 'constructor') expect(found, name).toMatchObject({ ...whole, [key]: expect.anything() });
    }
});
