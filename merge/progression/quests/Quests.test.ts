import { beforeAll, expect, test } from 'vitest';
import { bundles } from '../../../framework/resources/bundles';
import { installDocument } from '../../../framework/resources/documents';
import { TABS } from '../../../framework/store/TABS';
import { TestWorld } from '../../model/testing/TestWorld';
import type { UnitKind } from '../../model/UnitRecord';
import { parseKey } from '../../model/unitKeys';
import { drawRepeatedQuests } from './drawRepeatedQuests';
import { QuestsConfig } from './QuestsConfig';

beforeAll(() => {
  const prize = { exp: 5, coins: 5 };
  const rows = Object.keys(QuestsConfig).map((id) => {
    const dialogue = id === 'woodsource_1_1' ? [{ text: 'messages:story', person: 'dwarf' }] : undefined;
    return [id, { goal: id === 'r_collectfruit' ? [6, 12] : 2, prize, dialogue }];
  });
  installDocument('quests.json', { quests: Object.fromEntries(rows) });
  bundles.main = { urls: {}, frames: {}, jsons: { quests_data_json: 'quests.json' } };
});

const idsOf = (world: TestWorld) => world.game.quests.quests.map(({ id }) => id);

test('a discovery starts quests, which are announced with their dialogue, counted and rewarded', () => {
  const world = new TestWorld();
  const stories: string[] = [];
  world.onWindow = (name, _quest, claim) => {
    if (name === 'FinishQuestWindow') (claim as () => void)();
  };
  world.start();
  world.game.quests.onShowDialogue = ([line], done) => {
    stories.push(line!.text);
    done();
  };
  world.game.unitsLibrary.openUnit({ code: 'woodsource', stage: 1 });
  const started = ['woodsource_1_0', 'woodsource_1_1'];
  expect(idsOf(world).slice(-2)).toEqual(started);
  // The tutorial ends, because its unit isn't on the map.
  world.wait(30_000);
  expect([stories, world.openedWindows.includes('StartQuestWindow')]).toEqual([['messages:story'], true]);

  world.game.gameEvent('openfog', { fog: 'fog2' });
  world.restart();
  expect(world.game.quests.quests.find(({ id }) => id === started[0])).toMatchObject({ progress: 1, goal: 2 });
  const land = world.game.flights.start('exp', 5);
  world.game.gameEvent('openfog', { fog: 'fog3' });
  world.wait(5000);
  expect(idsOf(world), 'praise waits until the stars have landed').toContain(started[0]);
  land();
  world.wait(2000);
  expect(idsOf(world)).not.toContain(started[0]);
  expect(world.game.quests.getSelectedQuest()?.id).toBe(started[1]);
});

test('a quest counts only its own units, merge size and shop tab', () => {
  const world = new TestWorld({ player: { level: 5 } });
  const { quests, createUnit } = world.start();
  quests.startQuests([{ id: 'wood_2' }, { id: 'r_bonusmerge' }, { id: 'fruitshop_0' }]);
  const unit = (code: string, stage: number) => createUnit({ code, stage });
  quests.onGameEvent('build', { affected: unit('wood', 3) });
  quests.onGameEvent('merge', { affected: Array(4).fill(unit('wood', 1)) });
  quests.onGameEvent('buyfreeunit', { tab: 4 });
  expect(quests.quests.map(({ progress }) => progress)).toEqual([0, 0, 0]);
  quests.onGameEvent('build', { affected: unit('wood', 2) });
  quests.onGameEvent('merge', { affected: Array(5).fill(unit('wood', 1)) });
  quests.onGameEvent('buyfreeunit', { tab: 3 });
  expect(quests.quests.map(({ progress }) => progress)).toEqual([1, 1, 1]);
});

test('events count for quests also when the game stops before their animations end', () => {
  const wheat = (stage: number) => ({ code: 'wheat', stage });
  const world = new TestWorld({ units: { '1_1': wheat(2), '2_1': wheat(2), '4_4': wheat(2), '6_6': wheat(4) } });
  world.start().quests.startQuests([{ id: 'wheat_4', goal: 2 }]);
  world.drag(4, 4, 1, 1);
  world.tap(6, 6);
  world.stop();
  const { quests } = world.load().quests;
  expect(['wheat_3', 'wheat_4'].map((id) => quests.find((quest) => quest.id === id)?.progress)).toEqual([1, 1]);
});

test('repeated quests start at level 5, and the same seed draws the same ones', () => {
  const draw = (level: number, seed: number) => {
    const world = new TestWorld({ player: { level: level - 1 } });
    const { quests, unitsLibrary } = world.start();
    for (const code of ['wheat', 'candies']) unitsLibrary.openUnit({ code, stage: 0 });
    quests.quests = [];
    quests.seed = seed;
    quests.runRepeatedQuests();
    quests.runRepeatedQuests();
    return { drawn: quests.save().quests, seed: quests.seed };
  };
  expect(draw(4, 0).drawn).toEqual([]);
  const first = draw(5, 0);
  expect([first.drawn.length, first.seed]).toEqual([2, 2]);
  expect(draw(5, 0)).toEqual(first);
  const goals = Array.from({ length: 40 }, (_, seed) => draw(5, seed).drawn)
    .flat()
    .filter(({ id }) => id === 'r_collectfruit');
  expect(goals.length).toBeGreaterThan(3);
  for (const { goal, unit } of goals) {
    expect(goal).toBeGreaterThanOrEqual(6);
    expect(['wheat', 'candies']).toContain(unit?.code);
  }
});

test('the quest of a shop starts late for players who had found the shop before, but only until they open it', () => {
  const world = new TestWorld();
  world.start().unitsLibrary.openUnit({ code: 'fruitshop', stage: 0 });
  world.game.quests.quests = [];
  const countVisits = () => idsOf(world).filter((id) => id === 'fruitshop_0').length;
  world.restart();
  expect(countVisits()).toBe(1);
  world.game.quests.quests = [];
  world.game.unitsShop[TABS.UNITS_FRUIT]!.init();
  world.restart();
  expect(countVisits()).toBe(0);
});

test('the dragon quest starts late for players who already have the king, unless they know the den', () => {
  const world = new TestWorld();
  const isWaiting = () => idsOf(world).includes('dragonisland_1');
  world.start().unitsLibrary.openUnit({ code: 'king', stage: 3 });
  world.restart();
  expect(isWaiting()).toBe(true);
  world.game.unitsLibrary.openUnit({ code: 'dragonmine', stage: 0 });
  world.restart();
  expect(isWaiting()).toBe(false);
});

test('completing a hero removes the open quests for its items and keeps finished ones', () => {
  const world = new TestWorld();
  const { quests, createUnit } = world.start();
  quests.quests = [];
  quests.startQuests(['king_1', 'king_2', 'king_3'].map((id) => ({ id, goal: 1 })));
  quests.onGameEvent('spawn', { unit: createUnit({ code: 'king', stage: 2 }) });
  quests.deleteHeroItemsQuests('king');
  expect(idsOf(world)).toEqual(['king_2', 'king_3']);
});

test('the finished dragon quest survives a restart before its window was shown', () => {
  const world = new TestWorld();
  world.start().quests.startQuests([{ id: 'dragonisland_1', goal: 1 }]);
  world.game.gameEvent('opendragon');
  world.game.unitsLibrary.openUnit({ code: 'dragonmine', stage: 0 });
  world.stop();
  expect(world.load().quests.quests.at(-1)).toMatchObject({ id: 'dragonisland_1', progress: 1 });
});

test('old ids are renamed, and unknown or incomplete quests are dropped', () => {
  const { quests } = new TestWorld().start();
  const record = { goal: 2, progress: 1 };
  quests.load({
    quests: [
      { ...record, id: 'woodsource_1', configIndex: 1 },
      { ...record, id: 'wood_9', configIndex: 1 },
      { ...record, id: 'wheat_4' },
      { ...record, id: 'griffin_1' },
      { ...record, id: 'r_createfruit' },
      { ...record, id: 'r_use_randommine', unit: { stage: 1 } },
      { ...record, id: 'r_collectfruit', unit: { code: 'wheat', stage: 40 } },
    ],
  });
  expect(quests.quests.map(({ id }) => id)).toEqual(['woodsource_1_1', 'wheat_4']);
  expect(quests.selected).toBe(1);
});

test('find points at the highest stage of the family below the goal that can be seen, or at a container', () => {
  const world = new TestWorld({
    units: {
      '4_1': { code: 'wheat', stage: 1 },
      '4_2': { code: 'wheat', stage: 1 },
      '4_3': { code: 'wheat', stage: 1 },
      '8_8': { code: 'wheat', stage: 2 },
      '5_5': { code: 'sacks', stage: 0 },
    },
  });
  const { quests, map } = world.start();
  const targets: string[] = [];
  map.onAddTarget = (x, y) => void targets.push(`${x}_${y}`);
  quests.startQuests([{ id: 'wheat_3' }, { id: 'candies_4' }]);
  quests.quests.at(-2)?.find();
  quests.quests.at(-1)?.find();
  expect(targets).toEqual(['4_3', '5_5']);
  map.isHidden = ({ y }) => y === 3;
  quests.quests.at(-2)?.find();
  expect(targets.at(-1)).toBe('4_2');
});

test('find for a building quest points at units to merge or at a chest, not at a finished castle', () => {
  const castle = { code: 'wood', stage: 9 };
  const find = (units: Record<string, UnitKind>) => {
    const { quests, map } = new TestWorld({ units: { '2_6': castle, ...units } }).start();
    const targets: string[] = [];
    map.onAddTarget = (x, y) => void targets.push(`${x}_${y}`);
    quests.startQuests([{ id: 'r_builditems' }]);
    quests.quests.at(-1)!.find();
    return targets;
  };
  const log = { code: 'wood', stage: 1 };
  expect(find({ '7_1': log, '7_2': log, '7_3': log, '4_4': { code: 'woodchest', stage: 0 } })).toEqual(['7_3']);
  expect(find({ '7_1': log, '4_4': { code: 'woodchest', stage: 0 } })).toEqual(['4_4']);
});

test('quests for bought chests wait for the stall that sells them, and find points at it', () => {
  const chests = ['r_open_freechest', 'r_open_herochest'];
  const world = new TestWorld({ player: { level: 4 }, units: { '4_4': { code: 'woodchest', stage: 0 } } });
  const { quests, map, unitsLibrary } = world.start();
  const draw = () => Array.from({ length: 40 }, (_, seed) => drawRepeatedQuests(seed, 2, [])).flat();
  const drawn = () => draw().filter(({ id }) => chests.includes(id)).length;
  expect(drawn()).toBe(0);
  world.game.addUnits(world.game.createUnit({ code: 'discountshop', stage: 0 }));
  expect([unitsLibrary.isOpened({ code: 'discountshop', stage: 0 }), drawn() > 0]).toEqual([true, true]);
  const targets: (string | undefined)[] = [];
  map.onAddTarget = (x, y) => void targets.push(map.getUnit(x, y)?.code);
  quests.startQuests([{ id: 'r_open_freechest' }]);
  quests.quests.at(-1)!.find();
  world.game.addUnits(world.game.createUnit({ code: 'freechest', stage: 0 }));
  quests.quests.at(-1)!.find();
  expect(targets).toEqual(['discountshop', 'freechest']);
});

test.each([
  ['stonesource_5', { id: 'r_open_randomchest', unit: { code: 'stonechest' } }],
  ['fruitshop_0', { id: 'r_open_randomchest', unit: { code: 'sacks' } }],
  ['sapphiresource_5', { id: 'sapphire_3' }],
  ['wheat_3', { id: 'magicplant_8' }],
  ['woodchest_2', { id: 'king_2' }],
])('find leads to %s, the only unit that can give what the quest needs', (target, quest) => {
  const keys = ['dailytaskchest_0', 'woodchest_2', 'stonesource_5', 'sapphiresource_5', 'wheat_3', 'fruitshop_0'];
  const units = Object.fromEntries(keys.map((key, place) => [`${place}_4`, parseKey(key)!]));
  const { quests, map } = new TestWorld({ units, player: { level: 8 } }).start();
  const targets: (string | undefined)[] = [];
  map.onAddTarget = (x, y) => void targets.push(map.getUnit(x, y)?.getKey());
  quests.startQuests([quest]);
  quests.quests.at(-1)!.find();
  expect(targets).toEqual([target]);
});
