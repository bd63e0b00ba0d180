/*
 * Draws a connected line by stretching and turning a fixed set of image segments, which are reused
 * for each drawing. `push` and `pop` redraw at once, while `setPath` waits for the next `draw` or
 * step of a fade. The fades change the opacity of the whole node. Leaving the scene or finishing a
 * fade-out resets the points, colour and opacity.
 */
import { type Action, call, type NineSlice, Node, type Point, roundEven, sequence, timed } from '../../../engine';
import type { Color } from '../../core/styles/Color';
import { styleTable } from '../../core/styles/styles';
import { quarvel } from '../../quarvel';
import { createScale9Sprite } from '../sprites/createScale9Sprite';

export const pathStyle = styleTable('Path', { lineWidth: 17, image: '@game#frame#line_png' });

/**
 * Ten segments join up to eleven points, counting the trailing one. Further points are stored but
 * not drawn.
 */
const MAX_SEGMENTS = 10;

/** A line through up to ten points, for example the trail of a swipe hint. */
export class Path extends Node {
  /** False to ignore the point that is passed to `draw`. */
  drawTrailing = true;
  /** Colour of the segments that are drawn next. `reset` restores the colour from the constructor. */
  pathColor: Color;
  private readonly segments: NineSlice[];
  private path: Point[] = [];
  private fadeIn?: Action;
  private fadeOut?: Action;

  constructor(
    private readonly baseColor: Color,
    public lineWidth = pathStyle.lineWidth,
  ) {
    super();
    // A clone, so that changes to `pathColor` leave the base colour intact for `reset`.
    this.pathColor = baseColor.clone();
    this.zOrder = -1;
    this.segments = Array.from({ length: MAX_SEGMENTS }, () => {
      const segment = createScale9Sprite(pathStyle.image);
      segment.setAnchorPoint(0, 0.5);
      segment.visible = false;
      this.addChild(segment);
      return segment;
    });
  }

  override onExitTransitionDidStart(): void {
    super.onExitTransitionDidStart();
    this.reset();
  }

  push(point: Point): void {
    this.path.push(point);
    this.draw();
  }
  pop(): void {
    this.path.pop();
    this.draw();
  }
  setPath(points: readonly Point[]): void {
    // Copied because `push` and `pop` change the stored array in place.
    this.path = [...points];
  }
  listPath(): readonly Point[] {
    return this.path;
  }

  /** Draws the line, extended to a further point that isn't stored. */
  draw(trailing?: Point): void {
    // A trailing point needs a stored point to start from, so it is ignored while the path is
    // empty.
    const points = trailing && this.drawTrailing && this.path.length > 0 ? [...this.path, trailing] : this.path;
    this.segments.forEach((segment, index) => {
      const from = points[index];
      const to = points[index + 1];
      // A segment needs both ends. With fewer than two points all segments are hidden, which also
      // removes the remains of a longer line.
      segment.visible = from !== undefined && to !== undefined;
      if (from && to) this.drawSegment(segment, from, to);
    });
  }

  clear(): void {
    for (const segment of this.segments) segment.visible = false;
  }
  reset(): void {
    this.clearFadeInInterval();
    if (this.fadeOut) this.stopAction(this.fadeOut);
    this.fadeOut = undefined;
    this.path = [];
    this.pathColor = this.baseColor.clone();
    this.opacity = 255;
    this.clear();
  }

  animateFadeIn(milliseconds = 300): void {
    this.fadeIn = timed(milliseconds / 1000, (fraction) => this.setOpacity(255 * fraction));
    this.runAction(this.fadeIn);
  }
  clearFadeInInterval(): void {
    if (this.fadeIn) this.stopAction(this.fadeIn);
    this.fadeIn = undefined;
  }
  /** Fades out and clears the line. */
  animateFadeOut(milliseconds = 300): void {
    // A fade-out that is still running ends with a full reset, which empties the path too.
    this.stopAnimation();
    // The fade starts at 155 at most: a base alpha of 255 gives 155 at the start and 77 halfway,
    // after rounding down.
    const start = Math.min(155, this.baseColor.a);
    this.fadeOut = sequence(
      timed(milliseconds / 1000, (fraction) => this.setOpacity(start * (1 - fraction))),
      call(() => this.reset()),
    );
    this.runAction(this.fadeOut);
  }
  stopAnimation(): void {
    if (this.fadeOut) this.reset();
  }

  /** Also draws the line: `setPath` and `pathColor` don't. */
  private setOpacity(opacity: number): void {
    this.opacity = Math.floor(opacity);
    this.draw();
  }

  /** Segments overlap slightly to close the corners. */
  private drawSegment(segment: NineSlice, from: Point, to: Point): void {
    // Each end is extended by 6.75 at a resolution scale of 1. A line from (0, 0) to (100, 0) thus
    // starts at x = -6.75 and is 113.5 long before rounding.
    const overhang = ((15 * (quarvel.resolutionScale ?? 1)) / 2) * 0.9;
    const angle = Math.atan2(to.y - from.y, to.x - from.x);
    const length = Math.hypot(to.x - from.x, to.y - from.y) + 2 * overhang;
    segment.color = this.pathColor.hex;
    segment.setContentSize(roundEven(length), roundEven(this.lineWidth));
    segment.setPositionRound(from.x - overhang * Math.cos(angle), from.y - overhang * Math.sin(angle));
    // `atan2` gives radians that grow anticlockwise, while `rotation` takes degrees with the
    // opposite sign: a line straight up gets -90.
    segment.rotation = (-angle * 180) / Math.PI;
  }
}
