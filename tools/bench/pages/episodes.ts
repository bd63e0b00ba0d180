import { director } from '../../../engine';
import { PagesView } from '../../../framework/levels/map/views/PagesView';
import { levels } from '../../../framework/levelsNamespace';
import { quarvel } from '../../../framework/quarvel';
import { bundles } from '../../../framework/resources/bundles';
import { alphaOf, BareScene, countDrawCalls, type Drawer, listPictures, playFrames } from './BareScene';

const FRAME = 1 / 60;
const EPISODES = 100;
/** The episode that the player has reached. */
const MIDDLE = EPISODES / 2;
/** Frames after which the movement repeats, so that the renderer alone can replay it. */
const ROUND = 60;
/** Frames before the measurement, until the browser has optimised the code of the game and the renderer. */
const WARM_UP = 1000;
/** Frames of a turn: the strip glides for a quarter of a second, then rests. */
const TURN = 20;

export type Motion = 'rest' | 'scroll';

let bare: BareScene | undefined;
let strip: PagesView;

/** True when the map is open and no flow holds the focus. */
export function isReady(): boolean {
  for (const window of quarvel.windows?.list ?? []) window.close();
  return Boolean(quarvel.allInitialized) && !quarvel.metha.isFocused();
}

/** Opens the map in the middle of many episodes, all with the levels of the first one. */
export async function showMap(): Promise<void> {
  for (let episode = 2; episode < EPISODES; episode++) bundles[`episode_${episode}`] = bundles.episode_0;
  Object.assign(quarvel.user, { episode: MIDDLE, level: 7 });
  levels.episodes.reset();
  const { metha } = quarvel;
  await new Promise<void>((resolve) => {
    metha.display({
      focus: 'measuring',
      action: () => metha.gotoMainScene(resolve),
    });
  });
  // The focus is free again, but nothing may take it.
  metha.playersTurns.measuring = () => true;
  metha.onFocusLostListenerPlacements = () => {};
  metha.focus = false;
  director.pause();
  quarvel.scenes.runningScene()!.runForAllChildren((node) => {
    if (node instanceof PagesView) strip = node;
  });
}

export function describe(): string {
  const drawCalls = countDrawCalls(director.canvas!, () => move('scroll', 1));
  return `${levels.episodes.getAmountEpisodes()} episodes, ${listPictures().filter(alphaOf).length} pictures, ${drawCalls} draw calls`;
}

/** Records one round of the movement for the bare renderer. */
export async function watch(motion: Motion): Promise<void> {
  bare = await BareScene.record(ROUND, (frame) => move(motion, frame), strip.container.view);
  for (let frame = 0; frame < WARM_UP; frame++) {
    move(motion, frame);
    bare.draw(frame);
  }
}

export const live = (drawer: Drawer, motion: Motion, frames: number): Promise<void> =>
  playFrames(drawer, frames, (frame) => (drawer === 'game' ? move(motion, frame) : bare!.draw(frame)));

/** Scrolls to the next page and back within a second. */
function move(motion: Motion, frame: number): void {
  const fraction = (1 - Math.cos((2 * Math.PI * frame) / ROUND)) / 2;
  if (motion === 'scroll') strip.position = strip.getPagePosition(MIDDLE) - fraction * strip.pageSize;
  director.step(FRAME);
}

/** Turns to the last page. Returns the time of each frame in milliseconds, with the creation of the new pages. */
export async function turnPages(): Promise<number[]> {
  const times: number[] = [];
  for (let page = MIDDLE + 1; page <= EPISODES; page++) {
    strip.scrollToCurrentPage({ page });
    await playFrames('game', TURN, () => {
      const start = performance.now();
      director.step(FRAME);
      times.push(performance.now() - start);
    });
  }
  return times;
}
