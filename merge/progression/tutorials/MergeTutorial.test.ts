import { expect, test } from 'vitest';
import { composeLevel } from '../../../content/island/composeLevel';
import { quarvel } from '../../../framework/quarvel';
import { followHint, useWindow } from '../../model/testing/followHint';
import { TestWorld } from '../../model/testing/TestWorld';
import type { UnitRecord } from '../../model/UnitRecord';
import type { Move } from '../hints/Move';
import { MergeTutorials, type TutorialStep } from './MergeTutorials';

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
  tutorial.on('showTutorialStep', ({ text }: TutorialStep) => {
    lesson.texts.push(text!.replace('messages:Tutorial.', ''));
  });
  advice.on('showHint', (move: Move) => {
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

test('following the hints of a new game leads to the first opened fog', () => {
  const { world, lesson } = begin({ level: composeLevel(), isNew: true });
  follow(world, lesson, 60);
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
  const texts = MergeTutorials[id].steps.map(({ text }) => text!.replace('messages:Tutorial.', ''));
  expect(lesson.texts.slice(0, texts.length)).toEqual(texts);
  expect(quarvel.metha.focus).toBe(false);
});

test.each(Object.keys(lessons))('after a restart in each of its steps, the tutorial %s goes on there', (id) => {
  const { world, lesson } = begin({ units: lessons[id] });
  const texts = MergeTutorials[id].steps.map(({ text }) => text!.replace('messages:Tutorial.', ''));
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
    world.load().tutorial.on('showTutorialStep', ({ text }: TutorialStep) => void heard.push(text!));
    world.game.counter.trigger();
    world.wait(5000);
    world.stop();
  };
  world.stop();
  visit();
  visit();
  expect(heard).toEqual(['StartQuestWindow', 'messages:Tutorial.dishes_0.step1', 'messages:Tutorial.dishes_0.step1']);
});
