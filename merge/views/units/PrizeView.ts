import {
  asScenery,
  ease,
  easeInOut,
  moveBy,
  NineSlice,
  type Node,
  repeatForever,
  Sprite,
  sequence,
} from '../../../engine';
import { styleTable } from '../../../framework/core/styles/styles';
import { fitDrawnPart } from '../../../framework/ui/layout/fitDrawnPart';
import { onClick } from '../../../framework/ui/pointer';
import { Spine } from '../../../framework/ui/spine/Spine';
import type { UnitKind } from '../../model/UnitRecord';
import { getStillUnitImage } from './getUnitImage';

export const prizeViewStyle = styleTable('PrizeView', {
  width: 72,
  height: 72,
  padding: { x: 10, y: 10 },
  bob: { duration: 1, delta: 10 },
  pointer: { y: 2 },
  attention: { dx: -7, dy: -7 },
  clock: { scale: 0.65 },
});

export interface PrizeViewOptions {
  /** True when some prizes found no free cell; the bubble turns red. */
  warning?: boolean;
  /** Content of the bubble: a unit, or else a texture. */
  prize?: UnitKind;
  sprite?: string;
  padding?: { x: number; y: number };
  /** Shows an animated clock instead: the prize isn't ready yet. */
  animation?: boolean;
  /** Texture of the mark in the corner. */
  attention?: string;
  onClick?: () => void;
}

/** The bubble over a unit that shows the prize a tap will give. */
export class PrizeView extends NineSlice {
  private attention?: Sprite;

  constructor(options: PrizeViewOptions) {
    const look = options.warning === true ? '_warning' : '';
    super(`@mergeui#frame#background${look}`);
    const { width, height } = prizeViewStyle;
    this.setContentSize(width, height);
    this.setAnchorPoint(0.5, 0);
    this.zOrder = 1;
    const pointer = new Sprite(`@mergeui#frame#pointer2${look}`);
    pointer.setPosition(width / 2, prizeViewStyle.pointer.y);
    this.addChild(pointer);
    this.addContent(options);
    if (options.animation) this.addClock();
    if (options.attention) this.createAttention(options.attention);
    if (options.onClick) onClick(this, options.onClick);
  }

  /** Shows a mark in the corner, replacing the present one. */
  createAttention(frame: string): void {
    this.attention?.removeFromParent();
    this.attention = new Sprite(frame);
    this.attention.setPosition(this.width + prizeViewStyle.attention.dx, this.height + prizeViewStyle.attention.dy);
    this.addChild(this.attention);
  }

  hasAttention(): Sprite | undefined {
    return this.attention;
  }

  runAnimation(): void {
    const { duration, delta } = prizeViewStyle.bob;
    const move = (dy: number) => ease(moveBy(duration, 0, dy), easeInOut(1.7));
    this.stopAllActions();
    this.runAction(asScenery(repeatForever(sequence(move(delta), move(-delta)))));
  }

  private addContent({ prize, sprite, padding = prizeViewStyle.padding }: PrizeViewOptions): void {
    const content: Node | undefined = sprite ? new Sprite(sprite) : prize && getStillUnitImage(prize);
    if (!content) return;
    const { width, height } = this;
    const box = { width: width - 2 * padding.x, height: height - 2 * padding.y, maxScale: 1.5 };
    fitDrawnPart(content, { ...box, x: width / 2, y: height / 2 });
    this.addChild(content);
  }

  private addClock(): void {
    const clock = new Spine('@mergeui#json#timer_json');
    clock.setPosition(this.width / 2, this.height / 2);
    clock.setScale(prizeViewStyle.clock.scale);
    clock.setIdle('wait');
    this.addChild(clock);
  }
}
