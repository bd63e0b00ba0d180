import type { Point } from '../geometry';
import { engineHooks } from '../hooks';
import type { Node } from './Node';

/** A coordinate relative to the parent's edges or middle. All keys that begin with "dx" or "dy" are added. */
export interface Alignment {
  align?: 'left' | 'center' | 'right' | 'bottom' | 'top';
  dx?: number;
  dy?: number;
  /** Aligns the node's middle instead of its edge. */
  anchor?: 'center';
  /** A random coordinate in this range. */
  random?: { start?: number; end?: number };
  [offset: `dx${string}` | `dy${string}`]: number | undefined;
}
export type Coordinate = number | Alignment;
export interface Placement {
  x: Coordinate;
  y: Coordinate;
}
/** One value, or three for a portrait, a square and a landscape screen. */
export type ByMode<T> = T | [T, T, T];
export type Axis = 'x' | 'y';

/** Returns the value for the present screen. */
export function forMode<T>(value: ByMode<T>): T {
  return Array.isArray(value) ? (value as [T, T, T])[engineHooks.screenMode()] : (value as T);
}

/** True on a portrait screen. */
export const isUprightScreen = (): boolean => forMode([true, false, false]);

/** Returns the coordinate of the node's anchor in a space of the given size. */
export function alignCoordinate(node: Node, alignment: Coordinate, axis: Axis, size: number): number {
  if (typeof alignment === 'number') return alignment;
  const { random } = alignment;
  if (random) {
    const { start = 0, end = size } = random;
    return Math.round(start + Math.random() * (end - start));
  }
  const isX = axis === 'x';
  const length = isX ? node.width * Math.abs(node.scaleX) : node.height * Math.abs(node.scaleY);
  const anchor = snapAnchor(isX ? node.anchorX : node.anchorY);
  const offset = sumOffsets(alignment, isX ? 'dx' : 'dy');
  const overEdge = alignment.anchor === 'center' ? length / 2 : 0;
  switch (alignment.align ?? 'center') {
    case 'left':
    case 'bottom':
      return offset + length * anchor - overEdge;
    case 'center':
      return size / 2 + length * (anchor - 0.5) + offset;
    case 'right':
    case 'top':
      return size - length * (1 - anchor) + offset + overEdge;
    default:
      return offset;
  }
}

/** Treats anchors near an edge as the edge, all others as the middle. */
function snapAnchor(anchor: number): number {
  if (Math.abs(anchor) < 0.1) return 0;
  return Math.abs(anchor - 1) < 0.1 ? 1 : 0.5;
}

function sumOffsets(alignment: Alignment, prefix: 'dx' | 'dy'): number {
  let sum = 0;
  for (const key in alignment) if (key.startsWith(prefix)) sum += alignment[key as 'dx'] ?? 0;
  return sum;
}

/** Accepts two coordinates or one record of both, each optionally with three values for the screen modes. */
export function placementOf(x: ByMode<Coordinate | Placement>, y?: ByMode<Coordinate>): Placement {
  const first = forMode(x);
  return y === undefined ? (first as Placement) : { x: first as Coordinate, y: forMode(y) };
}

/** Returns the position in whole units, or undefined while it depends on a missing parent. */
export function alignNode(node: Node, { x, y }: Placement): Point | undefined {
  if (typeof x === 'number' && typeof y === 'number') return { x: Math.floor(x), y: Math.floor(y) };
  const { parent } = node;
  if (!parent) return undefined;
  return {
    x: Math.floor(alignCoordinate(node, x, 'x', parent.width)),
    y: Math.floor(alignCoordinate(node, y, 'y', parent.height)),
  };
}
