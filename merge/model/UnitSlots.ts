import { noop } from '../../framework/core/noop';
import type { Cell } from './Cell';
import type { SpawnOptions, SpawnSource } from './spawnOptions';
import type { Unit } from './Unit';

/** A finger on the screen, as far as a unit cares. */
interface TouchPoint {
  location: { x: number; y: number };
}

/** What a unit tells whoever draws it. With no view bound nothing happens, and the game goes on all the same. */
export abstract class UnitSlots {
  checkTouchInside: (touch: TouchPoint) => boolean = () => false;
  onClickEvent: () => void = noop;
  onDragStart: () => boolean = () => false;
  onDragMove: (touch: TouchPoint) => void = noop;
  onDragEnd: () => void = noop;

  /** Put on the island near the middle of the screen. */
  onAdd: () => void = noop;
  onRemove: () => void = noop;
  /** Goes in a puff; the silent removal follows. */
  onDestruction: () => void = noop;
  onMove: () => void = noop;
  onSpawned: (source: SpawnSource, index: number, options: SpawnOptions) => void = noop;
  onFogOpen: () => void = noop;

  /** Consumed by a merge that gathers at the cell. */
  onMerge: (cell: Cell) => void = noop;
  onStartAnimateMerge: (target: Cell) => void = noop;
  /** Without a unit the view returns to its place. */
  onStopAnimateMerge: (target?: Unit) => void = noop;
  onStartDidMerged: () => void = noop;
  onDidMerged: () => void = noop;
  /** Dragged over a cell that refuses the unit, and over one that takes it. */
  onMarkError: () => void = noop;
  onMarkNormal: () => void = noop;

  onSqueeze: (done?: () => void) => void = noop;
  /** True: some prizes found no free cell and stay. */
  onChangePrizes: (hasLeft?: boolean) => void = noop;
  onGetView: () => unknown = noop;
  onShowPoints: () => void = noop;
  onHidePoints: () => void = noop;
  onClaimPoints: (points: number) => void = noop;

  // The unit's components take these three.
  onInfoOpened: () => void = noop;
  /** The action, if any, runs once the panel is closed. */
  onInfoClosed: (action?: () => void) => void = noop;
  /** The last prize has been taken: the next cycle starts. */
  onPrizeHarvested: () => void = noop;
}
