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
const hasEntered = () => !quarvel.scenes.runningScene()?.needDisplayIntro;
const readZoom = () => Game.currentGame!.getScrollZoom();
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

test('the tutorials lead a new player from the first merge to the first battle, also after reloads', async () => {
  // The narrowest phone: all units of a tutorial must be visible.
  const player = await Beginner.open(360, 640);
  const count = () => player.page.evaluate(countPossessions);
  const start = { level: 1, experience: '0/20', energy: '75/75', rubies: 15, coins: 100, soldiers: 0 };
  expect(await count()).toEqual(start);

  // The first fog opens, three helmets merge into a hero, and more fog opens.
  await player.playUntil(isOpen, 'fog0');
  await player.playUntil(isThere, 'dwarf_1');
  await player.playUntil(isOpen, 'fog1');

  // Three merges create a plant. The page reloads after the first one.
  await player.playUntil(areThree, 'wheat_1');
  const zoom = await player.page.evaluate(readZoom);
  await player.reload();
  await player.playUntil(isThere, 'wheat_3');
  // Also on a slow device, the tutorial goes on after the island's entrance.
  expect(await player.page.evaluate(hasEntered)).toBe(true);
  // The first step has already shown all units: the camera rests.
  expect(await player.page.evaluate(readZoom)).toBe(zoom);

  // The quest's experience completes the level. The window with its reward opens again after a reload, also on a turned
  // screen.
  await player.playUntil(isWindowOpen, 'FinishQuestWindow');
  await player.playUntil(isWindowOpen, 'LevelUpWindow');
  await player.page.setViewportSize({ width: 667, height: 375 });
  await player.reload();
  await player.playUntil(isWindowOpen, 'LevelUpWindow');
  await player.playUntil(isWindowOpen, 'StartQuestWindow');
  expect(await count()).toMatchObject({ level: 2, rubies: 20, coins: 271 });

  // The hero takes the harvested fruit and recruits soldiers, also while the page is closed.
  await player.playUntil(isCooking);
  await player.reload();
  await player.playUntil(has, 5);

  // A reload during the battle costs no soldiers. The victory opens new land.
  await player.playUntil(isFighting);
  await player.reload();
  expect(await count()).toMatchObject({ soldiers: 5 });
  await player.playUntil(isOpen, 'fog2');
  await player.playUntil(isThere, 'woodsource_1');
  expect(await count()).toMatchObject({ soldiers: 0 });
  expect([...player.complaints]).toEqual([]);
});

/**
 * Holds back the large texture atlases until the page calls `bringSheets`. The progress events keep the loader from
 * giving up the requests on a busy machine.
 */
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
  const reportProgress = () => held.forEach((request) => request.dispatchEvent(new ProgressEvent('progress')));
  setInterval(reportProgress, 1000);
  globalThis.bringSheets = () => held.splice(0).forEach((request) => send.call(request));
}`;

test('the first tutorial runs before the large texture atlases have loaded', async () => {
  const player = await Beginner.open(667, 375, holdSheets);
  await player.playUntil(isThere, 'dwarf_1');
  await player.playUntil(isLessonOver);
  expect(await player.page.evaluate(isOpen, 'fog1')).toBe(false);
  await player.page.evaluate('bringSheets()');
  await player.playUntil(isOpen, 'fog1');
  await player.playUntil(areThree, 'wheat_1');
  expect([...player.complaints]).toEqual([]);
});
