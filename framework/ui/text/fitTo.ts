import { device } from '../../core/platform/device';
import { quarvel } from '../../quarvel';

/** A text whose size can be reduced. */
export interface Fittable {
  readonly width: number;
  readonly height: number;
  readonly scaleX: number;
  readonly scaleY: number;
  getFontSize(): number;
  setFontSize(size: number): void;
  /** True when the text is wrapped badly and should shrink although it fits. */
  canAttachLastLine(): boolean;
}

/** Smallest font size. */
const getFontSizeThreshold = (): number => (device.isMobile ? 8 : 5) * (quarvel.resolutionScale ?? 1);

const gentleSteps = 10;

/** Reduces the font size until the text fits: first in small steps, then at once. 0 means no limit. */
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

/** Reduces the font size point by point to fit the height. For paragraphs, which should stay as large as possible. */
export function fitToHeight(text: Fittable, maxHeight: number): void {
  const smallest = getFontSizeThreshold();
  while (text.getFontSize() > smallest && (text.height > maxHeight || text.canAttachLastLine()))
    text.setFontSize(Math.max(smallest, text.getFontSize() - 1));
}
