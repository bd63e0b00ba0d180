/*
 * Shows a share of the fill by cropping its texture, over an optional background. The constructor
 * obtains the crop function along with the texture, and `setPercentage` passes it the share to
 * show.
 */
import { croppedTexture } from '../pictures/croppedTexture';
import { type FrameSource, findFrame } from '../pictures/findFrame';
import { Node } from './Node';
import { Sprite } from './Sprite';

export interface ProgressBarOptions {
  background?: FrameSource;
  fill: FrameSource;
  percentage?: number;
}

/** A bar that is filled from left to right. */
export class ProgressBar extends Node {
  readonly fill: Sprite;
  private readonly crop: (share: number) => void;
  private shown = 0;

  constructor({ background, fill, percentage = 0 }: ProgressBarOptions) {
    super();
    // A cropped sprite must not resolve its link by itself.
    const frame = findFrame(fill).linked('');
    this.fill = new Sprite(frame);
    const { texture, crop } = croppedTexture(frame.texture);
    this.fill.picture.texture = texture;
    this.crop = crop;
    const back = background === undefined ? undefined : new Sprite(background);
    this.setContentSize(back?.width ?? frame.width, back?.height ?? frame.height);
    this.setAnchorPoint(0.5, 0.5);
    // Equal orders keep the order of adding, so the background is drawn behind the fill.
    for (const part of [back, this.fill]) {
      part?.setPosition(this.width / 2, this.height / 2);
      if (part) this.addChild(part);
    }
    this.setPercentage(percentage);
  }

  /** From 0 to 100. */
  get percentage(): number {
    return this.shown;
  }
  setPercentage(percentage: number): void {
    // Clamps before storing: 130 reads back as 100 and crops to 1, while -5 gives 0.
    this.shown = Math.min(100, Math.max(0, percentage));
    this.crop(this.shown / 100);
  }
}
