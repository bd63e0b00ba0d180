import type { Node } from '../../engine';
import type { Cell } from './Cell';
import type { Unit } from './Unit';

/** Where new units come from: a unit, a cell, or with `fromNode` something on the screen. */
export type SpawnSource = Unit | Cell | Node | undefined;

/** How a spawn looks for free cells, and what only its animation reads. */
export interface SpawnOptions {
  /** Rings around the source that are searched for the best cell. */
  radius?: number;
  /** Cells off the screen are as good. */
  skipCheckScreen?: boolean;
  /** The source is a node on the screen, not a place on the island. */
  fromNode?: boolean;
  /** Milliseconds until the player sees the units come. */
  delay?: number;
  /** The sound of a successful spawn. */
  sound?: string;
  parentWorldPosition?: { x: number; y: number };
  startScale?: number;
  startAnchors?: { x: number; y: number };
  wysiwygExplosionChest?: boolean;
}
