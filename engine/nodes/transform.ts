/*
 * Converts points between a node's own space, its parent's space and the world, with y pointing
 * upwards. transformOf builds the matrix from the node's current values at each call, so nothing
 * here can become outdated. The other functions apply or invert it, step by step along the chain
 * of parents.
 */
import type { Point } from '../geometry';
import { DEGREE } from '../math';
import type { Node } from './Node';

/** Transformation from a node's space into its parent's: x' = a·x + c·y + tx, y' = b·x + d·y + ty. */
export interface Transform {
  a: number;
  b: number;
  c: number;
  d: number;
  tx: number;
  ty: number;
}

export function transformOf(node: Node, scaleX = node.scaleX, scaleY = node.scaleY): Transform {
  let a = scaleX;
  let b = 0;
  let c = 0;
  let d = scaleY;
  if (node.rotation !== 0 || node.skewX !== 0 || node.skewY !== 0) {
    // The axes turn separately, so that skew can tilt one without the other. Positive rotation is
    // clockwise.
    const turnX = (node.rotation + node.skewY) * DEGREE;
    const turnY = (node.rotation - node.skewX) * DEGREE;
    a = Math.cos(turnX) * scaleX;
    b = -Math.sin(turnX) * scaleX;
    c = Math.sin(turnY) * scaleY;
    d = Math.cos(turnY) * scaleY;
  }
  const anchorX = node.anchorX * node.width;
  const anchorY = node.anchorY * node.height;
  // The shift puts the anchor at the node's position: width 100, anchor 0.5, scale 2 and x 100
  // give 100 - 2 · 50 = 0.
  return { a, b, c, d, tx: node.x - a * anchorX - c * anchorY, ty: node.y - b * anchorX - d * anchorY };
}

function toParent(node: Node, { x, y }: Point): Point {
  const { a, b, c, d, tx, ty } = transformOf(node);
  return { x: a * x + c * y + tx, y: b * x + d * y + ty };
}

export function fromParent(node: Node, point: Point): Point {
  const { a, b, c, d, tx, ty } = transformOf(node);
  // The determinant must not be 0, so a node with a scale of 0 has no inverse.
  const size = a * d - b * c;
  const x = point.x - tx;
  const y = point.y - ty;
  return { x: (d * x - c * y) / size, y: (a * y - b * x) / size };
}

export function toWorld(node: Node, point: Point): Point {
  let place = point;
  for (let step: Node | undefined = node; step; step = step.parent) place = toParent(step, place);
  return place;
}

export function fromWorld(node: Node, point: Point): Point {
  // Undoes the outermost ancestor first, the reverse of toWorld.
  return fromParent(node, node.parent ? fromWorld(node.parent, point) : point);
}
