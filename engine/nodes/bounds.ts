import type { Point, Rect } from '../geometry';
import type { Node } from './Node';
import { fromWorld, toWorld, transformOf } from './transform';

/**
 * Returns the rectangle around a node in its parent's space. It uses the scale at rest, so that a pulsing node keeps
 * its place in a layout.
 */
export function boundingBox(node: Node): Rect {
  const scaleX = node.baseScaleX || node.baseScale || node.scaleX;
  const scaleY = node.baseScaleY || node.baseScale || node.scaleY;
  const { a, b, c, d, tx, ty } = transformOf(node, scaleX, scaleY);
  const { width, height } = node;
  const left = Math.min(0, a * width) + Math.min(0, c * height);
  const right = Math.max(0, a * width) + Math.max(0, c * height);
  const bottom = Math.min(0, b * width) + Math.min(0, d * height);
  const top = Math.max(0, b * width) + Math.max(0, d * height);
  return { x: tx + left, y: ty + bottom, width: right - left, height: top - bottom };
}

/** Moves the rectangle to the node's rest position and converts its corner into the space of `content`. */
export function boxWithin(content: Node | undefined, node: Node, parent: Node | undefined, box?: Rect): Rect {
  const measured = box ?? boundingBox(node);
  const rest = !box && node.originalPosition;
  const corner = rest
    ? { x: measured.x + rest.x - node.x, y: measured.y + rest.y - node.y }
    : { x: measured.x, y: measured.y };
  const world = parent ? toWorld(parent, corner) : corner;
  const place = content ? fromWorld(content, world) : world;
  return { ...place, width: measured.width, height: measured.height };
}

/** Returns the rest position of a node in another space. */
export function restingPlaceIn(space: Node | undefined, node: Node): Point {
  const rest = node.hideHandler?.originalPosition ?? node.originalPosition ?? node.getPosition();
  const world = node.parent ? toWorld(node.parent, rest) : rest;
  return space ? fromWorld(space, world) : world;
}

/** Returns the product of the scales of a node and its ancestors. */
export function scaleOnScreen(node: Node | undefined): number {
  let scale = 1;
  for (let step = node; step; step = step.parent) scale *= step.scaleX;
  return scale;
}
