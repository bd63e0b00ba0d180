import { expect, test } from 'vitest';
import { Beginner } from './support/Beginner';

const isOpen = (land: string) => Game.currentGame?.fogs.isOpened(land);
const isThere = (unit: string) => Game.currentGame?.map.listAvailableUnits().some((one) => one.getKey() === unit);
const areThree = (unit: string) =>
  Game.currentGame?.map.listAvailableUnits().filter((one) => one.getKey() === unit).length === 3;
const isLessonOver = () => !Game.currentGame?.tutorial.isActive();
const isWindowOpen = (name: string) => quarvel.windows.currentWindow()?.name === name;
const isFighting = () => quarvel.scenes.runningScene()?.sceneName === 'battle' && !quarvel.metha.isFocused();
const isCooking = () => Game.currentGame?.orders.makers.some((maker) => maker.isCooking());
const has = (soldiers: number) => Game.currentGame?.wands === soldiers;

const countPossessions = () => {
  const { coins, wands, gameLevel } = Game.currentGame!;
  const { user, lives } = quarvel;
  return {
    level: gameLevel.getLevel(),
    experience: `${user.exp}/${gameLevel.nextLevelThreshold()}`,
    energy: `${lives.amount}/${lives.maxAmount}`,
    rubies: user.gold,
    coins,
    soldiers: wands,
  };
};

test('a new player is led from three helmets to the first land that he conquers, also when he leaves on the way', async () => {
  // A narrow phone still shows all units of a lesson.
  const player = await Beginner.open(360, 640);
  const count = () => player.page.evaluate(countPossessions);
  const start = { level: 1, experience: '0/20', energy: '75/75', rubies: 15, coins: 100, soldiers: 0 };
  expect(await count()).toEqual(start);

  // The clouds open, the helmets become a hero, and more clouds open.
  await player.playUntil(isOpen, 'fog0');
  await player.playUntil(isThere, 'dwarf_1');
  await player.playUntil(isOpen, 'fog1');

  // Three merges grow a pineapple plant. He comes back after the first one.
  await player.playUntil(areThree, 'wheat_1');
  await player.reload();
  await player.playUntil(isThere, 'wheat_3');

  // The quest pays, which is enough for the next level. Whoever doesn't take its prize is shown it again,
  // also on a screen that he has turned.
  await player.playUntil(isWindowOpen, 'FinishQuestWindow');
  await player.playUntil(isWindowOpen, 'LevelUpWindow');
  await player.page.setViewportSize({ width: 667, height: 375 });
  await player.reload();
  await player.playUntil(isWindowOpen, 'LevelUpWindow');
  await player.playUntil(isWindowOpen, 'StartQuestWindow');
  expect(await count()).toMatchObject({ level: 2, rubies: 20, coins: 271 });

  // The harvest feeds the hero, and he recruits the first soldiers. They wait for whoever is away.
  await player.playUntil(isCooking);
  await player.reload();
  await player.playUntil(has, 5);

  // They fight for new land. Nobody has fallen when he runs away; at home he finds the land that they have won.
  await player.playUntil(isFighting);
  await player.reload();
  expect(await count()).toMatchObject({ soldiers: 5 });
  await player.playUntil(isOpen, 'fog2');
  await player.playUntil(isThere, 'woodsource_1');
  expect(await count()).toMatchObject({ soldiers: 0 });
  expect([...player.complaints]).toEqual([]);
});

/** The large sheets of pictures stay away until the page is told. */
const holdSheets = `{
  const { open, send } = XMLHttpRequest.prototype;
  const held = [];
  XMLHttpRequest.prototype.open = function (method, path) {
    this.isSheet = /(main|game)-\\w+\\.png/.test(path);
    open.apply(this, arguments);
  };
  XMLHttpRequest.prototype.send = function () {
    if (this.isSheet) held.push(this);
    else send.call(this);
  };
  globalThis.bringSheets = () => held.splice(0).forEach((request) => send.call(request));
}`;

test('a new player on a slow line has his first lesson before most pictures have come', async () => {
  const player = await Beginner.open(667, 375, holdSheets);
  await player.playUntil(isThere, 'dwarf_1');
  await player.playUntil(isLessonOver);
  expect(await player.page.evaluate(isOpen, 'fog1')).toBe(false);
  await player.page.evaluate('bringSheets()');
  await player.playUntil(isOpen, 'fog1');
  await player.playUntil(areThree, 'wheat_1');
  expect([...player.complaints]).toEqual([]);
});
