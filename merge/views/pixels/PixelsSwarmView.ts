import { Node, type Point, type Rect } from '../../../engine';
import { styleTable } from '../../../framework/core/styles/styles';
import { quarvel } from '../../../framework/quarvel';
import type { PixelsSwarm } from '../../progression/pixels/PixelsSwarm';
import { PixelView } from './PixelView';

export const pixelsSwarmStyle = styleTable('PixelsSwarmView', {
  /** Gap between two pixels at the start; height of the band where they start, and its distance from the screen. */
  x: 120,
  y: 200,
  dy: 100,
  /** Pixels closer than this push each other away. */
  minimalDistance: 80,
});

/** Largest random offset of the start to the right, as a fraction of the screen's width. */
const GROUP_OFFSET = 0.3;
/** Flight distance relative to the size of the screen. */
const WAY = 1.2;

/** A swarm of pixels that crosses the visible part of the island. */
export class PixelsSwarmView extends Node {
  private pixels: PixelView[] = [];

  constructor(
    readonly model: PixelsSwarm,
    private readonly visibleRect: Rect,
  ) {
    super();
    const offset = Math.random() * GROUP_OFFSET * visibleRect.width;
    const types = model.createPixels();
    types.forEach((type, index) => {
      const pixel = new PixelView({
        type,
        swarm: this,
        distance: { x: WAY * visibleRect.width, y: WAY * visibleRect.height },
        onDie: () => this.pixelDie(pixel),
      });
      const start = this.findStart(index - types.length / 2);
      pixel.setPosition(start.x + offset, start.y);
      this.addChild(pixel);
      this.pixels.push(pixel);
    });
    quarvel.audio.playSound('@merge#url#pixel_spawn_effect');
  }

  /** Returns the nearest other pixel that is too close. */
  findClosestPixel(pixel: PixelView): PixelView | undefined {
    let closest: PixelView | undefined;
    let distance = pixelsSwarmStyle.minimalDistance;
    for (const other of this.pixels) {
      if (other === pixel || !other.flying) continue;
      const away = Math.hypot(other.x - pixel.x, other.y - pixel.y);
      if (away >= distance) continue;
      distance = away;
      closest = other;
    }
    return closest;
  }

  private findStart(place: number): Point {
    const { x, y, dy } = pixelsSwarmStyle;
    const { visibleRect: rect } = this;
    return { x: rect.x + place * x - y / 2 - dy, y: rect.y + rect.height + Math.random() * y + dy };
  }

  private pixelDie(pixel: PixelView): void {
    this.pixels = this.pixels.filter((other) => other !== pixel);
    if (this.pixels.length > 0) return;
    this.removeFromParent();
    this.model.onFinish();
  }
}
