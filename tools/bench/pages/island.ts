import { director } from '../../../engine';
import { RandomGenerator } from '../../../framework/core/Random';
import { quarvel } from '../../../framework/quarvel';
import { Game } from '../../../merge/model/Game';
import type { Merge } from '../../../merge/model/Merge';
import type { Unit } from '../../../merge/model/Unit';
import { getMapView } from '../../../merge/views/map/getMapView';
import { alphaOf, BareScene, countDrawCalls, type Drawer, listPictures, playFrames } from './BareScene';

const FRAME = 1 / 60;
const FARTHEST_ZOOM = 0.8;
/** Frames after which the movements repeat, so that the renderer alone can replay them. */
const ROUND = 60;
/** Frames before the measurement, until the browser has optimised the code of the game and the renderer. */
const WARM_UP = 3000;
/** Distance that the map scrolls to each side and back within a second, in units of the map. */
const SWING = 500;

export type Motion = 'rest' | 'scroll' | 'drag';

let bare: BareScene | undefined;

/** True when the island is open and no flow holds the focus. */
export function isReady(): boolean {
  for (const window of quarvel.windows?.list ?? []) window.close();
  return !!Game.currentGame?.initStageRunned && !quarvel.metha.isFocused();
}

/** Zooms out as far as possible, and stops everything that could take the focus. */
export function showIsland(): void {
  director.pause();
  quarvel.metha.playersTurns.measuring = () => true;
  quarvel.metha.focus = 'measuring';
  // Magic bugs move in every frame, and a feast that begins sends them soon.
  (Game.currentGame as Merge).pixelsPlanner.clear();
  const { scroll } = getMapView();
  scroll.zoomHandler!.setZoom(FARTHEST_ZOOM);
  scroll.scrollTo(1);
  for (let i = 0; i < 300; i++) director.step(FRAME);
}

export function describe(): string {
  const drawCalls = countDrawCalls(director.canvas!, () => move('scroll', 1));
  return `${listPictures().filter(alphaOf).length} pictures, ${drawCalls} draw calls`;
}

/** Counts drawn frames in a second at rest. More than 30 means that something small moves in every frame. */
export function countDrawnFrames(): number {
  let drawn = 0;
  for (let frame = 0; frame < ROUND; frame++) {
    if (countDrawCalls(director.canvas!, () => move('rest', frame)) > 0) drawn++;
  }
  return drawn;
}

/** Draws frames one after the other, like the page. */
export function live(drawer: Drawer, motion: Motion, frames: number): Promise<void> {
  return playFrames(drawer, frames, (frame) => {
    if (drawer === 'game') move(motion, frame);
    else {
      // Both sides get pointer events, as any page does.
      if (motion === 'drag') turnFinger(frame, bare!.canvas);
      bare!.draw(frame);
    }
  });
}

// ——— The game ———

let finger: { unit: Unit; x: number; y: number } | undefined;

/** Scrolls the island to and fro, and drags a unit in circles. */
function move(motion: Motion, frame: number): void {
  if (motion === 'scroll') getMapView().scroll.scrollToPoint({ x: SWING * Math.sin(angleOf(frame)), y: 0 });
  if (motion === 'drag') turnFinger(frame);
  director.step(FRAME);
}

const angleOf = (frame: number) => (2 * Math.PI * frame) / ROUND;

function turnFinger(frame: number, canvas?: HTMLCanvasElement): void {
  const angle = angleOf(frame);
  point('pointermove', finger!.x + 80 * Math.cos(angle), finger!.y + 60 * Math.sin(angle), canvas);
}

export function pickUp(): void {
  getMapView().toggleControls(true);
  const { clientWidth, clientHeight } = director.canvas!;
  const units = Game.currentGame!.map.listAvailableUnits().filter((unit) => unit.isMoveable());
  const inMiddle = units.map((unit) => {
    const { x, y } = placeOnPage(unit);
    return { unit, x, y, distance: Math.hypot(x - clientWidth / 2, y - clientHeight / 2) };
  });
  finger = inMiddle.sort((a, b) => a.distance - b.distance)[0]!;
  point('pointerdown', finger.x, finger.y);
  point('pointermove', finger.x + 50, finger.y);
  if (Game.currentGame!.map.dragging !== finger.unit)
    throw new Error('Bench island: the drag of the unit has not started');
}

function placeOnPage({ x, y }: Unit): { x: number; y: number } {
  const map = getMapView();
  const { canvas, size } = director;
  const scale = canvas!.clientHeight / size.height;
  const place = map.animations.convertToWorldSpace(map.alignInIsometricGrid(x, y));
  return { x: place.x * scale, y: (size.height - place.y) * scale };
}

export function putDown(): void {
  point('pointerup', finger!.x, finger!.y);
  finger = undefined;
}

const dice = new RandomGenerator();
dice.seed('a player');

/** Drags a unit to another one every second, all over the island. */
export async function playMinute(): Promise<void> {
  const map = getMapView();
  map.toggleControls(true);
  for (let second = 0; second < 60; second++) {
    map.scroll.scrollToPoint({ x: dice.random(-SWING, SWING), y: dice.random(-SWING, SWING) });
    const units = Game.currentGame!.map.listAvailableUnits().filter((unit) => unit.isMoveable());
    const from = placeOnPage(dice.choose(units)!);
    const to = placeOnPage(dice.choose(units)!);
    point('pointerdown', from.x, from.y);
    point('pointermove', from.x + 10, from.y);
    director.step(FRAME);
    point('pointermove', to.x, to.y);
    director.step(FRAME);
    point('pointerup', to.x, to.y);
    for (let frame = 0; frame < 58; frame++) director.step(FRAME);
    // Lets the game run its timers.
    await new Promise((resolve) => setTimeout(resolve, 0));
  }
}

function point(type: string, clientX: number, clientY: number, canvas = director.canvas!): void {
  canvas.dispatchEvent(new PointerEvent(type, { pointerId: 1, pointerType: 'touch', clientX, clientY }));
}

/** Records one round of the movement for the bare renderer. */
export async function watch(motion: Motion): Promise<void> {
  bare = await BareScene.record(ROUND, (frame) => move(motion, frame), getMapView().view);
  for (let frame = 0; frame < WARM_UP; frame++) {
    move(motion, frame);
    bare.draw(frame);
  }
}
