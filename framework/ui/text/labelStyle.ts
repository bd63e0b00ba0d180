import { device } from '../../core/platform/device';
import { styleTable } from '../../core/styles/styles';
import { readUserAgent } from '../../data/readUserAgent';

interface LetterPlace {
  /** Offset of the letters downwards, as a fraction of their size. */
  baseline: number;
  /** Place of the lines in a box that is higher than the text. */
  verticalAlignment?: 'top' | 'center' | 'bottom';
}

export const labelStyle = styleTable('TTFText', {
  baseline: 0,
  safari: { baseline: 0 } as LetterPlace,
} as LetterPlace & { safari: LetterPlace });

/** Safari draws letters slightly higher. */
const isSafari = device.isIos || readUserAgent(globalThis.navigator?.userAgent ?? '').browser === 'Safari';

export const getLetterPlace = (): LetterPlace => (isSafari ? labelStyle.safari : labelStyle);

export function getBaseline(fontSize: number): number {
  const { baseline } = getLetterPlace();
  return fontSize > 40 ? baseline * fontSize : Math.floor((baseline * fontSize) / 3);
}
