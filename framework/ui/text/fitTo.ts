import { device } from '../../core/platform/device';
import { quarvel } from '../../quarvel';

/** A text that can become smaller. */
export interface Fittable {
  readonly width: number;
  readonly height: number;
  readonly scaleX: number;
  readonly scaleY: number;
  getFontSize(): number;
  setFontSize(size: number): void;
  /** Is the text badly broken, so that it should shrink although it fits? */
  canAttachLastLine(): boolean;
}

/** No text becomes smaller than this. */
const getFontSizeThreshold = (): number => (device.isMobile ? 8 : 5) * (quarvel.resolutionScale ?? 1);

const gentleSteps = 10;

/** Makes a text smaller until it fits: in gentle steps first, then at once. A limit of 0 is none. */
export function fitTo(text: Fittable, maxWidth = 0, maxHeight = 0): void {
  const smallest = getFontSizeThreshold();
  for (let step = 0; text.getFontSize() > smallest; step++) {
    const isGentle = step < gentleSteps;
    const tooLarge = [maxWidth / (text.width * text.scaleX), maxHeight / (text.height * text.scaleY)].filter(
      (room) => room > 0 && room < 1,
    );
    if (tooLarge.length === 0 && !(isGentle && text.canAttachLastLine())) return;
    const factor = isGentle ? Math.max(0.9, ...tooLarge) : Math.min(...tooLarge);
    text.setFontSize(Math.max(smallest, Math.floor(text.getFontSize() * factor)));
  }
}

/** Keeps a text that is read, not glanced at, as large as a height allows: it shrinks point by point. */
export function fitToHeight(text: Fittable, maxHeight: number): void {
  const smallest = getFontSizeThreshold();
  while (text.getFontSize() > smallest && (text.height > maxHeight || text.canAttachLastLine()))
    text.setFontSize(Math.max(smallest, text.getFontSize() - 1));
}
