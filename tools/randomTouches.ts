import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from 'playwright-core';
import { build, preview } from 'vite';
import { composeLevel } from '../content/island/composeLevel';
import { RandomGenerator } from '../framework/core/Random';
import type { PointerTarget } from '../framework/ui/pointer/PointerTarget';
import { Families } from '../merge/model/families/Families';
import type { Merge } from '../merge/model/Merge';
import type { Map2dView } from '../merge/views/map/Map2dView';
import { Finger, type Place } from '../tests/support/Finger';
import { knownEverything } from '../tests/support/knownEverything';
import { chromiumArguments, findChromium } from './chromium.mjs';

const [seed = Date.now() % 1000, touches = 500] = process.argv.slice(2).map(Number);
/** Name of a folder in `games/`, which `GAME=stones npm run touches` plays instead of the merge game. */
const { GAME } = process.env;
/** Screens of the players: landscape, portrait and wide. */
const SCREENS = [
  { width: 667, height: 375 },
  { width: 375, height: 667 },
  { width: 1000, height: 450 },
];
/** Number of touches after which the screen turns. */
const TURN = 40;
/** Pause between two touches, in milliseconds. */
const PACE = 100;
/** Time after which a held focus is reported, unless it waits for the player. In milliseconds. */
const PATIENCE = 30_000;
/** Time in which the map brings the units of a tutorial back into view, if nobody touches it. In milliseconds. */
const REST = 2500;

const { field, regions } = composeLevel();
const openLand = ['fog0', 'fog1', 'fog2', 'fog3', 'fog4_1', 'fog5', 'fog6', 'fog7', 'fog8', 'fog9'];
const openCells = new Set(openLand.flatMap((fog) => regions[fog]!.positions.map(({ x, y }) => `${x}_${y}`)));
const units = field.filter(({ x, y, code }) => openCells.has(`${x}_${y}`) && code in Families);

type Records = Record<string, object>;

const account = { id: '__tester', gold: 1000, registered: Date.now() };
const developedIsland: Records = {
  '': { ...account, level: 14, exp: 0 },
  _lives: { amount: 200, max: 100 },
  _level_0x0: {
    fogs: openLand,
    ...knownEverything(),
    coins: 9000,
    wands: 3000,
    harvested: { wheat: 50 },
  },
  ...Object.fromEntries(units.map(({ x, y, ...unit }) => [`_map${x}_${y}`, unit])),
};
const secondEpisode: Records = { '': { ...account, episode: 1, level: 1 } };

/** Local storage at the start: a new player, and one who has come far. */
const players: Record<string, Records> = { newcomer: {}, expert: GAME ? secondEpisode : developedIsland };

type Screen = (typeof SCREENS)[number];

interface Thing extends Place {
  /** Equal units, by their key: a drag between them can merge. */
  kind: string;
}

/** Runs in the page. Returns visible buttons and units, faulty texts, and the current situation. */
const look = () => {
  const scene = quarvel.scenes.runningScene()!;
  const things: Thing[] = [];
  const complaints: string[] = [];
  scene.runForAllChildren((node) => {
    const { settings, hoverListener, text } = node as PointerTarget & {
      settings?: { onClicked?: unknown };
      text?: unknown;
    };
    if (typeof text === 'string' && /^\w+:[\w.]+$/.test(text)) complaints.push(`untranslated: ${text}`);
    if ((!settings?.onClicked && !hoverListener) || !node.isDisplayed()) return;
    things.push({ kind: 'button', ...node.parent!.convertToWorldSpace(node.getCenterPos()) });
  });
  const { map } = (Game.currentGame ?? {}) as Partial<Merge>;
  const view = map?.getView() as Map2dView | undefined;
  if (view && !quarvel.windows.isActive())
    for (const unit of map!.listAvailableUnits()) {
      const place = view.getUnitCenterPos(unit.x, unit.y);
      things.push({ kind: unit.getKey(), ...view.animations.convertToWorldSpace(place) });
    }
  const isPlayersTurn =
    quarvel.windows.isActive() || Object.values(quarvel.metha.playersTurns).some((isTurn) => isTurn());
  const visible = things
    .map(({ kind, x, y }) => ({ kind, x: (x / scene.width) * innerWidth, y: (1 - y / scene.height) * innerHeight }))
    .filter(({ x, y }) => x > 0 && y > 0 && x < innerWidth && y < innerHeight);
  const isInTutorial = quarvel.metha.playersTurns.tutorial?.() && !quarvel.windows.isActive();
  return {
    things: visible,
    complaints,
    /** True when the map was moved away during a tutorial. */
    isLost: isInTutorial && visible.every(({ kind }) => kind === 'button'),
    waitsFor: isPlayersTurn ? '' : quarvel.metha.focus || '',
    moment: [scene.sceneName, quarvel.metha.focus || 'free', quarvel.windows.currentWindow()?.name].join(' '),
  };
};

/**
 * Plays with random touches in a real browser: buttons, merges and taps. Reports errors, a focus that is never
 * released, and untranslated texts.
 */
async function run(): Promise<void> {
  const outDir = mkdtempSync(join(tmpdir(), 'touches-'));
  await build({ mode: 'test', logLevel: 'error', build: { outDir } });
  const server = await preview({ logLevel: 'error', build: { outDir }, preview: { port: 0, host: 'localhost' } });
  const address = `${server.resolvedUrls!.local[0]}${GAME ?? 'index'}.html`;
  try {
    await Promise.all(Object.keys(players).flatMap((name) => SCREENS.map((screen) => play(address, name, screen))));
  } finally {
    await server.close();
    rmSync(outDir, { recursive: true });
  }
}

async function play(address: string, name: string, { width, height }: Screen): Promise<void> {
  const where = `${name}, ${width}x${height}, seed ${seed}`;
  let screen = { width, height };
  // A browser for each player, because pages of one browser share its GPU process. A low resolution is drawn faster.
  const browser = await chromium.launch({ executablePath: findChromium(), args: chromiumArguments });
  const page = await browser.newPage({ viewport: screen, hasTouch: true, deviceScaleFactor: 0.5 });
  const finger = new Finger(page);
  const chance = new RandomGenerator();
  chance.seed(seed);
  const latest: string[] = [];
  const pressed = new Map<string, number>();
  const complaints = new Set<string>();
  const complain = (text: string) => {
    if (complaints.has(text)) return;
    complaints.add(text);
    process.exitCode = 1;
    console.log([`${where}: ${text}`, ...latest.slice(-8)].join('\n  '));
  };
  page.on('pageerror', ({ message, stack }) => complain(stack ?? message));
  page.on('console', (message) => message.type() === 'error' && complain(message.text()));
  const saves = Object.entries(players[name]!).map(
    ([key, record]) => [`${GAME ?? 'hollowmere'}_nosocial${key}`, record] as const,
  );
  await page.addInitScript((saves) => {
    if (localStorage.length > 0) return;
    for (const [key, record] of saves) localStorage.setItem(key, JSON.stringify(record));
  }, saves);
  // Starting several games at once takes a small machine a while.
  page.setDefaultTimeout(180_000);
  await page.goto(address);
  await page.waitForFunction(() => globalThis.quarvel?.allInitialized && quarvel.scenes.isSceneShown());

  const moments = new Set<string>();
  let held = { focus: '', since: 0 };
  for (let touch = 1; touch <= touches; touch++) {
    const seen = await page.evaluate(look);
    moments.add(seen.moment);
    seen.complaints.forEach(complain);
    if (seen.waitsFor !== held.focus) held = { focus: seen.waitsFor, since: Date.now() };
    if (held.focus && Date.now() - held.since > PATIENCE) complain(`nobody gives back the focus ${held.focus}`);
    const countOf = (button: Thing) => pressed.get(`${seen.moment} ${describe(button)}`) ?? 0;
    const [start, end] = choose(seen.things, chance, screen, countOf);
    pressed.set(`${seen.moment} ${describe(start)}`, countOf(start) + 1);
    latest.push(`${touch} ${seen.moment}: ${describe(start)}${end ? ` to ${describe(end)}` : ''}`);
    await finger.press(start);
    if (end) await finger.slide(start, end);
    await finger.lift();
    await page.waitForTimeout(PACE);
    if (seen.isLost) await page.waitForTimeout(REST);
    if (touch % TURN > 0) continue;
    screen = { width: screen.height, height: screen.width };
    await page.setViewportSize(screen);
    latest.push(`turns to ${screen.width}x${screen.height}`);
  }
  console.log(`${where}: ${touches} touches, ${moments.size} situations, ${complaints.size} complaints`);
  await browser.close();
}

/** Chooses the least pressed button, a unit, two equal units, or random places. */
function choose(
  things: readonly Thing[],
  chance: RandomGenerator,
  screen: Screen,
  countOf: (button: Thing) => number,
): [Thing, Thing?] {
  const anywhere = () => ({ kind: '', x: chance.random(1, screen.width), y: chance.random(1, screen.height) });
  const pick = (list: readonly Thing[]) => list[Math.floor(chance.nextDouble() * list.length)];
  const luck = chance.nextDouble();
  if (luck < 0.35) {
    const buttons = things.filter(({ kind }) => kind === 'button');
    const least = Math.min(...buttons.map(countOf));
    return [pick(buttons.filter((button) => countOf(button) === least)) ?? anywhere()];
  }
  const thing = pick(things);
  if (luck > 0.9 || !thing) return [anywhere(), luck > 0.95 ? anywhere() : undefined];
  const others = things.filter((other) => other !== thing && other.kind === thing.kind && thing.kind !== 'button');
  return [thing, luck > 0.5 ? pick(others) : undefined];
}

const describe = ({ kind, x, y }: Thing): string => `${kind} ${Math.round(x)},${Math.round(y)}`;

await run();
