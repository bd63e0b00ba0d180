import { noop } from '../../framework/core/noop';
import type { Cell } from './Cell';
import type { SpawnOptions, SpawnSource } from './spawnOptions';
import type { Unit } from './Unit';

/** The part of a touch event that units use. */
interface TouchPoint {
  location: { x: number; y: number };
}

/** Callbacks of a unit to its view. Without a view they do nothing. */
export abstract class UnitSlots {
  checkTouchInside: (touch: TouchPoint) => boolean = () => false;
  onClickEvent: () => void = noop;
  onDragStart: () => boolean = () => false;
  onDragMove: (touch: TouchPoint) => void = noop;
  onDragEnd: () => void = noop;

  /** Called when the unit is placed near the middle of the screen. */
  onAdd: () => void = noop;
  onRemove: () => void = noop;
  /** Plays the unit's disappearance. Call `remove(true)` afterwards. */
  onDestruction: () => void = noop;
  onMove: () => void = noop;
  onSpawned: (source: SpawnSource, index: number, options: SpawnOptions) => void = noop;
  onFogOpen: () => void = noop;

  /** Called when the unit is consumed by a merge around `cell`. */
  onMerge: (cell: Cell) => void = noop;
  onStartAnimateMerge: (target: Cell) => void = noop;
  /** Without a target, the view returns to its cell. */
  onStopAnimateMerge: (target?: Unit) => void = noop;
  onStartDidMerged: () => void = noop;
  onDidMerged: () => void = noop;
  /** The dragged unit is over a cell that refuses or accepts it. */
  onMarkError: () => void = noop;
  onMarkNormal: () => void = noop;

  onSqueeze: (done?: () => void) => void = noop;
  /** `hasLeft` is true when some prizes found no free cell. */
  onChangePrizes: (hasLeft?: boolean) => void = noop;
  onGetView: () => unknown = noop;
  onShowPoints: () => void = noop;
  onHidePoints: () => void = noop;
  onClaimPoints: (points: number) => void = noop;

  // Components set the following three.
  onInfoOpened: () => void = noop;
  /** `action` runs after the panel has closed. */
  onInfoClosed: (action?: () => void) => void = noop;
  /** Called after the last prize, when the next cycle starts. */
  onPrizeHarvested: () => void = noop;
}
