import { ease, easeOut, Node, type Point, scaleTo } from '../../../engine';
import { noop } from '../../../framework/core/noop';
import { quarvel } from '../../../framework/quarvel';
import { jumpAnimation } from '../../../framework/ui/effects/jumpAnimation';
import { playOnce } from '../../../framework/ui/spine/playOnce';
import type { Cell } from '../../model/Cell';
import { MultiCell } from '../../model/components/MultiCell';
import type { SpawnOptions, SpawnSource } from '../../model/spawnOptions';
import type { Unit } from '../../model/Unit';
import { getMapView } from '../map/getMapView';
import { isoToScreen } from '../map/isoToScreen';
import { mapStyle } from '../map/mapStyle';
import { createSparks } from './createSparks';
import { applyDefaultAnimation } from './getUnitImage';
import type { UnitView } from './UnitView';
import { unitViewStyle } from './unitViewStyle';

/** Seconds between the jumps of units that appear together. */
const GAP = 0.1;

interface Spawned {
  source: SpawnSource;
  /** Index among the units that appear together. */
  index: number;
  options: SpawnOptions;
}

/** Animates a new unit: it jumps out of its source, grows on the way and lands on its cell. */
export function flyFromSource(view: UnitView, { source, index, options }: Spawned): void {
  const { startScale = 0.3, startAnchors } = options;
  const start = findStart(view, source, options);
  if (startAnchors) {
    start.x += startScale * view.width * (view.anchorX - startAnchors.x);
    start.y += startScale * view.height * (view.anchorY - startAnchors.y);
  }
  const way = { x: view.x - start.x, y: view.y - start.y };
  view.setPosition(start.x, start.y);
  view.setScale(startScale);
  view.visible = false;
  const playLanding = holdStill(view);
  view.runAfter(GAP * index, () => {
    // A merge preview may have moved the view while it waited.
    view.setPosition(start.x, start.y);
    jump(view, way, playLanding);
  });
}

function jump(view: UnitView, way: Point, playLanding: () => void): void {
  const time = 0.6 * (0.5 + 0.001 * Math.hypot(way.x, way.y));
  const { animations } = getMapView();
  view.visible = true;
  const sparks = createSparks('spawn');
  animations.addChild(sparks);
  sparks.followTarget(view);
  sparks.runAfter(time, () => sparks.stop());
  jumpAnimation(view, way, {
    parent: animations,
    h: unitViewStyle.spawnHeight,
    time,
    spawn: ease(scaleTo(time, 1), easeOut(2)),
    callback: () => {
      land(view);
      playLanding();
    },
  });
}

function land(view: UnitView): void {
  const cell = view.getCell();
  if (cell) {
    playOnce(cell, '@merge#json#reward_highlight_json', { zOrder: -1 });
    // Takes a bubble along that appeared during the flight.
    view.onCellSetVisible(cell.visible);
  }
  quarvel.audio.playSound('@merge#url#spawn_landing_effect');
}

/** Freezes a unit's landing animation in its first frame during the flight. Returns a function that plays it. */
function holdStill(view: UnitView): () => void {
  const figure = view.getAnimation();
  if (!figure?.findAnimation('landing')) return noop;
  // Also called when the player grabs the unit before it has landed.
  const wake = view.whenDone(() => {
    figure.setCompleteListener();
    applyDefaultAnimation(figure, view.unit);
  });
  figure.setCompleteListener();
  figure.setAnimation(0, 'landing', false);
  figure.clearTrack(0);
  return () => {
    figure.setAnimation(0, 'landing', false);
    figure.setCompleteListener(wake);
  };
}

/** Returns the position of the source in the coordinates of the view's parent. */
function findStart(view: UnitView, source: SpawnSource, { parentWorldPosition, fromNode }: SpawnOptions): Point {
  if (parentWorldPosition) return view.parent!.convertToNodeSpace(parentWorldPosition);
  if (source instanceof Node) return source.parent ? view.getRelativeCoordinates(source) : source.getPosition();
  const { unit } = view;
  const { x, y } = (source as Unit | Cell | undefined) ?? unit;
  if (fromNode) return { x, y };
  const offset = isoToScreen({ x: x - unit.x, y: y - unit.y });
  const center = (source as Partial<Unit>)?.findComponent?.(MultiCell)?.getCenter(mapStyle.cell) ?? { x: 0, y: 0 };
  return { x: offset.x + center.x, y: offset.y + center.y + mapStyle.cell.height / 2 };
}
