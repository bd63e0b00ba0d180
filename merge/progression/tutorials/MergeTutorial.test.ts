import { expect, test } from 'vitest';
import { composeLevel } from '../../../content/island/composeLevel';
import { quarvel } from '../../../framework/quarvel';
import { followHint, useWindow } from '../../model/testing/followHint';
import { TestWorld } from '../../model/testing/TestWorld';
import type { UnitRecord } from '../../model/UnitRecord';
import type { Move } from '../hints/Move';
import { MergeTutorials } from './MergeTutorials';

/** Starts a game and records the tutorial's texts and its current hint. */
function begin(options: ConstructorParameters<typeof TestWorld>[0]) {
  const world = new TestWorld(options);
  world.onWindow = (name, subject, done) => useWindow(world, name, { subject, done });
  const lesson = { texts: [] as string[], move: undefined as Move | undefined };
  visit(world, lesson);
  return { world, lesson };
}

function visit(world: TestWorld, lesson: { texts: string[]; move?: Move }) {
  const { tutorial, advice, counter } = world.load();
  tutorial.on('showTutorialStep', ({ text }) => {
    lesson.texts.push(text!.replace('messages:Tutorial.', ''));
  });
  advice.on('showHint', (move) => {
    lesson.move = move;
  });
  counter.trigger();
}

function follow(world: TestWorld, lesson: ReturnType<typeof begin>['lesson'], seconds: number) {
  for (let second = 0; second < seconds && !world.game.stopped; second++) {
    const { move } = lesson;
    lesson.move = undefined;
    if (move) followHint(world, move);
    world.wait(1000);
  }
}

// On a slow device, the stars of the first quest fly for many seconds.
test.each([0, 20_000])('with %i ms long flights, the hints lead a new player to the first opened fog', (flight) => {
  const { world, lesson } = begin({ level: composeLevel(), isNew: true });
  world.game.onAddItemsAnimation = (_kind, _amount, _source, _options, land) => void setTimeout(land, flight);
  follow(world, lesson, 90);
  const merges = ['dwarf.step1', ...[1, 2, 3].map((step) => `wheat_3_tutorial.step${step}`)];
  expect(lesson.texts).toEqual([...merges, ...[1, 2, 3, 5, 6].map((step) => `dishes_0.step${step}`)]);
  world.returnToIsland();
  expect(world.game.fogs.isOpened('fog2')).toBe(true);
});

const woodsource = { code: 'woodsource', stage: 1 };
const wheat = { code: 'wheat', stage: 0 };
const wood = { code: 'wood', stage: 0 };

const lessons: Record<string, Record<string, UnitRecord>> = {
  woodsource_1_1: { '2_2': woodsource, '5_5': woodsource, '1_5': wood, '1_6': wood, '1_7': wood },
  wood_2: { '2_2': { code: 'wood', stage: 2, unbuilt: true } },
  woodgenerator_1: { '2_2': { code: 'woodgenerator', stage: 0 } },
};

test.each(Object.keys(lessons))('following the hints completes every step of the tutorial %s', (id) => {
  const { world, lesson } = begin({ units: lessons[id] });
  follow(world, lesson, 120);
  const texts = MergeTutorials[id]!.steps.map(({ text }) => text!.replace('messages:Tutorial.', ''));
  expect(lesson.texts.slice(0, texts.length)).toEqual(texts);
  expect(quarvel.metha.focus).toBe(false);
});

test.each(Object.keys(lessons))('after a restart in each of its steps, the tutorial %s goes on there', (id) => {
  const { world, lesson } = begin({ units: lessons[id] });
  const texts = MergeTutorials[id]!.steps.map(({ text }) => text!.replace('messages:Tutorial.', ''));
  const seen: string[] = [];
  for (let second = 0; second < 150 && !seen.includes(texts.at(-1)!); second++) {
    follow(world, lesson, 1);
    const [text] = lesson.texts.splice(0);
    if (!text || text === seen.at(-1)) continue;
    seen.push(text);
    world.stop();
    lesson.move = undefined;
    visit(world, lesson);
  }
  expect(seen).toEqual(texts);
});

test('a tutorial waits for its move for any time, and ends when the move becomes impossible', () => {
  const { world, lesson } = begin({ units: { '1_1': wheat, '2_1': wheat, '4_4': wheat } });
  world.wait(10 * 60_000);
  expect([quarvel.metha.focus, lesson.texts]).toEqual(['StartQuest', ['wheat_3_tutorial.step1']]);
  world.game.map.getUnit(4, 4)?.remove(true);
  world.wait(15_000);
  expect([quarvel.metha.focus, lesson.texts.length]).toEqual([false, 1]);
});

test('a tutorial goes on at its step after a window that has taken the focus from it', () => {
  const { world, lesson } = begin({ units: { '2_2': { code: 'woodsource', stage: 1 } } });
  follow(world, lesson, 10);
  const { metha } = quarvel;
  const seen = [...lesson.texts];
  metha.distract({ focus: 'news', action: metha.showWindow('RestartWindow') });
  world.wait(1000);
  expect([metha.focus, lesson.texts]).toEqual([false, seen]);
  world.game.counter.trigger();
  expect([metha.focus, lesson.texts]).toEqual(['StartTutorial', [...seen, seen.at(-1)]]);
});

test('a tutorial ends after eight other moves', () => {
  const { world } = begin({ units: { '1_1': wheat, '2_1': wheat, '4_4': wheat } });
  world.wait(1000);
  const play = (times: number) => {
    for (let move = 0; move < times; move++) world.game.gameEvent('merge', { affected: [world.game.createUnit(wood)] });
    world.wait(500);
    return quarvel.metha.focus;
  };
  expect([play(7), play(1)]).toEqual(['StartQuest', false]);
});

test("after a restart, a quest that wasn't announced starts with its window, an announced one only with its tutorial", () => {
  const { world } = begin({ units: { '1_1': { code: 'wheat', stage: 3 } } });
  const heard: string[] = [];
  const visit = () => {
    world.onWindow = (name) => void heard.push(name);
    world.load().tutorial.on('showTutorialStep', ({ text }) => void heard.push(text!));
    world.game.counter.trigger();
    world.wait(5000);
    world.stop();
  };
  world.stop();
  visit();
  visit();
  expect(heard).toEqual(['StartQuestWindow', 'messages:Tutorial.dishes_0.step1', 'messages:Tutorial.dishes_0.step1']);
});
