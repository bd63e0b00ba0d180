import type { Node } from '../../engine';
import type { Cell } from './Cell';
import type { Unit } from './Unit';

/** Origin of new units: a unit, a cell, or with `fromNode` a node on the screen. */
export type SpawnSource = Unit | Cell | Node | undefined;

/** Options of a spawn. Those after `fromNode` only affect its animation. */
export interface SpawnOptions {
  /** Rings around the source in which the best cell is searched. */
  radius?: number;
  /** True when cells outside the screen are allowed. */
  skipCheckScreen?: boolean;
  /** True when the source is a node on the screen instead of a place on the island. */
  fromNode?: boolean;
  /** Delay of the animation in milliseconds. */
  delay?: number;
  /** Link to the sound of a successful spawn. */
  sound?: string;
  parentWorldPosition?: { x: number; y: number };
  startScale?: number;
  startAnchors?: { x: number; y: number };
  wysiwygExplosionChest?: boolean;
}
